// Package "vitality": breakthroughs, daily goals and achievements

import tick from '@iconify-icons/game-icons/check-mark';
import peaks from '@iconify-icons/game-icons/peaks';
import star from '@iconify-icons/game-icons/round-star';
import sun from '@iconify-icons/game-icons/sun';
import trophy from '@iconify-icons/game-icons/trophy';
import { component, group, holder, icon, list, loader, motion, pages, row, shape } from '#engine/ui/layout';
import { duskAbove, footTabs, Glass, glow, goalParts, sheet } from '#layouts/kit';
import {
  Bar,
  body,
  bright,
  CloseButton,
  c,
  GoldButton,
  g,
  heading,
  JadeButton,
  PanelTop,
  Rays,
  Slot,
  small,
  Tab,
  title,
} from '#layouts/lib';
import { RewardBg } from '#layouts/parts/popups';

export const star2 = component({ w: 30, h: 30 })({
  sign: icon(star, { cover: true, color: c.gold, edge: c.umber }),
});

/** Row of an achievement, with the picture of the chain to which it belongs. */
export const GoalItem = component({ w: 608, h: 138 })({
  ...goalParts(112),
  m_icon: loader({ x: 16, y: 30, w: 84, h: 84 }),
});

const condition = pages('open', 'met');
/** Condition of a breakthrough. There are two in a row. */
export const ConditionItem = component({ w: 296, h: 104 })({
  m_state: condition,
  ground: shape({
    cover: true,
    fill: condition.pick(g.card, { met: g.better }),
    line: condition.pick(c.rim, { met: c.good }),
    radius: 12,
  }),
  m_txtName: body('', { x: 14, y: 10, w: 136, size: 22, bold: true }),
  m_txtProgress: body('', { right: 12, y: 12, w: 132, size: 20, textAlign: 'right' }),
  m_bar: Bar({ x: 12, y: 62, w: 152, h: 22 }),
  m_btnGo: JadeButton('前往', { right: 8, bottom: 6, w: 112, h: 54, show: condition.is('open') }),
  met: heading('已达成', { right: 20, y: 58, size: 24, color: c.good, show: condition.is('met') }),
});

/**
 * Card with the hero's attributes at a certain rank. The card of the current rank is at the left of the hero, the
 * highlighted one of the next rank at the right.
 */
const step = (isNext: boolean) =>
  component({ w: 196, h: 322 })({
    light: glow({ x: -40, y: -50, w: 276, h: 250, show: isNext }),
    glass: Glass({ x: 0, y: 66, right: 0, bottom: 0 }),
    disc: shape({
      center: 'x',
      y: 0,
      w: 124,
      h: 124,
      fill: isNext ? g.amber : g.night,
      line: g.rim,
      lineWidth: 5,
      round: true,
      shadow: 12,
    }),
    m_txtName: title('', { center: 'x', y: 38, w: 120, size: 38, textAlign: 'center', spacing: 0 }),
    m_txtLabel: bright(isNext ? '突破后' : '当前境界', { center: 'x', y: 134, size: 22, color: c.pale }),
    m_txtShuxing: bright('', { x: 22, y: 168, w: 166, size: 21, leading: 3, color: isNext ? c.live : c.white }),
    power: row({ center: 'x', bottom: 14, h: 40, align: 'center', gap: 8 })({
      word: bright('战力', { size: 20, color: c.pale }),
      m_txtZdl: bright('0', { size: 30, color: isNext ? c.live : c.pale }),
    }),
  });
export const NextStage = step(true);
export const CurrentStage = step(false);

/**
 * Reward on the bar of daily points. The component is only as wide as the mark on the bar; its contents extend beyond
 * it.
 */
export const DailyBox = component({ w: 10, h: 150 })({
  m_item: Slot({ center: 'x', y: 0 }),
  m_got: icon(tick, { center: 'x', y: 14, w: 60, h: 60, color: c.live, edge: c.pine }),
  m_txtName: small('', { center: 'x', y: 88, size: 20 }),
  pill: shape({ center: 'x', y: 118, w: 56, h: 30, fill: g.red, line: c.pale, radius: 15 }),
  m_txtPoints: bright('', { center: 'x', y: 121, size: 20 }),
});

const turn = motion({ loop: true, auto: true });
const halo = motion({ loop: true, auto: true });
const page = pages('0', '1', '2', '3');
export const Vitality = component({ w: 640, h: 1136 })({
  m_c1: page,
  m_bg: loader({ x: 0, y: -80, right: 0, bottom: 0, crop: true, url: 'resource/zhcn/p/vitality/bg_02.jpg' }),
  above: duskAbove(190, 80),
  m_panelTop: PanelTop(),
  name: title('目标', { x: 90, y: 30 }),

  road: group({ x: 0, right: 0, y: 112, bottom: 96, show: page.is('0') })({
    // Picture of the hero. It is centred in the space above the panel with the conditions, so that the hero's feet stay
    // visible on tablets.
    scene: group({ x: 0, right: 0, y: 0, bottom: 392 })({
      hero: group({ center: true, w: 640, h: 'full', maxH: 536 })({
        turn,
        halo,
        rays: Rays({ center: 'x', y: -60, scale: 1.05, rotation: turn.keys([0, 0], [50, 360]), alpha: 0.8 }),
        sun: glow({ center: 'x', y: -10, w: 480, h: 540, alpha: halo.keys([0, 0.7], [1.6, 1], [3.2, 0.7]) }),
        m_future: holder({ x: 320, bottom: 35, w: 1, h: 1, alpha: halo.keys([0, 0.55], [1.6, 0.85], [3.2, 0.55]) }),
        m_hero: holder({ x: 320, bottom: 35, w: 1, h: 1 }),
        m_current: CurrentStage({ x: 10, y: 130 }),
        m_next: NextStage({ right: 10, y: 60 }),
      }),
    }),
    sheet: sheet(g.sky, peaks)({ x: 0, right: 0, bottom: 0, h: 404 }),
    m_conditionList: list(ConditionItem, { center: 'x', bottom: 142, w: 602, h: 230, flow: 'wrap', gap: 10 }),
    m_need: row({ center: 'x', bottom: 92, h: 38, pad: [0, 24] })({
      pane: shape({ cover: true, fill: g.brass, line: c.night, radius: 16 }),
      m_txtNeed: bright('', { size: 24, markup: true, spacing: 1 }),
    }),
    m_btnTupo: GoldButton('突破', { center: 'x', bottom: 14, w: 280 }),
  }),

  daily: group({ x: 0, right: 0, y: 112, bottom: 96, show: page.is('1') })({
    sheet: sheet(g.straw, sun)({ x: 0, right: 0, y: 0, bottom: 0 }),
    today: group({ x: 12, y: 28, w: 98, h: 98 })({
      disc: shape({ cover: true, fill: g.gold, line: [c.white, c.bronze], lineWidth: 3, round: true, shadow: 6 }),
      m_txtActivity: bright('0', { x: 0, y: 18, w: 98, size: 36, textAlign: 'center', edge: c.umber }),
      unit: bright('今日活跃', { x: 0, y: 62, w: 98, size: 18, textAlign: 'center', edge: c.umber }),
    }),
    m_pointBar: Bar({ x: 30, y: 142, w: 550 }),
    m_box0: DailyBox({ x: 160, y: 22 }),
    m_box1: DailyBox({ x: 300, y: 22 }),
    m_box2: DailyBox({ x: 440, y: 22 }),
    m_box3: DailyBox({ x: 575, y: 22 }),
    m_dailyList: list(GoalItem, { x: 16, right: 16, y: 188, bottom: 0, gap: 12, virtual: true }),
  }),

  achievements: group({ x: 0, right: 0, y: 112, bottom: 96, show: page.is('2') })({
    sheet: sheet(g.midnight, trophy)({ x: 0, right: 0, y: 30, bottom: 170 }),
    m_goalList: list(GoalItem, { x: 16, right: 16, y: 56, bottom: 186, gap: 12, virtual: true }),
    tier: group({ x: 0, right: 0, bottom: 0, h: 176 })({
      ground: shape({ cover: true, fill: g.plate, line: c.rim, lineWidth: 3, shadow: 12 }),
      names: row({ x: 20, y: 18, h: 40, gap: 10, align: 'center' })({
        m_txtLevelName: title('', { size: 28 }),
        m_stars: list(star2, { w: 170, h: 30, flow: 'row', gap: 4 }),
      }),
      m_txtTierName: bright('', { x: 20, y: 84, color: c.pale }),
      m_txtPoints: bright('', { x: 296, y: 84, w: 236, textAlign: 'right', size: 22 }),
      groove: shape({ x: 16, y: 120, w: 524, h: 30, fill: c.night, line: c.rim, radius: 15 }),
      m_effSp: holder({ x: 20, y: 124, w: 516, h: 22 }),
      m_btnPreview: JadeButton('预览', { x: 414, y: 14, w: 116 }),
      m_item: Slot({ right: 10, y: 8 }),
      m_txtHint: bright('下一阶', { right: 10, y: 122, w: 88, textAlign: 'center', size: 20 }),
      m_btnReward: GoldButton('领取', { right: 16, y: 102, w: 92 }),
    }),
  }),

  tabs: footTabs({
    m_btn1: Tab('聚元', { turns: page.is('0'), w: 180 }),
    m_btn2: Tab('每日', { turns: page.is('1'), w: 180 }),
    m_btn3: Tab('成就', { turns: page.is('2'), w: 180 }),
  }),
});

/** Row in the list of rewards for achievement points. */
export const RewardTier = component({ w: 500, h: 104 })({
  ground: shape({ cover: true, fill: g.card, line: c.rim, radius: 12 }),
  m_txtName: heading('', { x: 20, y: 14, size: 24 }),
  m_stars: list(star2, { x: 18, y: 54, w: 170, h: 30, flow: 'row', gap: 4 }),
  m_txtPoints: small('', { x: 210, y: 40, w: 150, textAlign: 'right' }),
  m_item: Slot({ right: 14, y: 8 }),
});
export const VitalityReward = component({ w: 560, h: 800 })({
  m_tipsBg: RewardBg({ cover: true }),
  name: title('成就奖励', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 4 }),
  m_list: list(RewardTier, { x: 30, right: 30, y: 92, bottom: 30, gap: 10, virtual: true }),
});
