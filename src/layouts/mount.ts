// Package "mount"

import lock from '@iconify-icons/game-icons/padlock';
import { button, column, component, group, holder, icon, list, loader, numbered, pages, row, shape } from '#engine/ui/layout';
import { footTabs, Glass, glow, growth, NextLevel, Power, Sheet, SideButton, Star, scenic, ToFoot, ToTop } from './kit';
import { Bar, body, bright, Card, CheckBox, c, GoldButton, g, heading, JadeButton, RedDot, Slot, small, Tab } from './lib';

export { NextLevel as MountNextLevel, Power as MountZdl };

const tab = pages('level', 'skins', 'fly');
const chosen = pages('up', 'on');

export const MountSkinItem = button({ w: 116, h: 132 })({
  chosen,
  ground: shape({
    cover: true,
    fill: chosen.pick(g.night, { on: g.gold }),
    line: g.rim,
    radius: 14,
    alpha: 0.9,
  }),
  icon: loader({ center: 'x', y: 8, w: 84, h: 84 }),
  m_txtName: bright('', { center: 'x', bottom: 8, w: 108, textAlign: 'center' }),
  m_notActive: icon(lock, { center: 'x', y: 28, w: 44, h: 44, color: c.pale, edge: c.night }),
  m_huanhua: shape({ x: 6, y: 6, w: 18, h: 18, fill: c.live, line: c.night, round: true }),
  m_badgeIcon: RedDot({ right: 4, y: 4 }),
});
/** How many times a step up has counted. */
export const MountBaoji = component({ w: 220, h: 64 })({
  light: glow({ cover: -20 }),
  row: row({ center: true, gap: 8 })({
    word: bright('暴击', { size: 30, color: c.pale }),
    m_txtBaoji: bright('X2', { size: 40, color: c.pale, edge: c.wine }),
  }),
});
export const MountStage = component({ h: 44, flow: 'row', pad: [0, 18], gap: 4 })({
  ground: Glass({ cover: true }),
  m_txtStage: bright('1', { size: 26, color: c.pale }),
  word: bright('阶', { size: 24 }),
});
export const MountFlyNext = component({ w: 264, h: 140 })({
  ground: shape({ cover: true, fill: g.better, line: c.good, radius: 12 }),
  label: small('下一阶', { x: 18, y: 6 }),
  m_txt_Shuxing2: body('', { x: 18, y: 36, size: 22, color: c.good, leading: 4 }),
});
const corner = (i: number) => ({ x: i % 2 ? 432 : 120, y: i < 2 ? 20 : 280 });
const count = ({ x, y }: { x: number; y: number }) => bright('', { x: x - 16, y: y + 92, w: 120, textAlign: 'center', size: 22 });
const thread = (x: number, y: number, rotation: number) => shape({ x, y, w: 130, h: 5, fill: c.gold, radius: 2, rotation });

export const Mount = component({ w: 640, h: 1136 })({
  m_c1: tab,
  ...scenic('坐骑'),
  m_light: glow({ center: 'x', y: 150, w: 560, h: 480 }),
  m_figure: holder({ center: 'x', bottom: 1136 - 490, w: 1, h: 1 }),
  m_effSp: holder({ x: 62, bottom: 429, w: 516, h: 22, show: tab.is('level') }),
  m_nameIcon: loader({ center: 'x', y: 126, w: 280, h: 64, show: tab.is('level', 'skins') }),
  m_stageIcon: loader({ center: 'x', y: 190, w: 120, h: 40, show: tab.is('level', 'skins') }),
  m_baoji: MountBaoji({ center: 'x', y: 470, show: false }),
  m_btnShuxing: SideButton('属性', { x: 14, y: 140 }),
  m_btn_way: SideButton('获取', { x: 14, y: 246 }),
  pills: column({ right: 14, y: 140, gap: 14, show: tab.is('level') })({
    m_btnLonghun: SideButton('龙魂'),
    m_btnFenghun: SideButton('凤魄'),
  }),

  sheet: Sheet({ x: 0, right: 0, bottom: 90, h: 424 }),
  m_zdl: Power({ center: 'x', bottom: 482 }),
  attributes: row({ center: 'x', bottom: 274, gap: 12, show: tab.is('level', 'skins') })(growth),

  level: group({ x: 34, right: 34, bottom: 100, h: 400, show: tab.is('level') })({
    exp: row({ x: 0, y: 46, w: 'full', gap: 14 })({
      m_txtlevel: heading('Lv.1', { size: 30 }),
      track: group({ grow: 1, h: 32 })({
        m_bar: Bar({ cover: true }),
        m_txtProgress: bright('', { center: true, size: 20 }),
      }),
    }),
    cost: row({ x: 0, y: 240, w: 'full', h: 64, justify: 'between' })({
      m_cost: row({ gap: 10 })({
        label: small('消耗', { size: 22 }),
        m_costIcon: loader({ w: 52, h: 52 }),
        m_txtCost: body('', { size: 26, bold: true }),
      }),
      m_btnSelect: CheckBox('自动购买'),
    }),
    buttons: row({ x: 0, y: 310, w: 'full', justify: 'between' })({
      m_btnLevelup: JadeButton('提升', { w: 272 }),
      m_btnAuto: GoldButton('自动提升', { w: 272 }),
    }),
  }),

  skins: group({ cover: true, show: tab.is('skins') })({
    m_btnUp: ToTop({ right: 36, y: 116 }),
    m_huanhuaList: list(MountSkinItem, { right: 10, y: 176, w: 116, h: 408, gap: 6 }),
    m_btnDown: ToFoot({ right: 36, y: 562 }),
    m_stage: MountStage({ x: 110, y: 160 }),
    m_huanhuazhong: bright('骑乘中', { x: 112, y: 210, size: 24, color: c.live }),
    m_starList2: list(Star, { center: 'x', bottom: 424, w: 540, h: 44, flow: 'row', gap: 10 }),
    m_cost2: row({ center: 'x', bottom: 200, h: 50, gap: 8 })({
      label: small('消耗', { size: 22 }),
      m_txtCostName2: body('', { markup: true, bold: true }),
    }),
    buttons: row({ center: 'x', bottom: 126, gap: 28 })({
      m_btnUpStar: JadeButton('升星', { w: 260 }),
      m_btnHuanhua: GoldButton('骑乘', { w: 260 }),
    }),
  }),

  fly: group({ x: 0, right: 0, y: 150, bottom: 100, show: tab.is('fly') })({
    m_l0: thread(190, 130, 40),
    m_l1: thread(320, 130, -40),
    m_l2: thread(190, 250, -40),
    m_l3: thread(320, 250, 40),
    m_center: Slot({ center: 'x', y: 150, scale: 1.3, pivot: [0.5, 0.5] }),
    ...numbered('m_slot', 0, 3, (i) => Slot(corner(i))),
    ...numbered('m_txt_count', 0, 3, (i) => count(corner(i))),
    ...numbered('m_add', 0, 3, (i) => SideButton('获取', { ...corner(i), w: 88 })),
    values: row({ center: 'x', bottom: 170, gap: 24 })({
      now: group({ w: 264, h: 140 })({
        ground: Card({ cover: true }),
        label: small('当前属性', { x: 18, y: 6 }),
        m_txt_Shuxing1: body('', { x: 18, y: 36, size: 22, leading: 4 }),
        m_txt_Shuxing3: body('', { x: 18, y: 36, size: 22, leading: 4 }),
      }),
      m_petNextLevel: MountFlyNext(),
    }),
    m_btn_jinjie: GoldButton('升阶', { center: 'x', bottom: 26, w: 280 }),
  }),

  tabs: footTabs({
    m_btn1: Tab('升级', { turns: tab.is('level'), w: 180 }),
    m_btn2: Tab('幻化', { turns: tab.is('skins'), w: 180 }),
    m_btn3: Tab('飞升', { turns: tab.is('fly'), w: 180 }),
  }),
});
