import type { Canvas } from '@napi-rs/canvas';
import { EFFECT_SCALE } from '../../../src/world/render/sheetScale';
import { paintCanvas } from '../common/canvas';
import { contactSheet } from '../common/contactSheet';
import type { ContactSheet } from '../job';
import type { Effect } from './effect';
import { effects } from './effects';
import { paintSheet, sheetFor } from './paintEffect';

const ON_EACH = 12;
const WIDEST = 1400;

/** A strip for each effect, from its first picture to its last. */
export const sheets: ContactSheet[] = pages(Object.entries(effects)).map((page, index) => ({
  name: `effects-${index + 1}`,
  paint: () =>
    contactSheet(
      page.map(([key, effect]) => ({ name: key, picture: strip(key, effect) })),
      1,
    ),
}));

function pages<Item>(items: Item[]): Item[][] {
  const count = Math.ceil(items.length / ON_EACH);
  return Array.from({ length: count }, (_, page) =>
    items.slice(page * ON_EACH, (page + 1) * ON_EACH),
  );
}

function strip(key: string, effect: Effect): Canvas {
  const { sheet } = sheetFor(key, effect);
  const painted = paintSheet(key, effect);
  const places = effect.times.map((_, picture) => sheet.rectangle(picture));
  const [left, top, right, bottom] = [
    Math.max(...places.map(([, , footX]) => footX)),
    Math.max(...places.map(([, , , footY]) => footY)),
    Math.max(...places.map(([, , footX, , width]) => width - footX)),
    Math.max(...places.map(([, , , footY, , height]) => height - footY)),
  ];
  const [width, height] = [left + right, top + bottom];
  const shrink = Math.min(1, WIDEST / (width * places.length), 230 / height);
  return paintCanvas(width * places.length * shrink, height * shrink, (context) => {
    context.scale(shrink, shrink);
    places.forEach(([x, y, footX, footY, wide, tall], picture) => {
      const source = [x, y, wide, tall].map((value) => value * EFFECT_SCALE);
      context.drawImage(
        painted,
        ...(source as [number, number, number, number]),
        picture * width + left - footX,
        top - footY,
        wide,
        tall,
      );
    });
  });
}
