import type { Canvas } from '@napi-rs/canvas';
import { SHEET_SCALE } from '../common/Cell';
import { toPng } from '../common/canvas';
import { FrameSheet, type Rectangle } from '../common/FrameSheet';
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
  /** For figures so large that one would see steps in their shades. */
  smooth?: boolean;
}

/** Longer actions take several rows for each direction. */
const COLUMNS = 9;

export interface PaintedFigure {
  files: ArtFile[];
  /** How tall the standing figure is on the stage, without its glow. */
  height: number;
}

/** Paints a sheet for each action and the file that tells where its pictures lie. */
export async function paintFigure(plan: FigurePlan): Promise<PaintedFigure> {
  const { name, folder, figure, actions, views = directions, smooth = false } = plan;
  const files: ArtFile[] = [];
  const rectangles: Record<number, Rectangle[][]> = {};
  let height = 0;
  for (const action of actions) {
    const painted = [...new Set(views)];
    const sheet = paintSheet(plan, action, painted);
    rectangles[action.number] = views.map((view) =>
      [...Array(action.pictures).keys(), ...(action.again ?? [])].map((picture) =>
        sheet.rectangle(painted.indexOf(view) * action.pictures + picture),
      ),
    );
    if (action.name === 'stand') height = (figure.cell.foot.y - sheet.solidTop) / SHEET_SCALE;
    files.push({
      path: `${folder}/${name}/${sheetLetter(action.number)}.png`,
      data: await toPng(sheet.paint(), { quality: smooth ? 85 : 60 }),
    });
  }
  const data = new TextEncoder().encode(JSON.stringify(rectangles));
  return { files: [...files, { path: `${folder}/${name}/d.json`, data }], height };
}

function paintSheet(
  { name, folder, figure }: FigurePlan,
  { name: action, pictures }: Action,
  views: readonly Direction[],
): FrameSheet {
  const fault = (text: string) => new Error(`${folder}/${name} ${text}`);
  const painted = views.flatMap((direction) =>
    Array.from({ length: pictures }, (_, picture): Canvas => {
      const canvas = figure.paint({ action, picture, pictures, direction });
      if (canvas) return canvas;
      throw fault(`has no picture ${picture} of "${action}" towards ${direction}`);
    }),
  );
  const sheet = new FrameSheet(figure.cell, painted, Math.min(pictures, COLUMNS));
  if (sheet.isCutOff) throw fault(`needs a larger cell for "${action}"`);
  if (sheet.isTooLarge) throw fault(`has too large a sheet for "${action}"`);
  return sheet;
}

/** Sheets are named by the action's number: a to y, then A to Y. */
export function sheetLetter(action: number): string {
  const letters = 'abcdefghijklmnopqrstuvwxyABCDEFGHIJKLMNOPQRSTUVWXY';
  return letters[action]!;
}
