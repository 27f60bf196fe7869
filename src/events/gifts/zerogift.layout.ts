// Package "zerogift": gifts whose price is refunded
import { button, component, list, loader } from '#engine/ui/layout';
import { choice, glow, PriceButton, ToLeft, ToRight } from '#layouts/kit';
import { body, Slot, small } from '#layouts/lib';
import { offerDialog, timeLeft } from '#layouts/parts/offers';

const gift = (index: number) =>
  component({ w: 96, h: 96 })({ picture: loader({ cover: true, url: `resource/zhcn/p/zerogift/gift${index}_big.png` }) });
export const gift1 = gift(1);
export const gift2 = gift(2);
export const gift3 = gift(3);

export const GiftButton = button({ w: 116, h: 104, mode: 'radio' })({
  ...choice,
  icon: loader({ center: true, w: 92, h: 92 }),
});
export const NameItem = component({ w: 132, h: 28 })({ m_txtName: small('', { x: 0, w: 132, textAlign: 'center' }) });

export const ZeroGift = component({ w: 600, h: 860 })({
  ...offerDialog('零元购'),
  m_btnLeft: ToLeft({ x: 22, y: 108 }),
  m_tab: list(GiftButton, { center: 'x', y: 88, w: 396, h: 104, flow: 'row', gap: 16, justify: 'center' }),
  m_btnRight: ToRight({ right: 22, y: 108 }),
  light: glow({ center: 'x', y: 196, w: 500, h: 310 }),
  m_picture: loader({ center: 'x', y: 206, w: 290, h: 290 }),
  clock: timeLeft({ center: 'x', y: 500 }),
  m_list: list(Slot, { center: 'x', y: 560, w: 540, h: 88, flow: 'row', gap: 52, justify: 'center', selects: false }),
  m_nameList: list(NameItem, { center: 'x', y: 654, w: 560, h: 28, flow: 'row', gap: 8, justify: 'center', selects: false }),
  m_txtPromise: body('', { center: 'x', y: 700, size: 22 }),
  m_btnBuy: PriceButton({ center: 'x', bottom: 34, w: 240 }),
});
