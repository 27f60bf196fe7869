// Package "title": list of the titles that heroes can wear above their heads

import emblem from '@iconify-icons/game-icons/laurel-crown';
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { button, component, group, holder, icon, list, pages, row, shape } from '#engine/ui/layout';
import { footTabs, glow, Power, scenic, sheet } from '#layouts/kit';
import { body, bright, c, GoldButton, g, heading, JadeButton, small, Tab } from '#layouts/lib';

const Paper = sheet(g.midnight, emblem);

const turn = (rotation: number) =>
  button({ w: 64, h: 64 })({
    plate: shape({ center: true, w: 44, h: 44, fill: g.night, line: g.rim, lineWidth: 2, round: true }),
    sign: icon(arrow, { center: true, w: 24, h: 24, color: c.pale, rotation }),
  });

const next = pages('none', 'there');
/** Attributes that a title adds, now and at the next level if it can be upgraded. */
export const TitleDetail = component({ w: 608, h: 170 })({
  m_next: next,
  m_tip0: component({ w: 260, h: 34 })({ m_txt: heading('', { x: 0, y: 0, size: 22 }) })({ x: 18, y: 2 }),
  m_txt_now: body('', { x: 18, y: 36, w: 240, size: 22, leading: 4, markup: true }),
  power: row({ x: 18, y: 122, h: 40, gap: 8, align: 'center' })({
    word: small('战力'),
    m_txt_zdl0: body('', { size: 26, bold: true, color: c.wine }),
  }),
  after: group({ x: 270, y: 0, w: 330, h: 170, show: next.is('there') })({
    ground: shape({ x: 0, right: 8, y: 0, bottom: 10, fill: g.better, line: c.good, radius: 12 }),
    label: small('下一级', { x: 16, y: 6 }),
    m_txt_next: body('', { x: 16, y: 34, w: 160, size: 22, leading: 4, color: c.good, bold: true }),
    m_txt_zdl1: body('', { x: 16, y: 122, size: 24, color: c.good, bold: true }),
    m_txt_item: body('', { right: 20, y: 26, w: 150, size: 20, textAlign: 'right', markup: true }),
  }),
});

const state = pages('open', 'ready', 'owned');
export const TitleItem = component({ w: 608, h: 149 })({
  m_state: state,
  ground: shape({
    cover: true,
    fill: state.pick(g.paper, { ready: g.ready, owned: g.card }),
    line: state.pick(c.rim, { ready: c.gold }),
    lineWidth: state.pick(2, { ready: 4 }),
    radius: 14,
    shadow: 5,
  }),
  sky: shape({ x: 12, y: 12, w: 276, h: 117, fill: g.night, line: c.rim, radius: 12 }),
  light: glow({ x: 20, y: 20, w: 260, h: 100, show: state.is('ready', 'owned') }),
  m_effect: holder({ x: 0, y: 0, w: 1, h: 1 }),
  m_cur: shape({ x: 12, y: 12, w: 276, h: 117, line: c.live, lineWidth: 4, radius: 12 }),
  m_txt_condition: body('', { x: 304, y: 14, w: 290, size: 20, wrap: true, markup: true }),
  m_txt_cost: body('', { x: 304, y: 42, w: 290, size: 20, markup: true }),
  m_txt_time: body('', { x: 304, y: 42, w: 290, size: 20, color: c.good }),
  m_btn_jihuo: GoldButton('激活', { x: 304, y: 74, w: 180 }),
  m_btn_btn: JadeButton('穿戴', { x: 304, y: 74, w: 180 }),
  m_txt_jihuoTip: small('达成后可激活', { x: 304, y: 94 }),
  m_btn_down: turn(0)({ right: 12, y: 74 }),
  m_btn_up: turn(180)({ right: 12, y: 74 }),
  m_downInfo: TitleDetail({ x: 0, y: 146 }),
  m_btn_levelup: GoldButton('进阶', { right: 26, y: 222, w: 140 }),
});

const tab = pages('0', '1', '2', '3');
export const Title = component({ w: 640, h: 1136 })({
  m_c1: tab,
  ...scenic('称号', { y: -120, h: 470 }),
  m_txt_code: bright('', { center: 'x', y: 126, size: 22, color: c.pale }),
  sheet: Paper({ x: 0, right: 0, y: 220, bottom: 90 }),
  m_zdl: Power({ center: 'x', y: 188 }),
  m_list: list(TitleItem, { x: 16, right: 16, y: 268, bottom: 100, gap: 12, virtual: true, selects: false }),
  tabs: footTabs({
    m_tab_0: Tab('排行', { turns: tab.is('0'), w: 145 }),
    m_tab_1: Tab('成就', { turns: tab.is('1'), w: 145 }),
    m_tab_2: Tab('特殊', { turns: tab.is('2'), w: 145 }),
    m_tab_3: Tab('宗门', { turns: tab.is('3'), w: 145 }),
  }),
});
