// Package "friendblasck": blocked players.
import emblem from '@iconify-icons/game-icons/campfire';
import { component, list } from '#engine/ui/layout';
import { nobodyHere, scenic, sheet } from '#layouts/kit';
import { g, JadeButton } from '#layouts/lib';
import { personGround, personParts } from '#layouts/parts/people';

const Paper = sheet(g.slate, emblem);

export const FriendBlasckItem = component({ w: 608, h: 112 })({
  ground: personGround,
  ...personParts,
  m_btnRemove: JadeButton('移除', { right: 16, center: 'y', w: 130 }),
});

export const FriendBlasck = component({ w: 640, h: 1136 })({
  ...scenic('黑名单', { y: -370, h: 900, url: 'resource/zhcn/p/friend/bg.jpg' }),
  sheet: Paper({ x: 0, right: 0, y: 150, bottom: 0 }),
  m_list: list(FriendBlasckItem, { x: 16, right: 16, y: 172, bottom: 24, gap: 10, virtual: true, selects: false }),
  m_txtEmpty: nobodyHere('黑名单里没有人'),
});
