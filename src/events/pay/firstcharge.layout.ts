// Package "firstcharge": offer of the first top-up. Shows the companion that it gives in a round window, above the
// prices.
import { component, group, holder, list, loader, row, shape } from '#engine/ui/layout';
import { glow } from '#layouts/kit';
import { body, CloseButton, c, GoldButton, g, heading, power, Slot, title } from '#layouts/lib';

/** Row with a price and the rebate that it gives. */
export const FirstChargeItem = component({ w: 560, h: 92 })({
  card: shape({ cover: true, fill: g.ready, line: [c.gold, c.bronze], lineWidth: 3, radius: 16, shadow: 6 }),
  m_icon: loader({ x: 8, y: -3, w: 92, h: 92 }),
  sum: row({ x: 112, y: 6, h: 44, gap: 6 })({
    label: heading('返利', { size: 24 }),
    m_txtRebate: power(''),
    picture: loader({ w: 36, h: 36, url: 'ui://libbasic/10101' }),
  }),
  m_txtTip: body('', { x: 112, y: 54, w: 280, size: 20, color: c.wine }),
  m_btnBuy: GoldButton('', { right: 12, y: 14, w: 140 }),
});

export const FirstCharge = component({ w: 624, h: 980 })({
  m_bg: loader({ cover: true, url: 'resource/zhcn/p/firstcharge/bg.png' }),
  light: glow({ center: 'x', y: 20, w: 480, h: 420 }),
  weapon: loader({ x: 30, y: 96, w: 230, h: 230, url: 'resource/zhcn/p/firstcharge/weapon.png' }),
  mount: loader({ right: 24, y: 130, w: 270, h: 270, url: 'resource/zhcn/p/firstcharge/mount.png' }),
  m_figure: holder({ center: 'x', y: 400, w: 1, h: 1 }),
  cloth: group({ center: 'x', y: 384, w: 520, h: 74 })({
    left: shape({ x: -36, y: 14, w: 90, h: 62, fill: g.wine, cut: 18 }),
    right: shape({ right: -36, y: 14, w: 90, h: 62, fill: g.wine, cut: 18 }),
    band: shape({ cover: true, fill: g.red, line: [c.pale, c.gold], lineWidth: 3, radius: 12, shadow: 10 }),
    name: title('首充豪礼', { center: true, size: 52, spacing: 10 }),
  }),
  m_list: list(Slot, { center: 'x', y: 470, w: 560, h: 88, flow: 'row', gap: 12, justify: 'center' }),
  m_tiers: list(FirstChargeItem, { center: 'x', y: 568, w: 560, bottom: 24, gap: 5 }),
  m_btnClose: CloseButton({ right: 0, y: 40 }),
});
