import type { Canvas, Image } from '@napi-rs/canvas';
import { paintCanvas } from './canvas';
import { DIGITS } from './fonts';
import { gradient } from './shapes';

export interface Specimen {
  name: string;
  picture: Canvas | Image;
}

const GAP = 8;
const NAME_HEIGHT = 16;
const GROUND = ['#2c3b52', '#5f8a5c', '#8bb76d', '#e0c691'];

/** Arranges pictures with their names in rows, on a background with several colours, as in the game. */
export function contactSheet(specimens: readonly Specimen[], columns: number): Uint8Array {
  const rows = Array.from({ length: Math.ceil(specimens.length / columns) }, (_, row) =>
    specimens.slice(row * columns, (row + 1) * columns),
  );
  const cell = Math.max(...specimens.map((it) => it.picture.width)) + GAP;
  const width = columns * cell;
  const height = rows.reduce((sum, row) => sum + heightOf(row), 0);
  const sheet = paintCanvas(width, height, (context) => {
    context.fillStyle = gradient(context, [0, 0], [width, 0], ...GROUND);
    context.fillRect(0, 0, width, height);
    context.font = `11px "${DIGITS}"`;
    context.textAlign = 'center';
    let top = GAP / 2;
    for (const row of rows) {
      const foot = top + heightOf(row) - GAP;
      for (const [column, { name, picture }] of row.entries()) {
        const middle = (column + 0.5) * cell;
        context.drawImage(picture, middle - picture.width / 2, top);
        context.fillStyle = '#ffffff';
        context.fillText(name, middle, foot, cell);
      }
      top += heightOf(row);
    }
  });
  return sheet.toBuffer('image/png');
}

function heightOf(row: readonly Specimen[]): number {
  return Math.max(...row.map((it) => it.picture.height)) + NAME_HEIGHT + GAP;
}
