// Package "campcallbossreward": rewards for the fight against the camp's beast.
import { component, group, list, loader, pages, shape } from '#engine/ui/layout';
import { body, CloseButton, c, g, heading, Slot, small, title, WideTab } from '#layouts/lib';
import { RewardBg } from '#layouts/parts/popups';

const tab = pages('ranks', 'joined', 'owner');

export const BeastRankItem = component({ w: 520, h: 108 })({
  ground: shape({ cover: true, fill: g.card, line: c.rim, radius: 12 }),
  m_rankIcon: loader({ x: 24, center: 'y', w: 54, h: 54 }),
  m_txtRank: body('', { x: 22, center: 'y', w: 58, textAlign: 'center', bold: true }),
  m_list: list(Slot, { x: 110, center: 'y', w: 396, h: 88, flow: 'row', gap: 8 }),
});

const prize = (word: string, hint: string) => ({
  word: heading(word, { center: 'x', y: 60 }),
  hint: small(hint, { center: 'x', y: 104, size: 22 }),
});

export const CallBossReward = component({ w: 580, h: 760 })({
  m_c1: tab,
  ground: RewardBg({ cover: true }),
  title: title('神兽奖励', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 4 }),
  m_TabList: list(WideTab, { center: 'x', y: 88, w: 478, h: 64, flow: 'row', gap: 8 }),
  beast: group({ x: 30, right: 30, bottom: 30, h: 270, show: tab.is('joined', 'owner') })({
    picture: loader({ cover: true, crop: true, url: 'resource/zhcn/p/camp/bossbg_01.jpg' }),
    frame: shape({ cover: true, line: g.rim, lineWidth: 4, radius: 6 }),
  }),
  m_ranklist: list(BeastRankItem, { x: 30, right: 30, y: 168, bottom: 30, gap: 8, virtual: true, selects: false, show: tab.is('ranks') }),
  joined: group({ x: 30, right: 30, y: 168, h: 300, show: tab.is('joined') })({
    ...prize('讨伐结束时，每位参与者可得', '中途断线者可在邮件中领取'),
    m_joinlist: list(Slot, { x: 0, right: 0, y: 160, h: 88, flow: 'row', gap: 12, justify: 'center' }),
  }),
  owner: group({ x: 30, right: 30, y: 168, h: 300, show: tab.is('owner') })({
    ...prize('击败神兽时，归属者另得', '奖励通过邮件发放'),
    m_ownlist: list(Slot, { x: 0, right: 0, y: 160, h: 88, flow: 'row', gap: 12, justify: 'center' }),
  }),
});
