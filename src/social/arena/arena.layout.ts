// Package "arena": the screen on which players fight each other for ranks, scores and rune fragments
import { button, component, group, holder, list, loader, numbered, pages, row, shape } from '#engine/ui/layout';
import { disc, duskAbove, footTabs, Glass, glow, SideButton, shade, ToFoot, ToTop, turningCircle } from '#layouts/kit';
import { AddButton, bright, CheckButton, c, GoldButton, g, JadeButton, PanelTop, power, RedDot, rarity, Tab, title } from '#layouts/lib';

export { kuafupvprank1, kuafupvprank2, kuafupvprank3 } from '#layouts/parts/placeMedals';

const tab = pages('arena', 'duel', 'capture');

/** Label with the chance that an opponent has the wanted rune fragment. */
const chance = (fill: readonly [number, number], word: string) =>
  component({ w: 110, h: 30 })({
    pill: shape({ cover: true, fill, line: c.white, radius: 15 }),
    word: bright(word, { center: true, size: 18 }),
  });
export const tip1 = chance(g.gold, '几率极高');
export const tip2 = chance(rarity[4], '几率较高');
export const tip3 = chance(rarity[3], '几率一般');
export const tip4 = chance(rarity[1], '几率较低');

// ---- Arena: rivals on the stairs to the palace
export const ArenaScrollBg = component({ w: 640, h: 1136 })({
  m_bg: loader({ center: 'x', y: 0, w: 970, h: 1940, crop: 'top', url: 'resource/zhcn/p/arena/bg.jpg' }),
});
/** Figure of a rival. When its scale changes, its feet stay in place. */
export const ArenaRole = component({ w: 280, h: 274, pivot: [0.5, 1] })({
  shadow: shape({ center: 'x', bottom: -14, w: 170, h: 36, fill: { color: c.shade, from: 'center' } }),
  m_roleCon: holder({ x: 0, y: 0, w: 280, h: 274 }),
});
export const ArenaRankerItem = component({ w: 640, h: 274 })({
  m_ranker: group({ x: 0, y: 0, w: 440, h: 274 })({
    m_role: ArenaRole({ x: 0, y: 0 }),
    // The screen moves this card beside the rival's chest.
    m_card: group({ x: 232, y: 66, w: 200, h: 180 })({
      tail: shape({ x: -9, y: 44, w: 22, h: 22, fill: c.gold, rotation: 45 }),
      pane: Glass({ x: 0, y: 0, right: 0, h: 110 }),
      m_txtRank: bright('', { x: 18, y: 6, size: 26, color: c.pale, edge: c.wine, edgeWidth: 5 }),
      m_txtName: bright('', { x: 18, y: 41, w: 170, size: 24 }),
      m_txtZdl: bright('', { x: 18, y: 75, w: 170 }),
      m_btnTiaozhan: JadeButton('挑战', { x: 25, y: 116, w: 150 }),
    }),
  }),
});

// ---- Duels: chests for the daily score
export const PvpChestItem = button({ w: 112, h: 118 })({
  m_baoxiang: loader({ center: 'x', y: 0, w: 84, h: 84, url: 'resource/zhcn/i/chest7.png' }),
  pill: shape({ center: 'x', bottom: 4, w: 66, h: 30, fill: g.red, line: c.pale, radius: 15 }),
  m_txtNum: bright('', { center: 'x', bottom: 6, size: 21 }),
  m_yilingqu: bright('已领取', { center: 'x', y: 34, size: 22, color: c.live, rotation: -10 }),
  m_redPoint: RedDot({ right: 12, y: 0 }),
});

// ---- Capture of runes: a rune in a ring of its fragments
const plate = { m_itemBg: loader({ cover: true }), m_icon: loader({ cover: 14 }) };
export const RuneCaptureItem = button({ w: 104, h: 136, opaque: true })({
  slot: group({ center: 'x', y: 0, w: 92, h: 92 })(plate),
  m_txt_name: bright('', { center: 'x', bottom: 6, w: 104, textAlign: 'center', size: 21 }),
});
export const RuneCaptureCenter = component({ w: 180, h: 224 })({
  light: glow({ cover: -70 }),
  slot: group({ x: 0, y: 0, w: 180, h: 180 })({ m_itemBg: plate.m_itemBg, m_icon: loader({ cover: 26 }) }),
  m_txt_name: bright('', { center: 'x', y: 146, size: 26, color: c.pale, edge: c.wine, edgeWidth: 6 }),
});
export const RuneCapturePart = button({ w: 106, h: 134 })({
  slot: group({ x: 0, y: 0, w: 106, h: 106 })(plate),
  m_maskbg: shape({ x: 0, y: 0, w: 106, h: 106, fill: c.shade, alpha: 0.66, round: true }),
  m_txt_count: bright('', { x: 0, y: 74, w: 106, textAlign: 'center', size: 24 }),
  m_txt_name: bright('', { center: 'x', bottom: 0, w: 164, textAlign: 'center', size: 20 }),
});
/** A rune with up to five fragments around it. The screen sets their positions. */
export const RuneCaptureParts = component({ w: 640, h: 830 })(numbered('m_item', 0, 4, () => RuneCapturePart()));

const LONG = { x: 0, right: 0, center: 'y', h: 1500, crop: true } as const;

export const Arena = component({ w: 640, h: 1136 })({
  m_c1: tab,
  m_scrollBg: ArenaScrollBg({ x: 0, y: 0, right: 0, show: tab.is('arena') }),
  m_bg2: loader({ ...LONG, url: 'resource/zhcn/p/arena/kuafupkbg.jpg', show: tab.is('duel') }),
  m_bg3: loader({ ...LONG, url: 'resource/zhcn/p/skill/jingmaiBg.jpg', show: tab.is('capture') }),
  above: duskAbove(190, 80),

  arena: group({ cover: true, show: tab.is('arena') })({
    m_rankerList: list(ArenaRankerItem, { x: 0, w: 640, y: 112, bottom: 236, virtual: true }),
    m_upBtn: ToTop({ center: 'x', y: 80 }),
    m_downBtn: ToFoot({ center: 'x', bottom: 244 }),
    sides: group({ x: 14, y: 124, w: 76, h: 300 })({
      m_btnReward: SideButton('奖励', { x: 0, y: 0, icon: 'resource/zhcn/p/main/welfare.png' }),
      m_btnRank2: SideButton('排行', { x: 0, y: 100, icon: 'resource/zhcn/p/main/rank.png' }),
      m_btn_shop: SideButton('商店', { x: 0, y: 200, icon: 'resource/zhcn/p/main/shop.png' }),
    }),
    own: group({ x: 0, right: 0, bottom: 90, h: 140 })({
      ground: shape({ x: 0, y: 0, right: 0, bottom: 0, fill: g.night, line: g.rim, lineWidth: 3, shadow: 16 }),
      ring: shape({ x: 18, y: 20, w: 100, h: 100, ...disc, fill: g.jade }),
      m_head: loader({ x: 24, y: 26, w: 88, h: 88 }),
      m_txtName: bright('', { x: 134, y: 14, w: 200, size: 24, color: c.pale }),
      power: row({ x: 134, y: 46, h: 40, gap: 6 })({ word: power('z'), m_txtZdl: power('0') }),
      rank: row({ x: 134, y: 94, h: 34, gap: 6 })({
        word: bright('排名', { size: 22 }),
        m_txtRank: bright('', { size: 28, color: c.pale }),
      }),
      m_txtCount: bright('', { right: 66, y: 8, size: 22, markup: true }),
      m_btnAddCount: AddButton({ right: 6, y: -10 }),
      m_txtTimer: bright('', { right: 20, y: 39, size: 18, markup: true }),
      m_btnRefreshRanker: JadeButton('换一批', { right: 18, y: 72, w: 170, h: 58 }),
    }),
  }),

  duel: group({ cover: true, show: tab.is('duel') })({
    below: shade({ x: 0, right: 0, bottom: 0, h: 560 }),
    m_txtHelp3: bright('', { x: 40, right: 40, bottom: 212, wrap: true, textAlign: 'center' }),
    m_btnReward3: SideButton('奖励', { x: 14, y: 124, icon: 'resource/zhcn/p/main/welfare.png' }),
    m_btnRank3: SideButton('排行', { right: 14, y: 124, icon: 'resource/zhcn/p/main/rank.png' }),
    stage: group({ center: 'x', bottom: 444, w: 260, h: 190 })({
      m_duanweiIcon: loader({ center: 'x', y: 0, w: 150, h: 150 }),
      m_kuafuJifen: group({ center: 'x', bottom: 0, w: 160, h: 30 })({
        groove: shape({ cover: true, fill: c.night, line: c.rim, radius: 15 }),
        m_allScore: shape({ x: 4, y: 4, w: 152, h: 22, fill: g.fire, radius: 11 }),
        m_txtAllScore: bright('', { center: true, size: 20 }),
      }),
    }),
    score: group({ center: 'x', bottom: 284, w: 580, h: 148 })({
      m_txtScore3: bright('', { center: 'x', y: 0, size: 22, color: c.pale }),
      groove: shape({ x: 6, y: 86, w: 564, h: 18, fill: c.night, line: c.rim, radius: 9 }),
      m_jifentiao: shape({ x: 10, y: 90, w: 556, h: 10, fill: g.fire, radius: 5 }),
      m_pvpRewardList: list(PvpChestItem, { x: 10, y: 30, w: 570, h: 118, flow: 'row' }),
    }),
    auto: row({ x: 24, bottom: 128, h: 64, align: 'center' })({ m_gou: CheckButton(), word: bright('自动匹配', { size: 22 }) }),
    m_btnPvpMatching: GoldButton('开始匹配', { center: 'x', bottom: 120, w: 250, h: 80 }),
    times: row({ right: 40, bottom: 140, gap: 6 })({
      word: bright('次数', { size: 22 }),
      m_txtTimes3: bright('', { size: 24, color: c.live }),
    }),
  }),

  capture: group({ cover: true, show: tab.is('capture') })({
    dream: shape({ x: 0, y: -80, right: 0, bottom: 0, fill: g.dream, alpha: 0.5 }),
    shelf: shape({ x: -10, right: -10, y: 120, h: 158, fill: g.night, line: g.rim, alpha: 0.86 }),
    m_list: list(RuneCaptureItem, { x: 16, right: 16, y: 136, h: 136, flow: 'row', gap: 10 }),
    // The rune with its fragments, between the shelf of runes at the top and the button at the bottom.
    middle: group({ x: 0, right: 0, y: 278, bottom: 216 })({
      array: group({ center: true, w: 640, h: 1136 })({
        ring: turningCircle({ y: 256, w: 600, h: 600 }),
        m_center: RuneCaptureCenter({ x: 230, y: 466 }),
        m_com: RuneCaptureParts({ x: 0, y: 0 }),
      }),
    }),
    below: shade({ x: 0, right: 0, bottom: 0, h: 360 }),
    m_btn_hecheng: GoldButton('合成', { center: 'x', bottom: 136, w: 260, h: 80 }),
    peace: group({ right: 22, bottom: 118, w: 130, h: 120 })({
      m_btn_nofight: SideButton('免战', { center: 'x', y: 0, icon: 'resource/zhcn/p/main/master.png' }),
      m_txt_time: bright('', { center: 'x', bottom: 0, size: 20, color: c.live }),
    }),
  }),

  m_panelTop: PanelTop(),
  name: title(tab.pick('竞技场', { duel: '对决', capture: '修罗路' }), { x: 90, y: 30 }),
  tabs: footTabs({
    m_btn1: Tab('竞技场', { turns: tab.is('arena'), w: 180 }),
    m_btn2: Tab('跨服对决', { turns: tab.is('duel'), w: 180 }),
    m_btn3: Tab('神纹争夺', { turns: tab.is('capture'), w: 180 }),
  }),
});
