// Package "vip": the player's VIP level on a badge, and the benefits of each level
import emblem from '@iconify-icons/game-icons/crown';
import { component, group, icon, list, loader, row, shape } from '#engine/ui/layout';
import { Glass, glow, scenic, sheet, ToLeft, ToRight } from '#layouts/kit';
import { Bar, body, bright, c, GoldButton, g, heading, JadeButton, power, Slot, title } from '#layouts/lib';

const Paper = sheet(g.straw, emblem);

/** Row with one benefit of a VIP level. */
export const VipRight = component({ w: 286, h: 58 })({
  ground: shape({ cover: true, fill: g.ready, line: c.gold, lineWidth: 2, radius: 29, shadow: 3 }),
  seal: shape({ x: 5, center: 'y', w: 44, h: 44, fill: g.red, line: g.rim, lineWidth: 3, round: true }),
  sign: icon(emblem, { x: 13, center: 'y', w: 28, h: 28, color: c.pale }),
  m_txt: body('', { x: 54, center: 'y', size: 18, bold: true }),
});

/** Small medal with a VIP level, at the end of the progress bar. */
const medal = { fill: [c.wine, c.shade], line: [c.pale, c.bronze], lineWidth: 3, round: true, shadow: 6 } as const;

export const Vip = component({ w: 640, h: 1136 })({
  ...scenic('贵宾', { y: -220, h: 1138, url: 'resource/zhcn/p/vip/bg.jpg' }),
  badge: group({ center: 'x', y: 92, w: 440, h: 342 })({
    light: glow({ cover: -40 }),
    picture: loader({ cover: true, url: 'resource/zhcn/p/vip/badge.png' }),
    m_txtLevel: power('0', { center: 'x', y: 158, scale: 2.9, pivot: [0.5, 0.5] }),
    cloth: shape({ center: 'x', y: 262, w: 150, h: 48, fill: g.red, line: [c.pale, c.gold], lineWidth: 3, radius: 12, shadow: 8 }),
    word: title('VIP', { center: 'x', y: 266, size: 36 }),
  }),
  way: group({ x: 16, right: 16, y: 428, h: 112 })({
    pane: Glass({ cover: true }),
    m_txtTip: bright('', { x: 22, y: 14, size: 22, markup: true }),
    m_bar: Bar({ x: 22, y: 60, w: 380 }),
    m_txtExp: bright('', { x: 22, y: 61, w: 350, textAlign: 'center' }),
    next: shape({ x: 374, y: 42, w: 62, h: 62, ...medal }),
    m_txtNext: bright('', { x: 374, y: 58, w: 62, size: 26, textAlign: 'center', color: c.pale }),
    m_btnCharge: JadeButton('充值', { right: 16, y: 26, w: 138 }),
  }),

  sheet: Paper({ x: 0, right: 0, y: 556, bottom: 0 }),
  head: row({ center: 'x', y: 566, h: 72, gap: 12 })({
    m_btnLeft: ToLeft(),
    words: row({ w: 300, h: 60, justify: 'center', gap: 8 })({
      vip: heading('VIP', { size: 32 }),
      m_txtPage: power('0'),
      word: heading('特权', { size: 32 }),
    }),
    m_btnRight: ToRight(),
  }),
  m_rights: list(VipRight, { center: 'x', y: 638, bottom: 246, w: 582, flow: 'wrap', gap: 5, selects: false }),
  gift: group({ x: 34, right: 34, bottom: 24, h: 212 })({
    label: heading('等级礼包', { center: 'x', y: 0, size: 24 }),
    m_list: list(Slot, { center: 'x', y: 38, w: 572, h: 88, flow: 'row', gap: 12, justify: 'center' }),
    m_btnGet: GoldButton('领取', { center: 'x', bottom: 4, w: 260 }),
    m_got: group({ center: 'x', bottom: 4, w: 140, h: 62, show: false })({
      frame: shape({ cover: true, line: c.red, lineWidth: 4, radius: 10, rotation: -8, alpha: 0.7 }),
      word: heading('已领取', { center: true, color: c.red, rotation: -8, alpha: 0.8 }),
    }),
  }),
});
