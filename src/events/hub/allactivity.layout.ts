// Package "allactivity": screen that collects several events
import coins from '@iconify-icons/game-icons/coins';
import lantern from '@iconify-icons/game-icons/paper-lantern';
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { button, component, group, icon, list, loader, numbered, pages, row, shape } from '#engine/ui/layout';
import { duskAbove, Glass, glow, goal, goalButtons, goalPaper, goalRewards, shade, sheet } from '#layouts/kit';
import { body, bright, CostSlot, c, GoldButton, g, heading, PanelTop, Slot, small, title } from '#layouts/lib';
import { timeLeft } from '#layouts/parts/offers';
import { pictureTabs } from '#layouts/parts/pictureTabs';

export { ActivityTab } from '#layouts/parts/pictureTabs';

const rod = (place: { x?: number; right?: number }) => ({
  rod: shape({ ...place, y: 0, w: 18, bottom: 0, fill: g.wine, line: g.rim, radius: 9, shadow: 6 }),
  head: shape({ ...place, y: -5, w: 18, h: 16, fill: g.gold, line: c.umber, radius: 6 }),
  foot: shape({ ...place, bottom: -5, w: 18, h: 16, fill: g.gold, line: c.umber, radius: 6 }),
});
/** A goal with its progress and reward, on a scroll. */
export const TierItem = component({ w: 608, h: 150 })({
  m_state: goal,
  ground: goalPaper({ x: 9, right: 9, y: 7, bottom: 7, radius: 0 }),
  left: group({ cover: true })(rod({ x: 0 })),
  right: group({ cover: true })(rod({ right: 0 })),
  seal: group({ x: 30, y: 24, w: 102, h: 102 })({
    wax: shape({ cover: true, fill: g.red, line: g.rim, lineWidth: 3, round: true, shadow: 6 }),
    m_icon: loader({ center: true, w: 82, h: 82 }),
  }),
  m_txtName: heading('', { x: 146, y: 16, w: 270, size: 24 }),
  m_txtProgress: body('', { right: 34, y: 18, size: 22, bold: true, color: goal.pick(c.red, { ready: c.good, done: c.soft }) }),
  m_list: goalRewards({ x: 144, y: 50, w: 280 }),
  ...goalButtons(64, 28),
});

/** An exchange: the items to give and the item to get. */
export const ExchangeItem = component({ w: 608, h: 184 })({
  ground: shape({ cover: true, fill: g.card, line: c.rim, radius: 14, shadow: 5 }),
  m_txtName: heading('', { x: 18, y: 12, w: 340, size: 24 }),
  m_txtLimit: small('', { right: 20, y: 16, markup: true }),
  m_costList: list(CostSlot, { x: 16, y: 62, w: 284, h: 88, flow: 'row', gap: 8, selects: false }),
  sign: icon(arrow, { x: 306, y: 86, w: 40, h: 40, color: c.good, rotation: 270 }),
  m_rewardList: list(Slot, { x: 352, y: 62, w: 88, h: 88, flow: 'row', selects: false }),
  m_btnExchange: GoldButton('兑换', { right: 16, y: 74, w: 140 }),
});

const [MIDDLE, REACH] = [300, 186];
const onWheel = (i: number) => ({
  x: MIDDLE - 44 + Math.sin((i * Math.PI) / 5) * REACH,
  y: MIDDLE - 44 - Math.cos((i * Math.PI) / 5) * REACH,
});
/**
 * Light over the prize on which the wheel has stopped, and the hand that points at it. Without rotation, both are at the
 * top.
 */
export const WheelLight = component({ w: 600, h: 600, pivot: [0.5, 0.5] })({
  light: loader({ cover: true, url: 'resource/zhcn/p/allactivity/light.png' }),
  hand: icon(arrow, { center: 'x', y: 154, w: 78, h: 78, color: c.gold, edge: c.wine, rotation: 180 }),
});
export const SpinButton = button({ w: 156, h: 156 })({
  rim: shape({ cover: true, fill: g.rim, round: true, shadow: 16 }),
  face: shape({ cover: 8, fill: g.red, line: c.pale, lineWidth: 3, round: true }),
  gloss: shape({ x: 34, right: 34, y: 16, h: 34, fill: c.white, round: true, alpha: 0.25 }),
  title: title('', { center: true, size: 46, spacing: 0 }),
});

// Backgrounds by type of event: night for draws, gold for top-ups, a market for exchanges.
const Night = sheet([0x54307a, 0x221340], lantern, c.pale);
const Treasury = sheet([0xe2a440, 0x8f4a1c], coins, c.pale);
const Market = sheet(g.teal, lantern, c.pale);
const page = pages('tiers', 'exchange', 'wheel');
export const AllActivity = component({ w: 640, h: 1136 })({
  m_c1: page,
  m_bg: loader({ x: 0, y: -80, right: 0, bottom: 0, crop: true, url: 'resource/zhcn/p/allactivity/wheelBg.jpg' }),
  m_header: loader({ x: 0, right: 0, y: -80, h: 440, crop: true, show: page.is('tiers', 'exchange') }),
  above: duskAbove(150, 80),
  m_panelTop: PanelTop(),
  name: title('精彩活动', { x: 84, y: 36, size: 26, spacing: 0 }),

  wheel: group({ x: 0, right: 0, y: 112, bottom: 130, show: page.is('wheel') })({
    below: shade({ x: 0, right: 0, bottom: 0, h: 300 }),
    stage: group({ x: 0, right: 0, y: 40, bottom: 176 })({
      disc: group({ center: true, w: 600, h: 600 })({
        light: glow({ cover: -90 }),
        wheel: loader({ cover: true, url: 'resource/zhcn/p/allactivity/wheel.png' }),
        m_light: WheelLight({ x: 0, y: 0 }),
        ...numbered('m_slot', 0, 9, (i) => Slot(onWheel(i))),
        m_btnSpin: SpinButton('抽奖', { center: true }),
      }),
    }),
    foot: group({ x: 20, right: 20, bottom: 18, h: 130 })({
      plate: Glass({ cover: true }),
      count: row({ center: 'x', y: -28, h: 56, pad: [0, 34] })({
        pill: shape({ cover: true, fill: g.wine, line: g.rim, lineWidth: 3, radius: 28, shadow: 8 }),
        m_txtCount: bright('', { size: 28, color: c.pale }),
      }),
      m_txtTips: bright('', { x: 20, right: 20, y: 42, size: 24, leading: 6, textAlign: 'center', wrap: true, markup: true }),
    }),
  }),

  rows: group({ x: 0, right: 0, y: 0, bottom: 130, show: page.is('tiers', 'exchange') })({
    shade: shade({ x: 0, right: 0, y: 180, h: 180 }),
    m_txtRule: bright('', { x: 24, y: 152, w: 290, size: 22, color: c.pale, wrap: true }),
    night: Night({ x: 0, right: 0, y: 322, bottom: 0 }),
    m_treasury: Treasury({ x: 0, right: 0, y: 322, bottom: 0, show: false }),
    market: Market({ x: 0, right: 0, y: 322, bottom: 0, show: page.is('exchange') }),
    m_tierList: list(TierItem, { x: 16, right: 16, y: 350, bottom: 0, gap: 18, virtual: true, show: page.is('tiers') }),
    m_exchangeList: list(ExchangeItem, { x: 16, right: 16, y: 346, bottom: 0, gap: 12, virtual: true, show: page.is('exchange') }),
  }),
  clock: timeLeft({ right: page.pick(380, { wheel: 16 }), y: page.pick(276, { wheel: 116 }) }),
  foot: pictureTabs,
});
