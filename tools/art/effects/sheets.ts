import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from '../common/canvas';
import { contactSheet } from '../common/contact-sheet';
import type { ContactSheet } from '../job';
import type { Effect } from './effect';
import { effects } from './effects';
import { paintSheet } from './paint-effect';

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
  const { sheet, columns } = paintSheet(key, effect);
  const painted = sheet.paint();
  const [, , , , width, height] = sheet.rectangle(0, 0);
  const pictures = effect.times.length;
  const shrink = Math.min(1, WIDEST / (width * pictures), 230 / height);
  const source = painted.width / columns;
  const tall = painted.height / Math.ceil(pictures / columns);
  return paintCanvas(width * pictures * shrink, height * shrink, (context) => {
    context.scale(shrink, shrink);
    for (let picture = 0; picture < pictures; picture++) {
      const [x, y] = [(picture % columns) * source, Math.floor(picture / columns) * tall];
      context.drawImage(painted, x, y, source, tall, picture * width, 0, width, height);
    }
  });
}
