// Package "godequips": god equipment, a second set of gear that is forged tier by tier

import emblem from '@iconify-icons/game-icons/breastplate';
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { button, component, group, icon, list, loader, row, shape } from '#engine/ui/layout';
import { choice, Glass, glow, Power, SideButton, scenic, sheet } from '#layouts/kit';
import { body, bright, Card, CostSlot, c, GoldButton, g, heading, PowerUp, Slot } from '#layouts/lib';

const Paper = sheet(g.steel, emblem);

export const GodEquipItem = button({ w: 132, h: 126 })({
  ...choice,
  well: shape({ center: 'x', y: 6, w: 88, h: 88, fill: g.night, radius: 12, alpha: 0.35 }),
  m_part: loader({ center: 'x', y: 16, w: 68, h: 68, alpha: 0.45 }),
  m_slot: Slot({ center: 'x', y: 6 }),
  m_txtLv: body('', { center: 'x', bottom: 3, size: 22, bold: true }),
  m_lvup: PowerUp({ x: 84, y: 8 }),
});
export const GodEquipPiece = component({ w: 210, h: 200 })({
  light: glow({ center: 'x', y: -50, w: 260, h: 260 }),
  m_slot: Slot({ center: 'x', y: 14, scale: 1.5, pivot: [0.5, 0] }),
  name: group({ x: 0, right: 0, bottom: 0, h: 42 })({
    ground: Glass({ cover: true }),
    m_txtLv: bright('', { x: 8, right: 8, center: 'y', textAlign: 'center', size: 24 }),
  }),
});
/** An attribute with its current value, and the increase by the next tier. */
export const GodEquipAttr = component({ w: 262, h: 30, flow: 'row', align: 'center', gap: 6 })({
  m_txtCur: body('', { size: 22, markup: true }),
  m_arrow: PowerUp({ w: 20, h: 20 }),
  m_txtUp: body('', { size: 22, color: c.good, bold: true }),
});
const WayButton = button({ w: 210, h: 64 })({
  ground: shape({ x: 0, right: 0, y: 6, bottom: 6, fill: g.night, line: g.rim, lineWidth: 2, radius: 26 }),
  title: bright('', { center: true, size: 24, markup: true }),
});
export const GodEquipCost = component({ w: 310, h: 92, flow: 'row', gap: 12, align: 'center' })({
  m_need_item: CostSlot(),
  m_btnGetWay: WayButton(),
});

export const GodEquips = component({ w: 640, h: 1136 })({
  ...scenic('神装', { y: -80, bottom: 330 }),
  m_btnSuit: SideButton('套装', { right: 14, y: 126, icon: 'resource/zhcn/p/main/master.png' }),
  stage: group({ x: 0, right: 0, y: 112, bottom: 588 })({
    pieces: group({ x: 0, right: 0, center: 'y', h: 290 })({
      plaque: group({ center: 'x', y: 0, w: 200, h: 48 })({
        ground: Glass({ cover: true }),
        m_txtName: bright('', { center: true, size: 28, color: c.pale }),
      }),
      both: row({ center: 'x', y: 76, gap: 20, align: 'center' })({
        m_item0: GodEquipPiece(),
        m_arrow: icon(arrow, { w: 52, h: 52, color: c.live, edge: c.night, rotation: 270 }),
        m_item1: GodEquipPiece(),
      }),
    }),
  }),

  sheet: Paper({ x: 0, right: 0, bottom: 0, h: 560 }),
  m_zdl: Power({ center: 'x', bottom: 528 }),
  m_equipList: list(GodEquipItem, { center: 'x', bottom: 254, w: 558, h: 262, flow: 'wrap', gap: 10 }),
  attributes: group({ center: 'x', bottom: 116, w: 574, h: 132 })({
    ground: Card({ cover: true }),
    m_list: list(GodEquipAttr, { x: 22, y: 6, w: 540, h: 120, flow: 'wrap', touch: false }),
  }),
  foot: row({ center: 'x', bottom: 14, h: 92, gap: 24, align: 'center' })({
    m_costInfo: GodEquipCost(),
    m_btnUpgrade: GoldButton('打  造', { w: 230 }),
    m_txtMax: heading('已达到最高阶', { size: 28, color: c.good }),
  }),
});
