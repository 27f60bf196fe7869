import type { Canvas } from '@napi-rs/canvas';
import { EFFECT_SCALE } from '../../../src/world/render/frames/sheetScale';
import { type Bounds, boundsOf, cutOut } from '../common/bounds';
import { Cell, SHEET_SCALE } from '../common/Cell';
import { encodeDrawing } from '../common/canvas';
import { FrameSheet } from '../common/FrameSheet';
import type { ArtFile, ArtRow } from '../job';
import { type Effect, type EffectPainter, progressAt } from './effect';

/** Factor by which pictures are painted smaller when only their size is measured, because this is faster */
const COARSE = 4;
const ZOOM = EFFECT_SCALE / SHEET_SCALE;

export const effectFile = (key: string): string => `ef/${key}/a0.png`;

/**
 * Canvas for small versions of an effect's pictures. They are compared with earlier ones to find out whether the effect
 * looks different after a change of its script.
 */
export const sketchCell = new Cell({ side: 250, up: 250, down: 250 }, 1 / COARSE);

/** Paints all pictures of a sheet on canvases of any size. */
type PaintAll = (cell: Cell) => Canvas[];

export async function paintEffect(key: string, effect: Effect): Promise<ArtFile[]> {
  const sheet = paintSheet(key, picturesOf(effect));
  return [{ path: effectFile(key), data: await encodeDrawing(sheet, { quality: 60 }) }];
}

export function paintSheet(name: string, paintAll: PaintAll): Canvas {
  const { cell, bounds, sheet } = sheetFor(name, paintAll);
  return sheet.paint(paintAll(cell).map((picture, index) => cutOut(picture, bounds[index])));
}

/** Returns the table row with an effect's timing and the positions of its pictures. */
export function effectRow(key: string, effect: Effect): ArtRow {
  const { sheet } = sheetFor(key, picturesOf(effect));
  const frames = effect.times.map((time, picture) => [0, picture, time]);
  const places = effect.times.map((_, picture) => sheet.rectangle(picture));
  return { table: 'ani', id: key, row: [[{ 0: [frames, effect.loops ? 1 : 0] }], { 0: [places] }] };
}

/**
 * Finds a canvas that is large enough for all pictures of an effect, and returns it with the pictures' painted areas
 * and the sheet for them.
 */
export function sheetFor(
  name: string,
  paintAll: PaintAll,
): { cell: Cell; bounds: Bounds[]; sheet: FrameSheet } {
  for (let room = 100; room < 1000; room *= 1.6) {
    const space = { side: room, up: room, down: room };
    const cell = new Cell(space, ZOOM);
    const small = new Cell(space, ZOOM / COARSE);
    const bounds = paintAll(small).map((it) => enlarge(boundsOf(it, 2), small, cell));
    const sheet = new FrameSheet(cell, bounds, EFFECT_SCALE);
    if (sheet.isCutOff) continue;
    if (sheet.isTooLarge) throw new Error(`The pictures of "${name}" are too large for one sheet`);
    return { cell, bounds, sheet };
  }
  throw new Error(`"${name}" has no end`);
}

/** Converts the painted area of a small test picture to the full-size canvas, with a margin for rounding errors. */
function enlarge({ left, top, right, bottom }: Bounds, from: Cell, to: Cell): Bounds {
  if (right === 0) return { left, top, right, bottom };
  return {
    left: to.foot.x + (left - 1 - from.foot.x) * COARSE,
    top: to.foot.y + (top - 1 - from.foot.y) * COARSE,
    right: to.foot.x + (right + 1 - from.foot.x) * COARSE,
    bottom: to.foot.y + (bottom + 1 - from.foot.y) * COARSE,
  };
}

export const picturesOf =
  (effect: Effect): PaintAll =>
  (cell) =>
    paintPictures(
      effect.paint,
      effect.times.map((_, picture) => progressAt(effect, picture)),
      cell,
    );

export const paintPictures = (
  paint: EffectPainter,
  progresses: readonly number[],
  cell: Cell,
): Canvas[] =>
  progresses.map((progress) =>
    cell.paint((context) => {
      context.globalCompositeOperation = 'lighter';
      paint(context, progress);
    }),
  );
