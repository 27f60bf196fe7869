import type { Canvas } from '@napi-rs/canvas';
import { type Cutting, cutOut } from '../common/bounds';
import { encodeFigure } from '../common/canvas';
import { FrameSheet, type Rectangle } from '../common/FrameSheet';
import { freeCanvases } from '../common/memory';
import type { ArtFile } from '../job';
import type { Action } from './actions';
import type { Pictures } from './Figure';
import { type Direction, directions } from './View';

export interface FigurePlan {
  /** Name of the figure in the game, such as "NA10". */
  name: string;
  /** Folder of the figure's files: "n/a" for bodies, "n/w" for weapons. */
  folder: string;
  figure: Pictures;
  actions: readonly Action[];
  /** The only direction that is painted. Without it, the figure has a sheet for each of the five directions. */
  front?: Direction;
  /** Whether the pictures are saved with a higher quality, for large figures. */
  smooth?: boolean;
}

/** Returns the files that `paintFigure` creates. */
export function figureFiles(plan: Omit<FigurePlan, 'figure'>): string[] {
  const { name, folder, actions, front } = plan;
  const sheets = actions.flatMap(({ number }) =>
    front === undefined
      ? directions.map((direction) => sheetName(number, direction))
      : sheetName(number),
  );
  return [...sheets, 'd.json'].map((file) => `${folder}/${name}/${file}`);
}

/** Paints the sheets of all actions and the file with the positions of their pictures. */
export async function paintFigure(plan: FigurePlan): Promise<ArtFile[]> {
  const { name, folder, actions, front, smooth = false } = plan;
  const files: ArtFile[] = [];
  const rectangles: Record<number, Rectangle[][]> = {};
  for (const action of actions) {
    const places: Rectangle[][] = [];
    for (const direction of front === undefined ? directions : [front]) {
      const { sheet, picture } = await paintSheet(plan, action, direction);
      const file = sheetName(action.number, front === undefined ? direction : '');
      const data = await encodeFigure(picture, smooth ? 65 : 38);
      files.push({ path: `${folder}/${name}/${file}`, data });
      places.push(Array.from({ length: action.pictures }, (_, index) => sheet.rectangle(index)));
    }
    rectangles[action.number] = directions.map((direction) => places[direction] ?? places[0]!);
  }
  const data = new TextEncoder().encode(JSON.stringify(rectangles));
  return [...files, { path: `${folder}/${name}/d.json`, data }];
}

/** Number of pictures painted at once, which limits the memory of a thread. */
const BATCH = 8;

async function paintSheet(
  { name, folder, figure }: FigurePlan,
  { name: action, pictures }: Action,
  direction: Direction,
): Promise<{ sheet: FrameSheet; picture: Canvas }> {
  const fault = (text: string) => new Error(`${folder}/${name} ${text}`);
  const cuttings: Cutting[] = [];
  for (let picture = 0; picture < pictures; picture++) {
    const canvas = figure.paint({ action, picture, pictures, direction });
    if (!canvas) throw fault(`has no picture ${picture} of "${action}" towards ${direction}`);
    cuttings.push(cutOut(canvas));
    if (cuttings.length % BATCH === 0) await freeCanvases();
  }
  const sheet = new FrameSheet(
    figure.cell,
    cuttings.map((cutting) => cutting.bounds),
  );
  if (sheet.isCutOff) throw fault(`needs a larger cell for "${action}"`);
  if (sheet.isTooLarge) throw fault(`has too large a sheet for "${action}"`);
  return { sheet, picture: sheet.paint(cuttings) };
}

/**
 * Returns the file name of a sheet: the action's number as a letter (a to y, then A to Y), followed by the direction if
 * there is a sheet for each of them.
 */
function sheetName(action: number, direction: Direction | '' = ''): string {
  const letters = 'abcdefghijklmnopqrstuvwxyABCDEFGHIJKLMNOPQRSTUVWXY';
  return `${letters[action]}${direction}.png`;
}
