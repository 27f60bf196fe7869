// Package "kuafupkreward": weekly rewards for tiers and ranks in the duels.
import { component, list, loader, pages, row } from '#engine/ui/layout';
import { rewardRow } from '#layouts/kit';
import { body, CloseButton, heading, Slot, small, Tab, title } from '#layouts/lib';
import { RewardBg } from '#layouts/parts/popups';

const tab = pages('tiers', 'ranks');

export const KuafuPkRewardItem = component({ w: 520, h: 112 })({
  ...rewardRow,
  m_stage: loader({ x: 10, center: 'y', w: 108, h: 100 }),
  m_list: list(Slot, { x: 136, center: 'y', w: 370, h: 88, flow: 'row', gap: 8 }),
});

export const KuafuPkReward = component({ w: 580, h: 820 })({
  m_c1: tab,
  m_bg: RewardBg({ cover: true }),
  name: title('对决奖励', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 4 }),
  tabs: row({ center: 'x', y: 86, gap: 12 })({
    m_btn1: Tab('段位奖励', { turns: tab.is('tiers'), w: 170 }),
    m_btn2: Tab('排名奖励', { turns: tab.is('ranks'), w: 170 }),
  }),
  m_txtType: heading('', { x: 60, y: 158, size: 22 }),
  word: heading('奖励', { x: 172, y: 158, size: 22 }),
  m_rewardList: list(KuafuPkRewardItem, { x: 30, right: 30, y: 192, bottom: 104, gap: 8, virtual: true, selects: false }),
  m_txtMyRank: body('', { center: 'x', bottom: 64, size: 22, bold: true }),
  m_txtDesc: small('', { center: 'x', bottom: 34, markup: true }),
});
