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
    const [number] = action.numbers;
    rectangles[number] = views.map((view) =>
      Array.from({ length: action.pictures }, (_, picture) =>
        sheet.rectangle(picture, painted.indexOf(view)),
      ),
    );
    if (action.name === 'stand') height = (figure.cell.foot.y - sheet.solidTop) / SHEET_SCALE;
    files.push({
      path: `${folder}/${name}/${sheetLetter(number)}.png`,
      data: await toPng(sheet.paint(), { quality: smooth ? 100 : 60 }),
    });
  }
  const data = new TextEncoder().encode(JSON.stringify(rectangles));
  return { files: [...files, { path: `${folder}/${name}/d.json`, data }], height };
}

function paintSheet(
  { name, folder, figure }: FigurePlan,
  action: Action,
  views: readonly Direction[],
): FrameSheet {
  const rows = views.map((direction) =>
    Array.from({ length: action.pictures }, (_, picture): Canvas => {
      const { name: actionName, pictures } = action;
      const painted = figure.paint({ action: actionName, picture, pictures, direction });
      if (painted) return painted;
      throw new Error(
        `${folder}/${name} has no picture ${picture} of "${actionName}" towards ${direction}`,
      );
    }),
  );
  const sheet = new FrameSheet(figure.cell, rows);
  if (sheet.isCutOff) throw new Error(`${folder}/${name}: "${action.name}" needs a larger cell`);
  if (sheet.isTooLarge)
    throw new Error(`${folder}/${name}: the sheet of "${action.name}" is too large`);
  return sheet;
}

/** Sheets are named by the action's number: a to y, then A to Y. */
export function sheetLetter(action: number): string {
  const letters = 'abcdefghijklmnopqrstuvwxyABCDEFGHIJKLMNOPQRSTUVWXY';
  return letters[action]!;
}
