// Package "chaozhigift": packs for real money, each with its own end time
import { component, list, loader, shape } from '#engine/ui/layout';
import { c, GoldButton, g, heading, Slot, small } from '#layouts/lib';
import { offerDialog } from '#layouts/parts/offers';

export const PackItem = component({ w: 572, h: 152 })({
  card: shape({ cover: true, fill: g.card, line: [c.gold, c.bronze], radius: 16, shadow: 6 }),
  m_txtExplain: heading('', { x: 16, y: 10, size: 24 }),
  m_txtTime: small('', { right: 16, y: 14, color: c.red }),
  m_list: list(Slot, { x: 16, y: 50, w: 376, h: 88, flow: 'row', gap: 8, selects: false }),
  m_btnBuy: GoldButton('', { right: 12, y: 62, w: 160 }),
});

export const ChaozhiGift = component({ w: 624, h: 838 })({
  ...offerDialog('超值礼包'),
  m_bg: loader({ x: 18, right: 18, y: 74, h: 230, crop: true }),
  m_list: list(PackItem, { x: 26, right: 26, y: 322, bottom: 24, gap: 12, selects: false }),
});
