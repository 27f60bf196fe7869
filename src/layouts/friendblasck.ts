// Package "friendblasck": those from whom the player wants to hear nothing.
import { component, list } from '#engine/ui/layout';
import { nobodyHere, Sheet, scenic } from './kit';
import { JadeButton } from './lib';
import { personGround, personParts } from './parts/people';

export const FriendBlasckItem = component({ w: 608, h: 112 })({
  ground: personGround,
  ...personParts,
  m_btnRemove: JadeButton('移除', { right: 16, center: 'y', w: 130 }),
});

export const FriendBlasck = component({ w: 640, h: 1136 })({
  ...scenic('黑名单', { y: -370, h: 900, url: 'resource/zhcn/p/friend/bg.jpg' }),
  sheet: Sheet({ x: 0, right: 0, y: 150, bottom: 0 }),
  m_list: list(FriendBlasckItem, { x: 16, right: 16, y: 172, bottom: 24, gap: 10, virtual: true, selects: false }),
  m_txtEmpty: nobodyHere('黑名单里没有人'),
});
