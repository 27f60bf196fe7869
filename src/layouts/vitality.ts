// Package "vitality": the hero's goals. The way up of its breakthroughs, and achievements.

import tick from '@iconify-icons/game-icons/check-mark';
import peaks from '@iconify-icons/game-icons/peaks';
import star from '@iconify-icons/game-icons/round-star';
import sun from '@iconify-icons/game-icons/sun';
import trophy from '@iconify-icons/game-icons/trophy';
import { column, component, group, holder, icon, list, loader, pages, row, shape } from '#engine/ui/layout';
import { duskAbove, footTabs, Glass, glow, goalParts, sheet } from './kit';
import { Bar, body, bright, CloseButton, c, GoldButton, g, heading, JadeButton, PanelTop, Slot, small, Tab, title } from './lib';
import { RewardBg } from './parts/popups';

export const star2 = component({ w: 30, h: 30 })({
  sign: icon(star, { cover: true, color: c.gold, edge: c.umber }),
});

/** An achievement with the picture of its chain. */
export const GoalItem = component({ w: 608, h: 138 })({
  ...goalParts(112),
  m_icon: loader({ x: 16, y: 30, w: 84, h: 84 }),
});

const condition = pages('open', 'met');
/** What a breakthrough asks for. */
export const ConditionItem = component({ w: 576, h: 82 })({
  m_state: condition,
  ground: shape({
    cover: true,
    fill: condition.pick(g.card, { met: g.better }),
    line: condition.pick(c.rim, { met: c.good }),
    radius: 12,
  }),
  m_txtName: body('', { x: 20, y: 8, bold: true }),
  m_txtProgress: body('', { x: 240, y: 8, w: 150, size: 22, textAlign: 'right' }),
  m_bar: Bar({ x: 18, y: 46, w: 374, h: 22 }),
  m_btnGo: JadeButton('前往', { right: 14, y: 9, w: 140, show: condition.is('open') }),
  met: heading('已达成', { right: 38, y: 24, color: c.good, show: condition.is('met') }),
});

/** A stage of the way up: the next one in light, the present one below. */
const step = (isNext: boolean) =>
  component({ w: 600, h: 150 })({
    light: glow({ x: -30, y: -50, w: 250, h: 250, show: isNext }),
    glass: Glass({ x: 80, y: 8, right: 0, bottom: 8 }),
    disc: shape({
      x: 10,
      y: 5,
      w: 140,
      h: 140,
      fill: isNext ? g.amber : g.night,
      line: g.rim,
      lineWidth: 5,
      round: true,
      shadow: 12,
    }),
    m_txtName: title('', { x: 10, y: 52, w: 140, size: 40, textAlign: 'center', spacing: 0 }),
    m_txtLabel: bright(isNext ? '突破后' : '当前境界', { x: 172, y: 20, color: c.pale }),
    m_txtShuxing: bright('', { x: 172, y: 48, size: 22, leading: 2, color: isNext ? c.live : c.white }),
    power: column({ x: 410, y: 42, w: 170, align: 'center', gap: 2 })({
      word: bright('战力', { color: c.pale }),
      m_txtZdl: bright('0', { size: 34, color: isNext ? c.live : c.pale }),
    }),
  });
export const NextStage = step(true);
export const CurrentStage = step(false);

/** A reward on the bar of the day's points. It is as narrow as the mark that it stands on. */
export const DailyBox = component({ w: 10, h: 150 })({
  m_item: Slot({ center: 'x', y: 0 }),
  m_got: icon(tick, { center: 'x', y: 14, w: 60, h: 60, color: c.live, edge: c.pine }),
  m_txtName: small('', { center: 'x', y: 88, size: 20 }),
  pill: shape({ center: 'x', y: 118, w: 56, h: 30, fill: g.red, line: c.pale, radius: 15 }),
  m_txtPoints: bright('', { center: 'x', y: 121, size: 20 }),
});

const page = pages('0', '1', '2', '3');
export const Vitality = component({ w: 640, h: 1136 })({
  m_c1: page,
  m_bg: loader({ x: 0, y: -80, right: 0, bottom: 0, crop: true, url: 'resource/zhcn/p/vitality/bg_02.jpg' }),
  above: duskAbove(190, 80),
  m_panelTop: PanelTop(),
  name: title('目标', { x: 90, y: 30 }),

  road: group({ x: 0, right: 0, y: 112, bottom: 96, show: page.is('0') })({
    way: shape({ x: 92, y: 130, w: 16, h: 110, fill: g.fire, radius: 8 }),
    m_next: NextStage({ x: 20, y: 20 }),
    m_current: CurrentStage({ x: 20, y: 206 }),
    sheet: sheet(g.sky, peaks)({ x: 0, right: 0, y: 376, bottom: 0 }),
    m_conditionList: list(ConditionItem, { center: 'x', y: 398, w: 576, bottom: 124, gap: 10 }),
    m_need: row({ center: 'x', bottom: 84, h: 38, pad: [0, 24] })({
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
      m_btnReward: GoldButton('领取', { right: 6, y: 102, w: 92 }),
    }),
  }),

  tabs: footTabs({
    m_btn1: Tab('聚元', { turns: page.is('0'), w: 180 }),
    m_btn2: Tab('每日', { turns: page.is('1'), w: 180 }),
    m_btn3: Tab('成就', { turns: page.is('2'), w: 180 }),
  }),
});

/** One tier of the rewards for points. */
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
