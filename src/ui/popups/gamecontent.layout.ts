// Package "gamecontent": popup with the operator's message to the players
import { component, list } from '#engine/ui/layout';
import { body, CloseButton, title } from '#layouts/lib';
import { ScrollBg } from '#layouts/parts/popups';

export const Content = component({ w: 464, flow: 'column' })({
  m_txtContent: body('本服将于今日22:00进行维护，请提前下线。', { w: 'full', wrap: true, markup: true, leading: 8 }),
});

export const GameContent = component({ w: 560, flow: 'column', pad: [98, 48, 40, 48] })({
  m_bg: ScrollBg({ cover: true }),
  name: title('游戏公告', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 8 }),
  m_content: list(Content, { w: 464, maxH: 640 }),
});
