// Package "welfare": gifts for daily check-ins, time online and levels
import tick from '@iconify-icons/game-icons/check-mark';
import { component, group, icon, list, loader, type Paint, pages, shape } from '#engine/ui/layout';
import { footTabs, Glass, glow, goalParts, scenic } from '#layouts/kit';
import { bright, c, field, GoldButton, g, JadeButton, RedDot, slotParts, Tab, title } from '#layouts/lib';

const day = pages('ahead', 'ready', 'signed', 'missed');
const wood: Paint = [0xc98a4e, 0x8a4f28];
/** A day of the check-in calendar, in the form of a drawer. */
export const SignItem = component({ w: 116, h: 124 })({
  m_state: day,
  m_light: glow({ cover: -26, show: day.is('ready') }),
  front: shape({
    cover: true,
    fill: day.pick(wood, { ready: g.amber, signed: [0x6b3d22, 0x4a2614], missed: g.better }),
    line: day.pick<Paint, Paint>([0xe0ab6c, 0x5a2c14], { ready: [c.white, c.bronze], missed: c.good }),
    lineWidth: 4,
    radius: 10,
    shadow: 6,
  }),
  item: group({ x: 14, y: 8, w: 88, h: 88, alpha: day.pick(1, { signed: 0.45 }) })(slotParts),
  m_signed: icon(tick, { x: 26, y: 18, w: 64, h: 64, color: c.live, edge: c.pine, show: day.is('signed') }),
  m_txtDay: bright('', { x: 8, y: 4, size: 18, color: c.pale }),
  m_missed: group({ x: 0, y: 0, w: 44, h: 34, show: day.is('missed') })({
    cloth: shape({ cover: true, fill: g.jade, line: c.pale, radius: 8 }),
    word: bright('补', { center: true }),
  }),
  m_txtName: bright('', { x: 4, right: 4, bottom: 4, textAlign: 'center', size: 18 }),
  m_badgeIcon: RedDot({ right: 2, y: 2 }),
});
const { m_state, ...label } = goalParts(16);
/** A wide row in the form of a drawer with a label and a knob. */
const DrawerRow = component({ w: 608, h: 166 })({
  m_state,
  front: shape({ cover: true, fill: wood, line: [0xe0ab6c, 0x5a2c14], lineWidth: 4, radius: 10, shadow: 6 }),
  label: group({ x: 10, right: 10, y: 8, h: 136 })(label),
  knob: shape({ center: 'x', bottom: 3, w: 52, h: 26, fill: g.gold, line: [c.white, c.bronze], lineWidth: 2, round: true, shadow: 6 }),
});

export { DrawerRow as LevelItem, DrawerRow as OnlineItem };

const page = pages('0', '1', '2', '3');
/** The bar at the top of the screen is added later than the tall figure, so that its buttons receive taps. */
const { m_panelTop, ...hall } = scenic('福利', { y: -80, bottom: 0, url: 'resource/zhcn/p/welfare/hall.jpg' });
export const Welfare = component({ w: 640, h: 1136 })({
  m_c1: page,
  ...hall,
  host: group({ center: 'x', y: 112, w: 640, h: 264 })({
    light: glow({ center: 'x', y: -40, w: 420, h: 360 }),
    figure: loader({ center: 'x', y: -128, w: 270, h: 408, url: 'resource/zhcn/p/dialogue/pet_02.png' }),
  }),
  counter: group({ x: 0, right: 0, y: 352, bottom: 90 })({
    cabinet: shape({ x: 0, y: 14, right: 0, bottom: 0, fill: [0x7a4220, 0x3e1c10] }),
    board: shape({
      x: -10,
      y: 0,
      right: -10,
      h: 30,
      fill: [0xe8b070, 0x9a5a2c],
      line: [c.pale, c.bronze],
      lineWidth: 3,
      radius: 8,
      shadow: 12,
    }),
  }),
  m_card: group({ right: 14, y: 222, w: 190, h: 118 })({
    plate: Glass({ cover: true }),
    m_txtCard: bright('签到、在线奖励翻倍', { x: 8, right: 8, y: 10, textAlign: 'center', color: c.pale }),
    m_btnCard: JadeButton('激活', { center: 'x', bottom: 10, w: 150 }),
  }),

  sign: group({ cover: true, show: page.is('0') })({
    m_signList: list(SignItem, { x: 18, right: 18, y: 392, bottom: 108, flow: 'wrap', gap: 6, selects: false }),
  }),
  rows: group({ cover: true, show: page.is('1', '2') })({
    m_onlineList: list(DrawerRow, { x: 16, right: 16, y: 388, bottom: 96, gap: 8, virtual: true, show: page.is('1') }),
    m_levelList: list(DrawerRow, { x: 16, right: 16, y: 388, bottom: 96, gap: 8, virtual: true, show: page.is('2') }),
  }),
  code: group({ x: 40, right: 40, y: 480, h: 480, show: page.is('3') })({
    m_codeBg: loader({ cover: true }),
    plate: Glass({ x: 0, right: 0, y: 0, h: 400 }),
    word: title('礼包码', { center: 'x', y: 36, size: 46 }),
    paper: shape({ x: 34, right: 34, y: 124, h: 130, fill: g.paper, line: g.rim, lineWidth: 3, radius: 12 }),
    m_input: field('请输入礼包码', { x: 54, right: 54, y: 140, h: 98, multiline: true }),
    m_btnCode: GoldButton('领取', { center: 'x', y: 294, w: 280 }),
  }),
  tabs: footTabs({
    m_btn0: Tab('签到', { turns: page.is('0'), w: 146 }),
    m_btn1: Tab('在线', { turns: page.is('1'), w: 146 }),
    m_btn2: Tab('等级', { turns: page.is('2'), w: 146 }),
    m_btn3: Tab('礼包码', { turns: page.is('3'), w: 146 }),
  }),
  m_panelTop,
});
