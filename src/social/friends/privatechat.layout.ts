// Package "privatechat": private chat with a friend.
import emblem from '@iconify-icons/game-icons/teapot-leaves';
import { component, group, list, shape } from '#engine/ui/layout';
import { scenic, sheet } from '#layouts/kit';
import { bright, c, field, GoldButton, g } from '#layouts/lib';
import { ChatExpression, ChatItem, EmoticonButton } from '../chat/chat.layout';

const Paper = sheet(g.mint, emblem);

/** Messages and portraits look as in the public chat. */
export { ChatExpression, ChatItem, more } from '../chat/chat.layout';

export const PrivateChat = component({ w: 640, h: 1136 })({
  ...scenic('私聊', { y: -370, h: 900, url: 'resource/zhcn/p/friend/bg.jpg' }),
  sheet: Paper({ x: 0, right: 0, y: 240, bottom: 0 }),
  m_txtTitle: bright('', { x: 24, y: 256, size: 24, markup: true }),
  m_chatList: list(ChatItem, { x: 0, w: 640, y: 296, bottom: 104, gap: 10, virtual: true, selects: false, justify: 'end' }),
  write: group({ x: 0, right: 0, bottom: 0, h: 92 })({
    ground: shape({ cover: true, fill: [c.sand, c.rim], line: c.rim }),
    m_btnBiaoqing: EmoticonButton({ x: 10, y: 14 }),
    field: shape({ x: 80, y: 12, w: 382, h: 68, fill: c.white, line: c.bronze, lineWidth: 2, radius: 16 }),
    m_txtInput: field('请输入聊天内容', { x: 98, y: 31, w: 346, h: 44 }),
    m_btnSend: GoldButton('发送', { right: 10, y: 14, w: 160 }),
  }),
  m_expression: ChatExpression({ x: 16, bottom: 102, show: false }),
});
