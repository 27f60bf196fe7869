// What screens have in common that sell something or reward top-ups.
import { column, group, loader, row, shape } from '#engine/ui/layout';
import { duskAbove, shade } from '../kit';
import { bright, CloseButton, c, heading, PanelTop, PopupBg, title } from '../lib';

type Place = Parameters<typeof shape>[0];

/** Goods are the first thing that one sees in it. */
export const offerDialog = (name: string) => ({
  ground: PopupBg({ cover: true }),
  name: title(name, { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 6, y: 4 }),
});

/** How long something lasts still, on a picture. */
export const timeLeft = (place: Place) =>
  row({ h: 40, pad: [0, 16], ...place })({
    pill: shape({ cover: true, fill: c.night, line: c.gold, radius: 20, alpha: 0.85 }),
    m_txtTime: bright('', { color: c.live }),
  });

/** The head of a full page, down to where its sheet begins. Code chooses the picture. */
export const offerHead = (name: string, promise: string, sheet: number) => ({
  m_bg: loader({ x: 0, y: -80, right: 0, h: sheet + 120, crop: true }),
  above: duskAbove(150, 80),
  below: shade({ x: 0, y: 180, right: 0, h: sheet - 140 }),
  m_panelTop: PanelTop(),
  words: column({ x: 24, y: 206, gap: 2, align: 'start' })({
    name: title(name, { size: 50 }),
    promise: bright(promise, { size: 24, color: c.pale }),
  }),
});

/** What takes the place of a button that has done its work. */
export const doneMark = (word: string, place: Place) =>
  group({ w: 120, h: 60, show: false, ...place })({
    frame: shape({ cover: true, line: c.red, lineWidth: 4, radius: 10, rotation: -8, alpha: 0.7 }),
    word: heading(word, { center: true, color: c.red, rotation: -8, alpha: 0.8 }),
  });
