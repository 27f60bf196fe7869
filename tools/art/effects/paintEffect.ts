import type { Canvas } from '@napi-rs/canvas';
import { Cell } from '../common/Cell';
import { toPng } from '../common/canvas';
import { FrameSheet } from '../common/FrameSheet';
import type { ArtOutput } from '../job';
import { type Effect, progressAt } from './effect';

export async function paintEffect(key: string, effect: Effect): Promise<ArtOutput> {
  const sheet = paintSheet(key, effect);
  const frames = effect.times.map((time, picture) => [0, picture, time]);
  const places = effect.times.map((_, picture) => sheet.rectangle(picture));
  return {
    files: [
      {
        path: `ef/${key}/a0.png`,
        data: await toPng(sheet.paint(), { quality: 80 }),
      },
    ],
    rows: [
      {
        table: 'ani',
        id: key,
        row: [[{ 0: [frames, effect.loops ? 1 : 0] }], { 0: [places] }],
      },
    ],
  };
}

/** Tries larger and larger canvases until nothing of the effect is cut off. */
export function paintSheet(key: string, effect: Effect): FrameSheet {
  for (let room = 100; room < 1000; room *= 1.6) {
    const cell = new Cell({ side: room, up: room, down: room });
    const sheet = new FrameSheet(cell, paintPictures(effect, cell));
    if (sheet.isCutOff) continue;
    if (sheet.isTooLarge) throw new Error(`The pictures of "${key}" are too large for one sheet`);
    return sheet;
  }
  throw new Error(`"${key}" has no end`);
}

function paintPictures(effect: Effect, cell: Cell): Canvas[] {
  return effect.times.map((_, picture) =>
    cell.paint((context) => {
      context.globalCompositeOperation = 'lighter';
      effect.paint(context, progressAt(effect, picture));
    }),
  );
}
