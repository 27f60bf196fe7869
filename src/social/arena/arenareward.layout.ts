// Package "arenareward": one-time rewards for the best rank in the arena, and daily ones for the present rank.
import { component, group, list, pages, row } from '#engine/ui/layout';
import { rewardRow } from '#layouts/kit';
import { body, CloseButton, c, GoldButton, heading, Slot, small, Tab, title } from '#layouts/lib';
import { RewardBg } from '#layouts/parts/popups';

const tab = pages('best', 'daily');

export const ArenaAchieveItem = component({ w: 520, h: 112 })({
  ...rewardRow,
  m_list: list(Slot, { x: 124, center: 'y', w: 280, h: 88, flow: 'row', gap: 8 }),
  m_btnLingqu: GoldButton('领取', { right: 10, center: 'y', w: 110 }),
  m_yilingqu: group({ right: 10, center: 'y', w: 110, h: 40 })({ word: heading('已领取', { center: true, size: 24, color: c.leaf }) }),
});

export const ArenaRewardItem = component({ w: 520, h: 112 })({
  ...rewardRow,
  m_list: list(Slot, { x: 124, center: 'y', w: 384, h: 88, flow: 'row', gap: 8 }),
});

const rows = { x: 30, right: 30, y: 164, bottom: 104, gap: 8, virtual: true, selects: false } as const;

export const ArenaReward = component({ w: 580, h: 820 })({
  m_c1: tab,
  m_bg: RewardBg({ cover: true }),
  name: title('竞技奖励', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 4 }),
  tabs: row({ center: 'x', y: 86, gap: 12 })({
    m_btn1: Tab('历史最高', { turns: tab.is('best'), w: 170 }),
    m_btn2: Tab('每日排名', { turns: tab.is('daily'), w: 170 }),
  }),
  m_rewardList2: list(ArenaAchieveItem, { ...rows, show: tab.is('best') }),
  m_rewardList: list(ArenaRewardItem, { ...rows, show: tab.is('daily') }),
  m_txtMyRank: body('', { center: 'x', bottom: 64, size: 22, bold: true }),
  m_txtDesc: small('', { center: 'x', bottom: 34, markup: true }),
});
