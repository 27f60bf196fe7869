import { paintCanvas } from '../common/canvas';
import { outline } from '../common/finish';
import type { IconPainter } from './painters';

/**
 * `GROWTH` is the scale of a fragment relative to the whole picture. `SHIFT` is how far the fragment is moved towards
 * the centre of the icon, as a share of the icon's size.
 */
const GROWTH = 1.5;
const SHIFT = 0.3;

/** Paints one of several fragments of a picture, as large as possible. */
export function shard(paint: IconPainter, index: number, count: number): IconPainter {
  const turn = (2 * Math.PI) / count;
  const from = index * turn - Math.PI / 2;
  const middle = from + turn / 2;
  return async (size) => {
    const picture = await paint(size);
    const piece = paintCanvas(size, size, (context) => {
      context.translate(size / 2, size / 2);
      context.scale(GROWTH, GROWTH);
      context.translate(-Math.cos(middle) * SHIFT * size, -Math.sin(middle) * SHIFT * size);
      context.beginPath();
      context.moveTo(0, 0);
      // The fragment's edges are jagged, as if it was broken off.
      for (const [share, angle] of [
        [0.22, from + 0.16],
        [0.4, from - 0.06],
        [0.75, from],
        [0.75, middle],
        [0.75, from + turn],
        [0.4, from + turn - 0.06],
        [0.22, from + turn + 0.16],
      ] as const) {
        context.lineTo(Math.cos(angle) * share * size, Math.sin(angle) * share * size);
      }
      context.closePath();
      context.clip();
      context.drawImage(picture, -size / 2, -size / 2);
    });
    return outline(piece, size * 0.024, '#2b1c38');
  };
}
