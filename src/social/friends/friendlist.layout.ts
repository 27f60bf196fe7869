// Package "friendlist": requests for friendship.
import emblem from '@iconify-icons/game-icons/campfire';
import { component, list, row } from '#engine/ui/layout';
import { nobodyHere, scenic, sheet } from '#layouts/kit';
import { GoldButton, g, JadeButton, RedButton } from '#layouts/lib';
import { personGround, personParts } from '#layouts/parts/people';

const Paper = sheet(g.forest, emblem);

export const FriendListItem = component({ w: 608, h: 112 })({
  ground: personGround,
  ...personParts,
  buttons: row({ right: 14, center: 'y', gap: 10 })({
    m_btnRefuse: JadeButton('拒绝', { w: 112 }),
    m_btnPass: GoldButton('通过', { w: 112 }),
  }),
});

export const FriendList = component({ w: 640, h: 1136 })({
  ...scenic('申请', { y: -370, h: 900, url: 'resource/zhcn/p/friend/bg.jpg' }),
  sheet: Paper({ x: 0, right: 0, y: 150, bottom: 0 }),
  m_list: list(FriendListItem, { x: 16, right: 16, y: 172, bottom: 116, gap: 10, virtual: true, selects: false }),
  m_txtEmpty: nobodyHere('暂时没有人申请'),
  buttons: row({ center: 'x', bottom: 28, gap: 24 })({
    m_btnRefuse: RedButton('全部拒绝', { w: 220 }),
    m_btnPass: GoldButton('全部通过', { w: 220 }),
  }),
});
