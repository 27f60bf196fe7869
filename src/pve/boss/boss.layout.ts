// Package "boss": screen of all bosses, with a tab for each kind
import { button, column, component, group, list, loader, pages, row, shape } from '#engine/ui/layout';
import { duskAbove, glow, shade } from '#layouts/kit';
import { Bar, bright, Card, c, GoldButton, g, heading, JadeButton, PanelTop, panelBg, Slot, Tab, title } from '#layouts/lib';

const tab = pages('personal', 'multi', 'world', 'vip');

/** A dark cave, in which the boss stands. */
const Lair = panelBg([0x5a2c38, 0x1e0f1c], 'lair');
export const personalItem = component({ w: 600, h: 156 })({
  ground: shape({ cover: true, fill: g.lacquer, line: g.rim, lineWidth: 3, radius: 16, shadow: 8 }),
  fire: shape({ x: 4, y: 4, w: 152, bottom: 4, fill: [0xf08a3a, 0x8a2424], radius: 13 }),
  light: glow({ x: -10, y: -6, w: 180, h: 170 }),
  m_icon: loader({ x: 10, y: 8, w: 140, h: 140 }),
  title: row({ x: 172, y: 12, gap: 12 })({
    m_txtName: bright('', { size: 26, color: c.pale }),
    m_txtLevel: bright('80级', { size: 26 }),
  }),
  tries: row({ right: 22, y: 18, gap: 6 })({ label: bright('剩余次数'), m_txtCount: bright('2/2') }),
  m_list: list(Slot, { x: 172, y: 56, w: 280, h: 88, flow: 'row', gap: 8 }),
  m_btnStart: GoldButton('挑战', { right: 16, y: 68, w: 126 }),
});

const chosen = pages('up', 'on');
export const multiItem = button({ w: 132, h: 168 })({
  chosen,
  rim: shape({ cover: true, fill: chosen.pick([c.rim, c.bronze], { on: [c.pale, c.gold] }), radius: 12 }),
  icon: loader({ x: 5, y: 5, w: 122, h: 122 }),
  name: shape({ x: 5, right: 5, bottom: 5, h: 36, fill: chosen.pick(c.night, { on: c.wine }), radius: 8 }),
  m_txtLevel: bright('80级', { center: 'x', bottom: 8 }),
  m_revives: group({ x: 5, right: 5, y: 5, h: 122, show: false })({
    dusk: shape({ cover: true, fill: c.ink, radius: 8, alpha: 0.55 }),
    word: bright('复活中', { center: true }),
  }),
});

export const Boss = component({ w: 640, h: 1136 })({
  m_c1: tab,
  m_panelBg: Lair({ cover: true }),
  m_panelTop: PanelTop(),
  name: title('首领', { x: 90, y: 30 }),
  // Aligned to the left, so that locked tabs don't move the others.
  tabs: row({ x: 58, y: 132, gap: 8 })({
    m_btn1: Tab('个人首领', { turns: tab.is('personal') }),
    m_btn2: Tab('多人首领', { turns: tab.is('multi') }),
    m_btn3: Tab('世界首领', { turns: tab.is('world') }),
    m_btn4: Tab('VIP首领', { turns: tab.is('vip') }),
  }),

  personal: group({ x: 20, y: 206, right: 20, bottom: 20, show: tab.is('personal') })({
    m_personalList: list(personalItem, { x: 0, y: 0, right: 0, bottom: 84, flow: 'column', gap: 12, virtual: true }),
    m_btnSaodang: JadeButton('一键扫荡', { center: 'x', bottom: 0, w: 240 }),
    m_txtSweep: bright('', { x: 4, bottom: 22, w: 170, color: c.pale }),
    chance: bright('星石为概率掉落', { right: 4, bottom: 22, color: c.pale }),
  }),

  multi: column({ x: 20, y: 206, right: 20, bottom: 24, gap: 16, show: tab.is('multi') })({
    stage: group({ w: 'full', grow: 1 })({
      m_bg2: loader({ cover: true, crop: true }),
      light: glow({ center: 'x', bottom: 60, w: 460, h: 460, alpha: 0.5 }),
      m_figure2: loader({ center: 'x', bottom: 90, w: 340, h: 340 }),
      above: duskAbove(90),
      m_txtName: title('', { center: 'x', y: 14 }),
      m_txtFirst: bright('', { center: 'x', y: 64 }),
      state: column({ x: 3, right: 3, bottom: 3, pad: [8, 0, 11, 0], gap: 8, align: 'center' })({
        ground: shape({ cover: true, fill: c.night, radius: 10, alpha: 0.78 }),
        m_txtJisha: bright('上一轮击杀阵营：'),
        revival: group({ w: 480 })({
          m_bar: Bar({ x: 0, right: 0, y: 0 }),
          m_txtBar: bright('', { center: true, size: 18 }),
        }),
      }),
    }),
    m_multiList: list(multiItem, { w: 'full', h: 168, flow: 'row', gap: 10, virtual: true }),
    rewards: group({ w: 'full', h: 140 })({
      ground: Card({ cover: true }),
      label: heading('击杀奖励（部分仅归属者可得）', { x: 18, y: 4, size: 22 }),
      m_list: list(Slot, { x: 16, y: 42, right: 16, h: 88, flow: 'row', gap: 8 }),
    }),
    foot: row({ w: 'full', justify: 'between', pad: [0, 10] })({
      counts: column({ align: 'start' })({
        tries: row({ gap: 6 })({ label: bright('剩余次数', { size: 22 }), m_txtTimes: bright('', { size: 24 }) }),
        m_txtTime: bright(''),
      }),
      m_btnStart: GoldButton('挑战首领', { w: 240 }),
    }),
  }),

  world: column({ x: 20, y: 206, right: 20, bottom: 24, gap: 16, show: tab.is('world') })({
    stage: group({ w: 'full', grow: 1 })({
      m_bg3: loader({ cover: true, crop: true }),
      light: glow({ center: 'x', bottom: 60, w: 520, h: 520, alpha: 0.6 }),
      m_figure3: loader({ center: 'x', bottom: 0, w: 460, h: 460 }),
      below: shade({ x: 0, right: 0, bottom: 0, h: 120 }),
      clock: row({ center: 'x', bottom: 20, gap: 6 })({
        m_txtDesc3: bright('BOSS复活时间:', { size: 24 }),
        m_txtTime3: bright('', { size: 24 }),
      }),
    }),
    m_list3: list(Slot, { w: 'full', h: 88, flow: 'row', gap: 8 }),
    m_btnStart3: GoldButton('挑战首领', { w: 240 }),
  }),

  vip: column({ x: 20, y: 206, right: 20, bottom: 24, gap: 16, show: tab.is('vip') })({
    stage: group({ w: 'full', grow: 1 })({
      m_bg4: loader({ cover: true, crop: true }),
      light: glow({ center: 'x', bottom: 20, w: 460, h: 460, alpha: 0.5 }),
      m_figure4: loader({ center: 'x', bottom: 30, w: 380, h: 380 }),
      above: duskAbove(90),
      m_txtName4: title('', { center: 'x', y: 14 }),
    }),
    m_vipBossList: list(multiItem, { w: 'full', h: 168, flow: 'row', gap: 10, virtual: true }),
    m_rewardList4: list(Slot, { w: 'full', h: 88, flow: 'row', gap: 8 }),
    foot: row({ w: 'full', justify: 'between', pad: [0, 10] })({
      tries: row({ gap: 6 })({ label: bright('剩余次数', { size: 22 }), m_txtTimes4: bright('', { size: 24 }) }),
      m_btnStart4: GoldButton('挑战首领', { w: 240 }),
    }),
  }),
});
