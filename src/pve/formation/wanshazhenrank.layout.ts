// Package "wanshazhenrank": today's ranking by kills in the kill formation, and the rewards for each rank
import { component, group, list, loader, pages, row, shape } from '#engine/ui/layout';
import { body, CloseButton, c, g, heading, Slot, small, Tab, title } from '#layouts/lib';
import { FameBg } from '#layouts/parts/popups';

const tab = pages('ranks', 'rewards');
const ground = shape({ cover: true, fill: g.card, line: c.rim, radius: 12 });

export const rankItem = component({ w: 520, h: 68 })({
  ground,
  m_rankIcon: loader({ x: 14, center: 'y', w: 56, h: 60 }),
  m_txtRank: body('', { x: 14, center: 'y', w: 56, textAlign: 'center', bold: true }),
  m_txtName: heading('', { x: 90, center: 'y', size: 24 }),
  m_txtScore: body('', { right: 24, center: 'y', bold: true }),
});

export const PvpRewardItem2 = component({ w: 520, h: 112 })({
  ground,
  m_rankIcon: loader({ x: 24, center: 'y', w: 56, h: 60 }),
  m_txtRank: body('', { x: 6, center: 'y', w: 100, textAlign: 'center', bold: true, size: 22 }),
  m_canyujiang: group({ x: 10, center: 'y', w: 92, h: 40 })({ word: heading('参与奖', { center: true, size: 22 }) }),
  m_list: list(Slot, { x: 112, center: 'y', w: 396, h: 88, flow: 'row', gap: 8 }),
});

export const WanshazhenRank = component({ w: 580, h: 820 })({
  m_c1: tab,
  m_bg: FameBg({ cover: true }),
  name: title('万杀阵排行', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 4 }),
  tabs: row({ center: 'x', y: 86, gap: 12 })({
    m_btn1: Tab('排行榜', { turns: tab.is('ranks'), w: 170 }),
    m_btn2: Tab('排行奖励', { turns: tab.is('rewards'), w: 170 }),
  }),
  m_rankList: list(rankItem, { x: 30, right: 30, y: 164, bottom: 84, gap: 8, virtual: true, selects: false, show: tab.is('ranks') }),
  m_rewardList: list(PvpRewardItem2, {
    x: 30,
    right: 30,
    y: 164,
    bottom: 84,
    gap: 8,
    virtual: true,
    selects: false,
    show: tab.is('rewards'),
  }),
  foot: row({ x: 34, right: 34, bottom: 34, justify: 'between' })({
    m_txtMyRank: body('', { size: 22, bold: true }),
    m_txtDesc: small(''),
  }),
});
