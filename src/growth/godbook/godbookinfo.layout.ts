// Package "godbookinfo": details of a god

import { button, component, group, list, loader, row, shape } from '#engine/ui/layout';
import { Glass, glow, growth, NextLevel, ownPower, ToLeft, ToRight, WayButton } from '#layouts/kit';
import { body, bright, Card, CloseButton, c, GoldButton, g, PopupBg, title } from '#layouts/lib';

export { NextLevel as GodBookNext };

export const GodBookCard = component({ w: 232, h: 312 })({
  m_bg: loader({ cover: true }),
  m_icon: loader({ x: 6, right: 6, y: 6, bottom: 6 }),
  m_rare: loader({ x: 10, y: 10, w: 52, h: 52 }),
  m_levels: group({ right: 8, y: 8, w: 62, h: 34, show: false })({ ground: shape({ cover: true, fill: c.night, radius: 17 }) }),
});
const Link = button({ w: 110, h: 64 })({
  title: bright('寻宝', { center: true, size: 22, color: c.pale }),
});
export const GodBookFateItem = component({ w: 492, h: 84 })({
  ground: Card({ cover: true }),
  m_txtShuxing1: body('', { x: 16, y: 10, w: 360, size: 22 }),
  m_txt_limit: body('', { x: 16, y: 46, size: 20, bold: true }),
  m_btn_btn: Link({ right: 4, center: 'y' }),
});

export const GodBookInfo = component({ w: 630, h: 960 })({
  ground: PopupBg({ cover: true }),
  m_txt_name: title('', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 6, y: 4 }),
  // Picture of heaven behind the god's card
  heaven: group({ x: 14, right: 14, y: 70, h: 356 })({
    place: loader({ cover: true, crop: true, url: 'resource/zhcn/p/godbook/bg.jpg' }),
    light: glow({ center: true, w: 560, h: 420 }),
  }),
  plate: shape({ center: 'x', y: 82, w: 244, h: 324, fill: g.midnight, line: g.rim, lineWidth: 4, radius: 16, shadow: 14 }),
  m_item: GodBookCard({ center: 'x', y: 88 }),
  m_leftBtn: ToLeft({ x: 36, y: 210 }),
  m_rightBtn: ToRight({ right: 36, y: 210 }),
  level: group({ center: 'x', y: 378, w: 150, h: 42 })({
    pane: Glass({ cover: true }),
    m_txt_level: bright('', { center: true, size: 22, color: c.pale }),
  }),
  power: ownPower({ center: 'x', y: 432 }),
  gains: row({ center: 'x', y: 512, gap: 6 })({
    now: growth.now,
    m_nextlevel: growth.m_nextLevel,
  }),
  m_fateList: list(GodBookFateItem, { center: 'x', y: 668, w: 492, h: 84, gap: 8 }),
  cost: row({ center: 'x', y: 756, h: 64, gap: 4, align: 'center' })({
    m_txt_limit: body('', { bold: true }),
    m_btnWay: WayButton('获取'),
  }),
  m_btn_jihuo: GoldButton('激活', { center: 'x', bottom: 60, w: 260 }),
  m_btn_jinjie: GoldButton('升级', { center: 'x', bottom: 60, w: 260 }),
});
