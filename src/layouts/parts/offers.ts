// Shared parts of screens that sell something or reward top-ups.
import { type Children, column, component, loader, type Paint, row, shape } from '#engine/ui/layout';
import { duskAbove, glow, PriceButton, Ribbon, shade } from '../kit';
import { bright, CloseButton, c, g, heading, PanelTop, Slot, small, title } from '../lib';
import { MarketBg } from './popups';

type Place = Parameters<typeof shape>[0];

/** A popup in which the goods are the most visible part. */
export const offerDialog = (name: string) => ({
  ground: MarketBg({ cover: true }),
  name: title(name, { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 6, y: 4 }),
});

/** A popup about one item that the hero does not have yet. Its lower part shows the price or the way to the item. */
export const itemOffer = <const K extends Children>(name: string, foot: K) =>
  component({ w: 560, flow: 'column' })({
    m_bg: MarketBg({ cover: true }),
    name: title(name, { center: 'x', y: 12 }),
    m_btnClose: CloseButton({ right: 8, y: 8 }),
    content: column({ w: 'full', pad: [102, 48, 40, 48], gap: 26, align: 'center' })({
      item: row({ w: 'full', gap: 24 })({
        m_slot: Slot(),
        about: column({ grow: 1, gap: 8, align: 'start' })({
          m_txt_name: heading('', { size: 26 }),
          m_txt_des: small('', { w: 'full', wrap: true, markup: true, size: 22 }),
        }),
      }),
      ...foot,
    }),
  });

/** Remaining time of an event, on a picture */
export const timeLeft = (place: Place) =>
  row({ h: 40, pad: [0, 16], ...place })({
    pill: shape({ cover: true, fill: c.night, line: c.gold, radius: 20, alpha: 0.85 }),
    m_txtTime: bright('', { color: c.live }),
  });

/** Upper part of a full page, above its sheet of paper. Code chooses the picture. */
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

/** A market stand, 298 x 306, with the goods lit under its awning. */
export const stand = (cloth: Paint) => ({
  card: shape({ cover: true, fill: g.card, line: [c.gold, c.bronze], lineWidth: 3, radius: 16, shadow: 8 }),
  well: shape({ x: 12, right: 12, y: 30, h: 162, fill: g.plate, line: c.rim, radius: 12 }),
  light: glow({ center: 'x', y: 34, w: 270, h: 168 }),
  awning: row({ x: -4, right: -4, y: -6, h: 52 })(
    Object.fromEntries(
      Array.from({ length: 9 }, (_, index) => [
        `cloth${index}`,
        shape({ w: 34, h: 52, fill: index % 2 ? [c.white, c.sand] : cloth, radius: 12, shadow: 3 }),
      ]),
    ),
  ),
  plate: shape({ x: 26, right: 26, y: 4, h: 38, fill: g.night, line: g.rim, radius: 12 }),
  m_txtName: bright('', { x: 30, right: 30, y: 9, textAlign: 'center', size: 22, color: c.pale }),
  m_item: Slot({ center: 'x', y: 72, scale: 1.3, pivot: [0.5, 0.5] }),
  m_btnBuy: PriceButton({ center: 'x', bottom: 10, w: 236 }),
  m_discount: Ribbon({ x: -2, y: 50 }),
});
