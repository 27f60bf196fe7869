// Package "giftactivity": discounted gifts, some of them limited for all players together
import emblem from '@iconify-icons/game-icons/present';
import { component, group, list, loader, pages, row, shape } from '#engine/ui/layout';
import { duskAbove, glow, PriceButton, Ribbon, shade, sheet } from '#layouts/kit';
import { bright, c, g, heading, PanelTop, Slot, small, title } from '#layouts/lib';
import { stand, timeLeft } from '#layouts/parts/offers';
import { pictureTabs } from '#layouts/parts/pictureTabs';

const Paper = sheet(g.teal, emblem);

export { ActivityTab } from '#layouts/parts/pictureTabs';

/** The usual price of an item, crossed out. */
const oldPrice = (place: Parameters<typeof row>[0]) =>
  row({ h: 28, pad: [0, 4], ...place })({
    m_txtPrice: small('', { size: 22 }),
    strike: shape({ x: 0, right: 0, y: 14, h: 3, fill: c.red }),
  });

export const GiftItem = component({ w: 298, h: 306 })({
  ...stand(g.red),
  old: oldPrice({ x: 24, y: 202 }),
  m_txtLimit: small('', { right: 20, y: 206, textAlign: 'right', markup: true }),
});

export const BigGiftItem = component({ w: 608, h: 190 })({
  card: shape({ cover: true, fill: g.ready, line: [c.gold, c.bronze], lineWidth: 3, radius: 16, shadow: 8 }),
  light: glow({ x: 0, y: 0, w: 200, h: 190 }),
  m_item: Slot({ x: 50, y: 50, scale: 1.3, pivot: [0.5, 0.5] }),
  m_txtName: heading('', { x: 188, y: 20 }),
  m_txtStock: heading('', { x: 188, y: 66, size: 24, color: c.red }),
  m_txtLimit: small('', { x: 188, y: 112, size: 22, markup: true }),
  old: oldPrice({ right: 70, y: 52 }),
  m_btnBuy: PriceButton({ right: 20, y: 92 }),
  m_discount: Ribbon({ x: -2, y: 12 }),
});

const page = pages('gifts', 'big');
export const GiftActivity = component({ w: 640, h: 1136 })({
  m_c1: page,
  m_header: loader({ x: 0, right: 0, y: -80, h: 440, crop: true }),
  above: duskAbove(150, 80),
  below: shade({ x: 0, right: 0, y: 180, h: 180 }),
  m_panelTop: PanelTop(),
  m_txtTitle: title('', { x: 24, y: 176, size: 50 }),
  m_txtRule: bright('', { x: 24, y: 250, w: 380, size: 24, color: c.pale, wrap: true }),
  clock: timeLeft({ right: 16, y: 272 }),
  sheet: Paper({ x: 0, right: 0, y: 322, bottom: 0 }),
  lists: group({ x: 16, right: 16, y: 346, bottom: 130 })({
    m_giftList: list(GiftItem, { cover: true, flow: 'wrap', gap: 12, virtual: true, selects: false, show: page.is('gifts') }),
    m_bigList: list(BigGiftItem, { cover: true, gap: 14, virtual: true, selects: false, show: page.is('big') }),
  }),
  foot: pictureTabs,
});
