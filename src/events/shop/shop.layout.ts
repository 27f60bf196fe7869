// Package "shop": all shops, with a tab for each
import { component, group, list, loader, type Paint, pages, row, shape } from '#engine/ui/layout';
import { duskAbove, footTabs, glow, PriceButton, Ribbon } from '#layouts/kit';
import { body, bright, c, g, heading, JadeButton, PanelBg, PanelTop, Slot, small, Tab, title } from '#layouts/lib';

const tab = pages('mystery', 'mall', 'arena', 'camp', 'treasure');

/** Goods in a shop. Three are in a row. */
export const ShopItem = component({ w: 194, h: 268 })({
  card: shape({ cover: true, fill: g.card, line: [c.gold, c.bronze], radius: 16, shadow: 8 }),
  head: shape({ x: 4, right: 4, y: 4, h: 42, fill: g.night, radius: 12 }),
  m_txtName: bright('', { x: 8, right: 8, y: 11, textAlign: 'center', size: 21, color: c.pale }),
  well: shape({ x: 10, right: 10, y: 52, h: 112, fill: g.plate, line: c.rim, radius: 10 }),
  light: glow({ center: 'x', y: 40, w: 174, h: 136 }),
  m_item: Slot({ center: 'x', y: 64, scale: 1.15, pivot: [0.5, 0.5] }),
  m_txtLimit: small('', { x: 8, right: 8, y: 168, textAlign: 'center' }),
  // Usual price of discounted goods, or a note that purchases are unlimited. Replaces `m_txtLimit` on goods without a
  // limit.
  m_txtUsual: small('', { x: 8, right: 8, y: 168, textAlign: 'center' }),
  m_btnBuy: PriceButton({ center: 'x', bottom: 10 }),
  m_txtNeed: body('', { center: 'x', bottom: 24, size: 20, color: c.red, bold: true }),
  m_sold: heading('已购买', { center: 'x', bottom: 22, color: c.red, show: false }),
  m_discount: Ribbon({ x: -2, y: 48 }),
});

export const Shop = component({ w: 640, h: 1136 })({
  m_c1: tab,
  m_panelBg: PanelBg({ cover: true }),
  cabinet: shape({
    x: 0,
    right: 0,
    y: 270,
    bottom: 0,
    fill: tab.pick<Paint, Paint>(g.plum, { mall: g.wood, arena: g.lacquer, camp: g.forest, treasure: g.midnight }),
  }),
  m_counter: loader({ x: 0, right: 0, y: -80, h: 360, crop: true }),
  above: duskAbove(130, 80),
  board: shape({ x: -10, right: -10, y: 268, h: 26, fill: g.gold, line: [c.pale, c.umber], lineWidth: 3, radius: 8, shadow: 12 }),
  m_panelTop: PanelTop(),
  m_title1: title('商店', { x: 90, y: 30, show: tab.pick(true, { camp: false }) }),
  m_title2: title('宗门', { x: 90, y: 30, show: tab.is('camp') }),
  m_mystery: group({ x: 16, right: 16, y: 304, h: 84, show: tab.is('mystery') })({
    band: shape({ cover: true, fill: g.wine, line: g.rim, radius: 18, shadow: 6 }),
    clock: row({ x: 24, center: 'y', gap: 8 })({
      label: bright('下次上新', { size: 22 }),
      m_txtTime: bright('', { size: 28, color: c.live }),
    }),
    cost: row({ right: 160, center: 'y', h: 46, gap: 4, pad: [0, 16, 0, 10] })({
      ground: shape({ cover: true, fill: g.paper, radius: 23 }),
      m_costIcon: loader({ w: 36, h: 36 }),
      m_txtCost: body('', { size: 24, bold: true }),
    }),
    m_btnRefresh: JadeButton('刷新', { right: 12, y: 10, w: 136 }),
  }),
  m_list: list(ShopItem, { x: 16, right: 16, y: tab.pick(308, { mystery: 400 }), bottom: 96, flow: 'wrap', gap: 13, virtual: true }),
  tabs: footTabs({
    m_btn0: Tab('神秘', { turns: tab.is('mystery'), w: 116 }),
    m_btn1: Tab('商城', { turns: tab.is('mall'), w: 116 }),
    m_btn2: Tab('竞技', { turns: tab.is('arena'), w: 116 }),
    m_btn3: Tab('宗门', { turns: tab.is('camp'), w: 116 }),
    m_btn4: Tab('珍宝', { turns: tab.is('treasure'), w: 116 }),
  }),
});
