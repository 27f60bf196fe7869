import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from './canvas';
import { DIGITS } from './fonts';

export interface Specimen {
  name: string;
  picture: Canvas;
}

const GAP = 8;
const NAME_HEIGHT = 16;

/** Pictures with their names, in rows, on a ground as mixed as the game's own. */
export function contactSheet(specimens: readonly Specimen[], columns: number): Uint8Array {
  const width = Math.max(...specimens.map((it) => it.picture.width)) + GAP;
  const height = Math.max(...specimens.map((it) => it.picture.height)) + GAP + NAME_HEIGHT;
  const rows = Math.ceil(specimens.length / columns);
  const sheet = paintCanvas(columns * width, rows * height, (context) => {
    const ground = context.createLinearGradient(0, 0, columns * width, 0);
    for (const [index, colour] of ['#2c3b52', '#5f8a5c', '#8bb76d', '#e0c691'].entries()) {
      ground.addColorStop(index / 3, colour);
    }
    context.fillStyle = ground;
    context.fillRect(0, 0, columns * width, rows * height);
    context.font = `11px "${DIGITS}"`;
    context.textAlign = 'center';
    for (const [index, { name, picture }] of specimens.entries()) {
      const middle = ((index % columns) + 0.5) * width;
      const top = Math.floor(index / columns) * height + GAP / 2;
      context.drawImage(picture, middle - picture.width / 2, top);
      context.fillStyle = '#ffffff';
      context.fillText(name, middle, top + height - GAP, width);
    }
  });
  return sheet.toBuffer('image/png');
}
