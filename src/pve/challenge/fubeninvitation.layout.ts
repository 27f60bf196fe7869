// Package "fubeninvitation": friends who are online and can be invited to the party
import { component, list, loader, row, shape } from '#engine/ui/layout';
import { disc, nobodyHere } from '#layouts/kit';
import { body, bright, CloseButton, c, g, heading, JadeButton, small, title } from '#layouts/lib';
import { PeopleBg } from '#layouts/parts/popups';

export const FriendItem = component({ w: 504, h: 108 })({
  ground: shape({ cover: true, fill: g.card, line: c.rim, radius: 12 }),
  plate: shape({ x: 12, center: 'y', w: 84, h: 84, ...disc }),
  m_head: loader({ x: 16, center: 'y', w: 76, h: 76 }),
  names: row({ x: 110, y: 16, gap: 10 })({
    m_txtName: heading('', { size: 24 }),
    m_txtVip: bright('', { color: c.pale, edge: c.umber }),
  }),
  m_txtZdl: body('', { x: 110, y: 58, size: 20 }),
  m_btnInvite: JadeButton('邀请', { right: 14, y: 12, w: 130 }),
  m_txtTime: small('', { right: 14, w: 130, bottom: 6, size: 18, textAlign: 'center' }),
});

export const FubenInvitation = component({ w: 560, h: 720 })({
  m_bg: PeopleBg({ cover: true }),
  name: title('邀请好友', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 4 }),
  m_txtEmpty: nobodyHere('没有在线的好友'),
  m_list: list(FriendItem, { x: 28, y: 88, right: 28, bottom: 30, gap: 10, virtual: true, selects: false }),
});
