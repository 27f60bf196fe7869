import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type Image, loadImage } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../common/canvas';
import { oval } from '../common/shapes';
import { outputFolder } from '../folders';
import type { ContactSheet } from '../job';
import { sheetLetter } from './paint-figure';
import type { Rectangle } from './Sheet';

/** The painted files of one figure, as the game reads them. */
interface Part {
  rectangles: Record<string, Rectangle[][]>;
  pictures: Record<string, Image>;
}

const bodies = join(outputFolder, 'n/a');

/** Every figure with its weapon: a row for each direction, and each action from its first picture to its last. */
export const sheets: ContactSheet[] = (existsSync(bodies) ? readdirSync(bodies) : []).map(
  (name) => ({
    name: `figure-${name}`,
    paint: () => paintSheet(name),
  }),
);

async function paintSheet(name: string): Promise<Uint8Array> {
  const parts = await Promise.all(
    [join(bodies, name), join(outputFolder, 'n/w', name)].filter(existsSync).map(load),
  );
  if (name.endsWith('_ui')) parts.reverse();
  const actions = Object.entries(parts[0]!.rectangles);
  const room = cellOf(parts);
  const columns = Math.max(...actions.map(([, rows]) => rows[0]!.length));
  const width = room.width * columns;
  const height = room.height * 5 * actions.length;
  const sheet = paintCanvas(width, height, (context) => {
    context.fillStyle = '#86b56c';
    context.fillRect(0, 0, width, height);
    actions.forEach(([action, rows], block) => {
      rows.forEach((pictures, direction) => {
        pictures.forEach((_, picture) => {
          const x = room.width * picture + room.footX;
          const y = room.height * (block * 5 + direction) + room.footY;
          oval(context, { x, y }, 22, 8, 'rgba(18,40,44,0.28)');
          for (const part of parts) drawPicture(context, part, action, direction, picture, x, y);
        });
      });
    });
  });
  return sheet.toBuffer('image/png');
}

async function load(folder: string): Promise<Part> {
  const rectangles: Part['rectangles'] = JSON.parse(readFileSync(join(folder, 'd.json'), 'utf8'));
  const pictures: Part['pictures'] = {};
  for (const action of Object.keys(rectangles)) {
    pictures[action] = await loadImage(join(folder, `${sheetLetter(Number(action))}.png`));
  }
  return { rectangles, pictures };
}

/** Room enough for every picture of every part around one foot. */
function cellOf(parts: Part[]) {
  const all = parts.flatMap((part) => Object.values(part.rectangles).flat(2));
  const footX = Math.max(...all.map(([, , x]) => x));
  const footY = Math.max(...all.map(([, , , y]) => y));
  const width = footX + Math.max(...all.map(([, , x, , width]) => width - x));
  const height = footY + Math.max(...all.map(([, , , y, , height]) => height - y));
  return { footX, footY, width, height };
}

function drawPicture(
  context: Context,
  { rectangles, pictures }: Part,
  action: string,
  direction: number,
  picture: number,
  x: number,
  y: number,
): void {
  const sheet = pictures[action]!;
  const [left, top, footX, footY, width, height] = rectangles[action]![direction]![picture]!;
  const scale = 1.5;
  const source = [left, top, width, height].map((value) => value * scale);
  const [a, b, c, d] = source as [number, number, number, number];
  context.drawImage(sheet, a, b, c, d, x - footX, y - footY, width, height);
}
