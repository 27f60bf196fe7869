import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type Image, loadImage } from '@napi-rs/canvas';
import { SHEET_SCALE } from '../common/Cell';
import { type Context, paintCanvas } from '../common/canvas';
import { contactSheet } from '../common/contactSheet';
import type { Rectangle } from '../common/FrameSheet';
import { oval } from '../common/shapes';
import { outputFolder } from '../folders';
import type { ContactSheet } from '../job';
import { sheetLetter } from './paintFigure';

const bodies = join(outputFolder, 'n/a');
const weapons = join(outputFolder, 'n/w');
const faces = join(outputFolder, 'f');

/** One action of a body or weapon, read back from the painted files as the game reads them. */
interface Part {
  image: Image;
  /** By direction and picture. */
  rectangles: Rectangle[][];
}

/** For every figure and action a row for each direction, from the first picture to the last. */
const figures: ContactSheet[] = entriesOf(bodies).flatMap((name) =>
  actionsOf(join(bodies, name)).map((action) => ({
    name: `figure-${name}-${sheetLetter(action)}`,
    paint: () => paintAction(name, action),
  })),
);

const portraits: ContactSheet = {
  name: 'portraits',
  async paint() {
    const names = entriesOf(faces);
    const pictures = await Promise.all(names.map((name) => loadImage(join(faces, name))));
    return contactSheet(
      pictures.map((image, index) => ({
        name: names[index]!,
        picture: paintCanvas(image.width, image.height, (it) => it.drawImage(image, 0, 0)),
      })),
      8,
    );
  },
};

export const sheets = [...figures, portraits];

function entriesOf(folder: string): string[] {
  return existsSync(folder) ? readdirSync(folder) : [];
}

async function paintAction(name: string, action: number): Promise<Uint8Array> {
  const folders = [join(bodies, name), join(weapons, name)].filter(existsSync);
  const parts = await Promise.all(folders.map((folder) => load(folder, action)));
  // Screens show the weapon behind the body.
  if (name.endsWith('_ui')) parts.reverse();
  const rows = parts[0]!.rectangles;
  const room = roomOf(parts.flatMap((part) => part.rectangles.flat()));
  const width = room.width * rows[0]!.length;
  const height = room.height * rows.length;
  const sheet = paintCanvas(width * SHEET_SCALE, height * SHEET_SCALE, (context) => {
    context.scale(SHEET_SCALE, SHEET_SCALE);
    context.fillStyle = '#86b56c';
    context.fillRect(0, 0, width, height);
    rows.forEach((pictures, direction) => {
      pictures.forEach((_, picture) => {
        context.save();
        context.translate(room.width * picture + room.x, room.height * direction + room.y);
        oval(context, { x: 0, y: 0 }, 22, 8, 'rgba(18,40,44,0.28)');
        for (const { image, rectangles } of parts) {
          drawPicture(context, image, rectangles[direction]![picture]!);
        }
        context.restore();
      });
    });
  });
  return sheet.toBuffer('image/png');
}

function readRectangles(folder: string): Record<number, Rectangle[][]> {
  return JSON.parse(readFileSync(join(folder, 'd.json'), 'utf8'));
}

function actionsOf(folder: string): number[] {
  return Object.keys(readRectangles(folder)).map(Number);
}

async function load(folder: string, action: number): Promise<Part> {
  return {
    image: await loadImage(join(folder, `${sheetLetter(action)}.png`)),
    rectangles: readRectangles(folder)[action]!,
  };
}

/** Room enough for each of the pictures round the same foot. */
function roomOf(rectangles: Rectangle[]) {
  const x = Math.max(...rectangles.map(([, , footX]) => footX));
  const y = Math.max(...rectangles.map(([, , , footY]) => footY));
  const right = Math.max(...rectangles.map(([, , footX, , width]) => width - footX));
  const below = Math.max(...rectangles.map(([, , , footY, , height]) => height - footY));
  return { x, y, width: x + right, height: y + below };
}

function drawPicture(context: Context, image: Image, rectangle: Rectangle): void {
  const [left, top, footX, footY, width, height] = rectangle;
  context.drawImage(
    image,
    left * SHEET_SCALE,
    top * SHEET_SCALE,
    width * SHEET_SCALE,
    height * SHEET_SCALE,
    -footX,
    -footY,
    width,
    height,
  );
}
