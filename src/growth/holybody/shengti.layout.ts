// Package "shengti": the holy body, whose lights the player upgrades

import arrow from '@iconify-icons/game-icons/plain-arrow';
import emblem from '@iconify-icons/game-icons/yin-yang';
import { component, group, icon, list, loader, row } from '#engine/ui/layout';
import { footTabs, Glass, Power, SideButton, scenic, sheet } from '#layouts/kit';
import { body, bright, c, GoldButton, g, heading, Tab } from '#layouts/lib';

const Paper = sheet(g.sky, emblem);

/**
 * Row with an attribute's current value and the one at the next level. At the highest level, the current value is
 * centred.
 */
export const ShengtiAttrItem = component({ w: 540, h: 42, flow: 'row', justify: 'center', align: 'center', gap: 14 })({
  m_txtCur: body('', { w: 230, textAlign: 'center', markup: true }),
  m_arrow: icon(arrow, { w: 30, h: 30, color: c.good, rotation: 270 }),
  m_txtNext: body('', { w: 230, textAlign: 'center', color: c.good, bold: true }),
});
export const ShengtiCost = component({ w: 210, h: 64, flow: 'row', gap: 10, align: 'center' })({
  m_costItemIcon: loader({ w: 56, h: 56 }),
  m_txtItemCount: body('', { size: 28, bold: true }),
});

export const Shengti = component({ w: 640, h: 1136 })({
  ...scenic('圣体', { y: -80, bottom: 350 }),
  figure: group({ x: 0, right: 0, y: 232, bottom: 464 })({
    m_iconImg: loader({ center: true, w: 460, h: 460 }),
  }),
  m_iconName: loader({ center: 'x', y: 118, w: 300, h: 80 }),
  level: group({ center: 'x', y: 200, w: 120, h: 44 })({
    ground: Glass({ cover: true }),
    row: row({ center: true, gap: 4 })({
      m_txtLv: bright('0', { size: 26, color: c.pale }),
      word: bright('级', { size: 24 }),
    }),
  }),
  m_btnAttr: SideButton('属性', { x: 14, y: 140, icon: 'resource/zhcn/p/main/attributes.png' }),
  m_btnGetway: SideButton('获取', { right: 14, y: 140, icon: 'resource/zhcn/p/main/bag.png' }),

  sheet: Paper({ x: 0, right: 0, bottom: 90, h: 370 }),
  m_zdl: Power({ center: 'x', bottom: 428 }),
  titles: row({ center: 'x', bottom: 352, w: 540, h: 44, justify: 'center', gap: 58 })({
    m_txtAttrDesc: heading('当前属性', { w: 230, textAlign: 'center' }),
    m_txtAttrNextDesc: heading('下级属性', { w: 230, textAlign: 'center' }),
  }),
  m_attrList: list(ShengtiAttrItem, { center: 'x', bottom: 214, w: 540, h: 132, touch: false }),
  foot: row({ center: 'x', bottom: 122, h: 72, gap: 20, align: 'center' })({
    m_costInfo: ShengtiCost(),
    m_btnLevelup: GoldButton('淬体', { w: 260 }),
    m_txtMax: heading('已达到最大等级', { size: 28, color: c.good }),
  }),
  tabs: footTabs({ m_tabList: list(Tab, { w: 634, h: 64, flow: 'row', gap: 2 }) }),
});
