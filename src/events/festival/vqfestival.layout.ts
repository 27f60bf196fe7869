// Package "vqfestival": a festival with a boss that all players fight

import card from '@iconify-icons/game-icons/card-pickup';
import emblem from '@iconify-icons/game-icons/firework-rocket';
import scroll from '@iconify-icons/game-icons/scroll-unfurled';
import trophy from '@iconify-icons/game-icons/trophy-cup';
import { bar, button, component, group, holder, icon, list, loader, pages, row, shape } from '#engine/ui/layout';
import { disc, duskAbove, footTabs, Glass, glow, goalParts, Medal, PriceButton, shade, sheet } from '#layouts/kit';
import { body, bright, c, GoldButton, g, PanelTop, power, Slot, small, Tab, title } from '#layouts/lib';

const Paper = sheet(g.lacquer, emblem);

/** Frames for the portraits of players, which depend on the VIP level. */
export { more } from '#social/chat/chat.layout';

export const TargetItem = component({ w: 608, h: 166 })({
  ...goalParts(16),
  m_txtCard: small('', { x: 18, bottom: 6, color: c.bronze }),
});

/** An item slot that fits into a row of a list. */
export const Prize = component({ w: 64, h: 64 })({
  m_itemBg: loader({ cover: true, url: 'ui://lib/itembg1' }),
  m_icon: loader({ cover: 7 }),
  m_txtCount: bright('', { x: 2, w: 59, y: 40, textAlign: 'right', size: 18 }),
});
/** A player's damage to the boss, with the reward for it. */
export const HarmItem = component({ w: 608, h: 68 })({
  glass: shape({ cover: true, fill: [0x6b1726, 0x2c0a18], line: [c.gold, c.bronze], radius: 14, alpha: 0.9 }),
  m_medal: Medal({ x: 12, y: 0, scale: 0.86, pivot: [0.5, 0.5] }),
  m_txtRank: bright('', { x: 8, y: 22, w: 64, textAlign: 'center', size: 22 }),
  m_txtName: bright('', { x: 82, y: 7, w: 260, size: 22, color: c.pale }),
  m_txtHarm: bright('', { x: 82, y: 36, markup: true }),
  m_rewardList: list(Prize, { right: 8, y: 2, w: 204, h: 64, flow: 'row', gap: 6, justify: 'end', selects: false }),
});
export const BagItem = component({ w: 298, h: 206 })({
  card: shape({ cover: true, fill: g.card, line: [c.gold, c.bronze], radius: 16, shadow: 8 }),
  head: shape({ x: 4, right: 4, y: 4, h: 42, fill: g.wine, radius: 12 }),
  m_txtName: bright('', { x: 8, right: 8, y: 11, textAlign: 'center', size: 22, color: c.pale }),
  m_item: Slot({ x: 18, y: 66 }),
  m_txtLeft: small('', { x: 120, y: 68 }),
  m_txtPrice: body('', { x: 118, w: 166, y: 172, size: 20, textAlign: 'center' }),
  m_btnBuy: PriceButton({ x: 118, y: 106, w: 166 }),
});

/** The boss's lost health: a dark bar that grows from the right over its red health. */
const BloodBar = bar({ w: 460, h: 36, reverse: true })({
  groove: shape({ cover: true, fill: c.night, line: [c.gold, c.bronze], lineWidth: 3, radius: 18 }),
  blood: shape({ x: 5, y: 5, right: 5, bottom: 5, fill: [0xff7a4a, 0xb81f24], radius: 13 }),
  bar: shape({ x: 5, y: 5, right: 5, bottom: 5, fill: g.night, radius: 13 }),
});

/** A round red help button beside the boss. */
const help = (sign: typeof card) =>
  button({ w: 80, h: 96 })({
    disc: shape({ center: 'x', y: 0, w: 72, h: 72, ...disc, fill: g.red }),
    sign: icon(sign, { center: 'x', y: 14, w: 44, h: 44, color: c.pale, edge: c.wine }),
    title: bright('', { center: 'x', bottom: 0 }),
  });
export const RuleButton = help(scroll);
export const RankHelpButton = help(trophy);
export const CardButton = help(card);

const page = pages('boss', 'ranks', 'bags', 'targets');
export const VQFestival = component({ w: 640, h: 1136 })({
  m_c1: page,
  m_bg: loader({ x: 0, y: -80, right: 0, bottom: 0, crop: true, url: 'resource/zhcn/a/20201022/bg_boss.png' }),

  boss: group({ cover: true, show: page.is('boss') })({
    stage: group({ x: 0, right: 0, y: 236, bottom: 548 })({
      place: group({ center: true, w: 640, h: 306 })({ m_bossCon: holder({ center: 'x', bottom: 62, w: 1, h: 1, scale: 0.85 }) }),
    }),
    name: row({ center: 'x', y: 110, gap: 16 })({
      m_txtBoss: title('', { size: 62 }),
      period: group({ w: 92, h: 40 })({
        pill: shape({ cover: true, fill: g.red, line: c.pale, radius: 10 }),
        m_txtPeriod: bright('', { center: true, size: 22 }),
      }),
    }),
    blood: group({ center: 'x', bottom: 508, w: 460, h: 36 })({
      m_bar: BloodBar({ cover: true }),
      m_txtBlood: bright('', { center: true }),
    }),
    m_btnRule: RuleButton('玩法', { x: 14, y: 256 }),
    m_btnRankHelp: RankHelpButton('冲榜', { x: 14, y: 366 }),
    m_btnCard: CardButton('双倍卡', { right: 14, y: 256 }),
    below: shade({ x: 0, right: 0, bottom: 0, h: 560 }),
    m_btnChallenge: GoldButton('挑战', { center: 'x', bottom: 424, w: 300, h: 76 }),
    m_txtCount: bright('', { center: 'x', bottom: 392, size: 24, color: c.pale }),
    own: group({ x: 16, right: 16, bottom: 318, h: 70 })({
      plate: Glass({ cover: true }),
      today: row({ x: 20, y: 8, gap: 8 })({ label: bright('今日伤害'), m_txtHarmDay: bright('', { size: 22, color: c.live }) }),
      dayPlace: row({ x: 20, y: 38, gap: 8 })({ label: bright('今日排名'), m_txtRankDay: bright('', { size: 22, color: c.pale }) }),
      total: row({ x: 330, y: 8, gap: 8 })({ label: bright('累计伤害'), m_txtHarmTotal: bright('', { size: 22, color: c.live }) }),
      totalPlace: row({ x: 330, y: 38, gap: 8 })({ label: bright('累计排名'), m_txtRankTotal: bright('', { size: 22, color: c.pale }) }),
    }),
    m_dayList: list(HarmItem, { x: 16, right: 16, bottom: 102, h: 210, gap: 3, virtual: true, selects: false }),
  }),

  ranks: group({ cover: true, show: page.is('ranks') })({
    light: glow({ center: 'x', y: 120, w: 560, h: 460 }),
    m_roleCon: holder({ center: 'x', y: 340, w: 1, h: 1 }),
    m_petCon: holder({ x: 500, y: 500, w: 1, h: 1 }),
    crown: group({ x: 16, y: 124, w: 200, h: 200 })({
      m_vipFrame: loader({ x: 0, y: 0, w: 96, h: 96 }),
      m_head: loader({ x: 12, y: 12, w: 72, h: 72 }),
      m_txtServer: bright('', { x: 0, y: 104 }),
      m_txtFirst: title('', { x: 0, y: 128, size: 34, spacing: 0 }),
    }),
    below: shade({ x: 0, right: 0, y: 330, bottom: 96 }),
    m_txtFirstHarm: power('0', { center: 'x', y: 466 }),
    m_firstRewards: list(Slot, { center: 'x', w: 300, y: 520, h: 88, flow: 'row', gap: 10, justify: 'center', selects: false }),
    m_totalList: list(HarmItem, { x: 16, right: 16, y: 628, bottom: 188, gap: 8, virtual: true, selects: false }),
    own: group({ x: 0, right: 0, bottom: 96, h: 84 })({
      ground: shape({ cover: true, fill: g.wine, line: g.rim, lineWidth: 3, shadow: 12 }),
      texts: row({ cover: true, pad: [0, 28], justify: 'between' })({
        m_txtOwnRank: bright('', { size: 26 }),
        m_txtOwnHarm: bright('', { size: 26, color: c.pale }),
      }),
    }),
  }),

  gifts: group({ cover: true, show: page.is('bags', 'targets') })({
    m_picture: loader({ x: 0, right: 0, y: -80, h: 440, crop: true }),
    below: shade({ x: 0, right: 0, y: 180, h: 180 }),
    sheet: Paper({ x: 0, right: 0, y: 322, bottom: 90 }),
    m_bagList: list(BagItem, { x: 16, right: 16, y: 346, bottom: 96, flow: 'wrap', gap: 12, virtual: true, show: page.is('bags') }),
    m_targetList: list(TargetItem, { x: 16, right: 16, y: 346, bottom: 96, gap: 12, virtual: true, show: page.is('targets') }),
  }),

  above: duskAbove(150, 80),
  m_panelTop: PanelTop(),
  name: title('庆典', { x: 90, y: 30 }),
  clock: row({
    right: page.pick(16, { bags: 380, targets: 380 }),
    y: page.pick(276, { boss: 196, ranks: 116 }),
    h: 40,
    pad: [0, 16],
    gap: 8,
  })({
    pill: shape({ cover: true, fill: c.night, line: c.gold, radius: 20, alpha: 0.85 }),
    label: bright('剩余'),
    m_txtTime: bright('', { size: 22, color: c.live }),
  }),
  day: row({ x: 16, y: 196, h: 40, pad: [0, 16], gap: 8, show: page.is('boss') })({
    pill: shape({ cover: true, fill: c.night, line: c.gold, radius: 20, alpha: 0.85 }),
    label: bright('今日'),
    m_txtTimeDay: bright('', { size: 22, color: c.live }),
  }),
  tabs: footTabs({
    m_btn0: Tab('挑战', { turns: page.is('boss'), w: 146 }),
    m_btn1: Tab('总榜', { turns: page.is('ranks'), w: 146 }),
    m_btn2: Tab('礼包', { turns: page.is('bags'), w: 146 }),
    m_btn3: Tab('目标', { turns: page.is('targets'), w: 146 }),
  }),
});
