// Package "shenshu": divine arts, each with four books around its sign

import emblem from '@iconify-icons/game-icons/magic-swirl';
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { button, column, component, group, icon, list, loader, row, shape } from '#engine/ui/layout';
import { choiceOnPicture, disc, Glass, glow, Power, SideButton, scenic, sheet, turningCircle } from '#layouts/kit';
import { body, bright, Card, c, GoldButton, g, heading, small } from '#layouts/lib';

const Paper = sheet(g.lilac, emblem);

export const ShenShuItem = button({ w: 134, h: 146 })({
  ...choiceOnPicture,
  icon: loader({ center: 'x', y: 6, w: 100, h: 100 }),
  m_txt_name: bright('', { center: 'x', bottom: 8 }),
});

/** Button with the round picture of a book, or of the art to which it belongs. */
const seat = (size: number) =>
  button({ w: size + 20, h: size + 56 })({
    m_frame: shape({ center: 'x', y: 0, w: size + 16, h: size + 16, line: c.live, lineWidth: 4, round: true }),
    disc: shape({ center: 'x', y: 8, w: size, h: size, ...disc }),
    icon: loader({ center: 'x', y: 12, w: size - 8, h: size - 8 }),
    // There is no padlock, because players can buy the first level like any other.
    m_lock: group({ center: 'x', y: 8, w: size, h: size })({
      shade: shape({ cover: true, fill: c.night, round: true, alpha: 0.6 }),
      word: bright('未激活', { center: true, size: 22, color: c.pale }),
    }),
    pane: Glass({ x: 0, right: 0, bottom: 0, h: 34 }),
    title: bright('', { center: 'x', bottom: 6 }),
  });
export const ShenShuBook = seat(100);
const Art = seat(180);

export const ShenShuPart = component({ w: 572, h: 250 })({
  values: row({ center: 'x', y: 0, h: 104, gap: 7 })({
    now: group({ w: 264, h: 104 })({
      ground: shape({ cover: true, fill: [c.white, c.paper], line: c.rim, radius: 12 }),
      label: small('当前属性', { x: 18, y: 8 }),
      m_txtShuxing1: body('', { x: 18, y: 42, size: 22 }),
    }),
    m_arrow: icon(arrow, { w: 30, h: 30, color: c.good, rotation: 270 }),
    m_next: group({ w: 264, h: 104 })({
      ground: shape({ cover: true, fill: g.better, line: c.good, radius: 12 }),
      label: small('下一级', { x: 18, y: 8 }),
      m_txtShuxing2: body('', { x: 18, y: 42, size: 22, color: c.good, bold: true }),
    }),
  }),
  m_txtMax: heading('已达到最大等级', { center: 'x', y: 150, color: c.good }),
  m_cost: row({ center: 'x', y: 122, h: 40, gap: 8 })({
    label: small('消耗', { size: 22 }),
    m_txtCount: body('', { bold: true, markup: true }),
  }),
  m_btn_level: GoldButton('提升', { center: 'x', bottom: 8, w: 280 }),
});
const Levels = component({ w: 572, h: 250 })({
  ground: Card({ cover: true }),
  lines: column({ x: 20, y: 18, w: 532, gap: 26 })({
    m_txtNow: body('', { w: 532, size: 22, markup: true, wrap: true, leading: 4 }),
    m_txtNext: body('', { w: 532, size: 22, markup: true, wrap: true, leading: 4 }),
  }),
});

export const ShenShu = component({ w: 640, h: 1136 })({
  ...scenic('神术', { y: -80, bottom: 220 }),
  m_collectlist: list(ShenShuItem, { center: 'x', y: 116, w: 566, h: 150, flow: 'row', gap: 10 }),
  ring: group({ center: 'x', y: 290, w: 600, h: 470 })({
    light: glow({ center: true, w: 620, h: 620 }),
    circle: turningCircle({ y: -24, w: 520, h: 520 }),
    m_center: Art({ center: 'x', y: 132 }),
    m_slot_0: ShenShuBook({ x: 60, y: 20 }),
    m_slot_1: ShenShuBook({ right: 60, y: 20 }),
    m_slot_2: ShenShuBook({ x: 60, y: 300 }),
    m_slot_3: ShenShuBook({ right: 60, y: 300 }),
    plaque: group({ center: 'x', y: 76, w: 190, h: 42 })({
      pane: Glass({ cover: true }),
      m_txtName: bright('', { center: true, size: 24, color: c.pale }),
    }),
  }),
  m_btnShuxing: SideButton('属性', { x: 4, y: 470, icon: 'resource/zhcn/p/main/attributes.png' }),
  m_btn_way: SideButton('获取', { right: 4, y: 470, icon: 'resource/zhcn/p/main/bag.png' }),
  sheet: Paper({ x: 0, right: 0, bottom: 0, h: 332 }),
  m_zdl: Power({ center: 'x', bottom: 300 }),
  m_centerInfo: Levels({ center: 'x', bottom: 26 }),
  m_sigleInfo: ShenShuPart({ center: 'x', bottom: 26 }),
});
