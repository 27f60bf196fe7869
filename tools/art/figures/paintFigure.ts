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
  /** The name under which the game knows the figure, for instance "NA10". */
  name: string;
  /** "n/a" for bodies, "n/w" for weapons. */
  folder: string;
  figure: Pictures;
  actions: readonly Action[];
  /** The painted direction for each of the five stored ones. */
  views?: readonly Direction[];
  /** For figures so large that one would see each fault. */
  smooth?: boolean;
}

/** The files that `paintFigure` makes. */
export function figureFiles({ name, folder, actions }: Omit<FigurePlan, 'figure'>): string[] {
  const sheets = actions.map((action) => `${sheetLetter(action.number)}.png`);
  return [...sheets, 'd.json'].map((file) => `${folder}/${name}/${file}`);
}

/** Paints a sheet for each action and the file that tells where its pictures lie. */
export async function paintFigure(plan: FigurePlan): Promise<ArtFile[]> {
  const { name, folder, actions, views = directions, smooth = false } = plan;
  const files: ArtFile[] = [];
  const rectangles: Record<number, Rectangle[][]> = {};
  for (const action of actions) {
    const painted = [...new Set(views)];
    const { sheet, picture } = await paintSheet(plan, action, painted);
    rectangles[action.number] = views.map((view) =>
      [...Array(action.pictures).keys(), ...(action.again ?? [])].map((index) =>
        sheet.rectangle(painted.indexOf(view) * action.pictures + index),
      ),
    );
    files.push({
      path: `${folder}/${name}/${sheetLetter(action.number)}.png`,
      data: await encodeFigure(picture, smooth ? 65 : 38),
    });
  }
  const data = new TextEncoder().encode(JSON.stringify(rectangles));
  return [...files, { path: `${folder}/${name}/d.json`, data }];
}

/** So many pictures at once are little memory for a thread. */
const BATCH = 8;

async function paintSheet(
  { name, folder, figure }: FigurePlan,
  { name: action, pictures }: Action,
  views: readonly Direction[],
): Promise<{ sheet: FrameSheet; picture: Canvas }> {
  const fault = (text: string) => new Error(`${folder}/${name} ${text}`);
  const cuttings: Cutting[] = [];
  for (const direction of views) {
    for (let picture = 0; picture < pictures; picture++) {
      const canvas = figure.paint({ action, picture, pictures, direction });
      if (!canvas) throw fault(`has no picture ${picture} of "${action}" towards ${direction}`);
      cuttings.push(cutOut(canvas));
      if (cuttings.length % BATCH === 0) await freeCanvases();
    }
  }
  const sheet = new FrameSheet(
    figure.cell,
    cuttings.map((cutting) => cutting.bounds),
  );
  if (sheet.isCutOff) throw fault(`needs a larger cell for "${action}"`);
  if (sheet.isTooLarge) throw fault(`has too large a sheet for "${action}"`);
  return { sheet, picture: sheet.paint(cuttings) };
}

/** Sheets are named by the action's number: a to y, then A to Y. */
export function sheetLetter(action: number): string {
  const letters = 'abcdefghijklmnopqrstuvwxyABCDEFGHIJKLMNOPQRSTUVWXY';
  return letters[action]!;
}
