import type { Canvas } from '@napi-rs/canvas';
import { EFFECT_SCALE } from '../../../src/world/render/frames/sheetScale';
import { Cell, SHEET_SCALE } from '../common/Cell';
import { paintCanvas, silhouette } from '../common/canvas';
import { contactSheet } from '../common/contactSheet';
import type { ContactSheet } from '../job';
import type { Effect } from './effect';
import { effects } from './effects';
import { type Light, type Look, lights } from './lights';
import { paintSheet, picturesOf, sheetFor } from './paintEffect';
import { paintLayers } from './paintLight';

const ON_EACH = 12;
const WIDEST = 1400;

/** Contact sheets with all pictures of each effect, and with the coloured lights. */
export const sheets: ContactSheet[] = [
  ...pages(Object.entries(effects)).map((page, index) => ({
    name: `effects-${index + 1}`,
    paint: () =>
      contactSheet(
        page.map(([key, effect]) => ({ name: key, picture: strip(key, effect) })),
        1,
      ),
  })),
  {
    name: 'lights',
    paint: () =>
      contactSheet(
        Object.values(lights).flatMap((light) =>
          Object.entries(light.looks).map(([name, look]) => ({
            name,
            picture: firstPicture(light, look),
          })),
        ),
        6,
      ),
  },
];

/** Returns the first picture of a light effect, coloured as in the game. */
function firstPicture(light: Light, { colour, scale = 1, flatness = 1 }: Look): Canvas {
  const cell = new Cell({ side: 145, up: 145 / flatness, down: 145 }, scale / SHEET_SCALE);
  const layers = paintLayers(light, cell);
  const steps = layers.length / (2 * light.parts.length);
  return paintCanvas(cell.width, cell.height * flatness, (context) => {
    context.scale(1, flatness);
    for (let layer = 0; layer < layers.length; layer += 2 * steps) {
      context.drawImage(silhouette(layers[layer]!, colour), 0, 0);
      context.drawImage(layers[layer + steps]!, 0, 0);
    }
  });
}

function pages<Item>(items: Item[]): Item[][] {
  const count = Math.ceil(items.length / ON_EACH);
  return Array.from({ length: count }, (_, page) =>
    items.slice(page * ON_EACH, (page + 1) * ON_EACH),
  );
}

function strip(key: string, effect: Effect): Canvas {
  const { sheet } = sheetFor(key, picturesOf(effect));
  const painted = paintSheet(key, picturesOf(effect));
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
