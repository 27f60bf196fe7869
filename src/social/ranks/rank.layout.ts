// Package "rank": rankings, and the comparison with another player
import laurels from '@iconify-icons/game-icons/laurels';
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { component, group, holder, icon, list, loader, type Paint, pages, row, shape } from '#engine/ui/layout';
import { disc, footTabs, Glass, glow, Medal, metals, ownRow, rowDepth, scenic, sheet } from '#layouts/kit';
import { body, bright, c, g, heading, small, Tab } from '#layouts/lib';

const filled = pages('entry', 'empty');
const ground = { x: 0, y: 0, right: 0, bottom: 0, lineWidth: 2, radius: 14, shadow: 4 } as const;
export const RankItem = component({ w: 608, h: 86 })({
  m_c1: filled,
  m_m0: shape({ ...ground, fill: g.card, line: c.rim }),
  m_m1: shape({ ...ground, fill: g.ready, line: c.gold, lineWidth: 4, show: false }),
  ...rowDepth,
  m_medal: Medal({ x: 12, y: 9 }),
  m_txt_rank: body('', { x: 158, y: 10, size: 20, bold: true }),
  entry: group({ cover: true, show: filled.is('entry') })({
    plate: shape({ x: 78, y: 8, w: 70, h: 70, ...disc }),
    m_head: loader({ x: 82, y: 12, w: 62, h: 62 }),
    m_txt_name: heading('', { x: 158, y: 38, w: 280, size: 25 }),
    m_txt_level: small('', { x: 244, y: 11 }),
    vip: row({ x: 320, y: 10, h: 26, pad: [0, 10], gap: 2 })({
      pill: shape({ cover: true, fill: g.amber, radius: 13 }),
      word: bright('V', { size: 18, edge: c.umber }),
      m_txt_vip: bright('', { size: 18, edge: c.umber }),
    }),
    m_txt_zdl: body('', { right: 22, center: 'y', size: 26, bold: true }),
  }),
  nobody: small('虚位以待', { center: true, size: 24, show: filled.is('empty') }),
});

/** Icons of the values that are compared with another player, by type of ranking: `ui://rank/1`. */
const signs = {
  1: ['challengefuben', '战力'],
  2: ['hero', '等级'],
  3: ['equip', '装备'],
  4: ['master', '宝石'],
  5: ['mount', '坐骑'],
  6: ['pet', '红颜'],
  7: ['customs', '关卡'],
  9: ['tower', '通天塔'],
} as const;
const sign = ([name, caption]: readonly [name: string, caption: string]) =>
  component({ w: 80, h: 80 })({
    picture: loader({ center: 'x', y: 0, w: 58, h: 58, url: `resource/zhcn/p/main/${name}.png` }),
    caption: bright(caption, { center: 'x', bottom: 0, size: 20 }),
  });
export const more = Object.fromEntries(Object.entries(signs).map(([key, value]) => [key, sign(value)]));
export const RankCompareItem = component({ w: 608, h: 92 })({
  plate: Glass({ cover: true }),
  m_icon: loader({ center: true, w: 80, h: 80 }),
  m_txt_selfName: bright('', { x: 30, y: 10, w: 200, textAlign: 'center' }),
  m_txt_selfVal: bright('', { x: 30, y: 42, w: 200, textAlign: 'center', size: 28 }),
  m_txt_otherName: bright('', { right: 30, y: 10, w: 200, textAlign: 'center' }),
  m_txt_otherVal: bright('', { right: 30, y: 42, w: 200, textAlign: 'center', size: 28 }),
  m_up: icon(arrow, { x: 230, y: 46, w: 26, h: 26, color: c.live, edge: c.night, rotation: 180 }),
});

/** A step of the podium, on which one of the first three players stands. */
const step = (number: 1 | 2 | 3, fill: Paint, { x, y, w }: { x: number; y: number; w: number }) => ({
  [`step${number}`]: group({ x, y, w, bottom: 0 })({
    front: shape({ x: 8, right: 8, y: 10, bottom: 0, fill: g.lacquer, line: fill, lineWidth: 3 }),
    top: shape({ x: 0, right: 0, y: 0, h: 22, fill, line: [c.white, c.bronze], lineWidth: 2, radius: 8, shadow: 8 }),
    number: bright(String(number), { center: 'x', y: 24, size: 32, color: c.pale, edge: c.wine }),
  }),
});

const Board = sheet(g.lacquer, laurels, c.gold);
const page = pages('ranks', 'compare');
export const Rank = component({ w: 640, h: 1136 })({
  m_page: page,
  /** Covers the lower edge of the background picture. */
  floor: shape({ x: 0, right: 0, y: 790, bottom: 0, fill: 0x624b3d }),
  ...scenic('排行榜', { y: page.pick(-330, { compare: -190 }), h: page.pick(1136, { compare: 1700 }), url: 'resource/zhcn/p/rank/bg.jpg' }),
  ranks: group({ cover: true, show: page.is('ranks') })({
    light: glow({ center: 'x', y: 100, w: 420, h: 380 }),
    podium: group({ x: 0, right: 0, y: 0, h: 430 })({
      ...step(3, metals.third, { x: 436, y: 358, w: 184 }),
      ...step(2, metals.second, { x: 20, y: 346, w: 184 }),
      ...step(1, metals.first, { x: 206, y: 328, w: 228 }),
    }),
    m_second: holder({ x: 112, y: 356, w: 1, h: 1 }),
    m_third: holder({ x: 528, y: 368, w: 1, h: 1 }),
    m_roleCon: holder({ x: 280, y: 108, w: 80, h: 230 }),
    sheet: Board({ x: 0, right: 0, y: 420, bottom: 90 }),
    m_tab: list(Tab, { x: 18, right: 18, y: 438, h: 64, flow: 'row', gap: 8 }),
    m_rank: list(RankItem, { x: 16, right: 16, y: 516, bottom: 190, gap: 10, virtual: true }),
    own: ownRow(96, { m_txt_myrank: bright('我的排行:1000+', { size: 26 }), m_txt_myvalue: bright('', { size: 26, color: c.pale }) }),
  }),
  m_compareList: list(RankCompareItem, { x: 16, right: 16, y: 140, bottom: 110, gap: 10, show: page.is('compare') }),
  foot: footTabs({ m_TabList: list(Tab, { w: 258, h: 64, flow: 'row', gap: 8 }) }),
});
