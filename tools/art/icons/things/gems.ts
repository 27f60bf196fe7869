import type { IconPainter } from '../painters';
import { groove, solid, type Tones, thing } from './solid';

/** How many corners, how much wider than high, and how far it is turned. */
type Cut = readonly [corners: number, width: number, turn: number];

const cuts = {
  round: [8, 1, 0.393],
  square: [4, 1, 0.785],
  tall: [6, 0.74, 0],
  wide: [6, 1.16, 0],
  kite: [4, 0.8, 0],
  triangle: [3, 1.1, 0],
  star: [5, 1.05, 0],
  oblong: [8, 0.72, 0.393],
} satisfies Record<string, Cut>;

/** Each kind of stone has a cut of its own, so that one knows it without its colour. */
export function gem(cut: keyof typeof cuts, tones: Tones): IconPainter {
  const [corners, width, turn]: Cut = cuts[cut];
  const [shine, middle, shade] = tones;
  const at = (index: number, radius: number) => {
    const angle = (index / corners) * 2 * Math.PI + turn - Math.PI / 2;
    const [x, y] = [Math.cos(angle) * radius * width, Math.sin(angle) * radius];
    return `${x.toFixed(1)} ${y.toFixed(1)}`;
  };
  return thing((context) => {
    const ring = (radius: number) =>
      `M${Array.from({ length: corners }, (_, index) => at(index, radius)).join('L')}Z`;
    solid(context, ring(46), tones);
    for (let index = 0; index < corners; index++) {
      const angle = ((index + 0.5) / corners) * 2 * Math.PI + turn - Math.PI / 2;
      // Light comes from the upper left.
      const light = Math.cos(angle + (3 * Math.PI) / 4);
      context.globalAlpha = Math.abs(light) * 0.8;
      context.fillStyle = light > 0 ? shine : shade;
      context.beginPath();
      for (const corner of [at(index, 46), at(index + 1, 46), at(index + 1, 26), at(index, 26)]) {
        const [x, y] = corner.split(' ').map(Number);
        context.lineTo(x!, y!);
      }
      context.fill();
    }
    context.globalAlpha = 1;
    context.save();
    context.beginPath();
    const table = ring(26);
    solid(context, table, [shine, middle, middle]);
    groove(context, table, 'rgba(255,255,255,0.85)', 2);
    context.restore();
    groove(context, 'M-10 -4L4 -14', '#ffffff', 5);
  });
}
