// Package "addfriend": players recommended as friends.
import { component, group, list, loader, row, shape } from '#engine/ui/layout';
import { disc } from '#layouts/kit';
import { body, CloseButton, c, field, GoldButton, g, heading, JadeButton, small, title } from '#layouts/lib';
import { PeopleBg } from '#layouts/parts/popups';

export const AddFriendItem = component({ w: 164, h: 186 })({
  ground: shape({ cover: true, fill: g.card, line: c.rim, lineWidth: 2, radius: 14, shadow: 5 }),
  plate: shape({ center: 'x', y: 12, w: 92, h: 92, ...disc }),
  m_head: loader({ center: 'x', y: 17, w: 82, h: 82 }),
  m_txtName: heading('', { x: 6, right: 6, y: 110, size: 22, textAlign: 'center' }),
  m_txtLevel: small('', { x: 6, right: 6, y: 144, textAlign: 'center' }),
  m_txtServer: small('', { x: 10, y: 8, size: 18 }),
});

export const AddFriend = component({ w: 580, h: 720 })({
  ground: PeopleBg({ cover: true }),
  name: title('添加好友', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 6, y: 4 }),
  search: group({ x: 30, right: 30, y: 92, h: 64 })({
    field: shape({ x: 0, y: 0, right: 150, h: 64, fill: c.white, line: c.bronze, lineWidth: 2, radius: 14 }),
    m_txtInput: field('请输入名字', { x: 18, y: 14, right: 166, h: 40 }),
    m_btnAdd: JadeButton('申请', { right: 0, w: 138 }),
  }),
  label: body('为你推荐', { x: 34, y: 174, size: 22, color: c.wine }),
  m_list: list(AddFriendItem, { x: 30, right: 30, y: 210, h: 386, flow: 'wrap', gap: 14, selects: false }),
  buttons: row({ center: 'x', bottom: 36, gap: 24 })({
    m_btnChange: JadeButton('换一批', { w: 220 }),
    m_btnApply: GoldButton('一键申请', { w: 220 }),
  }),
});
