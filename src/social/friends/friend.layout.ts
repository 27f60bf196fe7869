// Package "friend": the player's friends.

import emblem from '@iconify-icons/game-icons/campfire';
import menu from '@iconify-icons/game-icons/hamburger-menu';
import { button, component, icon, list, loader, pages, row, shape } from '#engine/ui/layout';
import { footTabs, nobodyHere, scenic, sheet } from '#layouts/kit';
import { body, bright, c, GoldButton, g, JadeButton, RedButton, RedDot } from '#layouts/lib';
import { personParts } from '#layouts/parts/people';

const Paper = sheet(g.forest, emblem);

const news = pages('none', 'unread');
const MenuButton = button({ w: 64, h: 64 })({
  plate: shape({ center: true, w: 52, h: 52, fill: g.night, line: g.rim, lineWidth: 2, radius: 12 }),
  sign: icon(menu, { center: true, w: 30, h: 30, color: c.pale }),
});
const ChatButton = button({ w: 80, h: 80 })({
  sign: loader({ center: 'x', y: 0, w: 56, h: 56, url: 'resource/zhcn/p/main/chat.png' }),
  word: body('聊天', { center: 'x', y: 54, size: 20 }),
});
/** Row of a friend. It grows when its menu opens, and turns gold for unread messages. */
export const FriendItem = component({ w: 608, h: 112 })({
  m_news: news,
  m_ground: shape({
    cover: true,
    fill: news.pick(g.card, { unread: g.ready }),
    line: news.pick(c.rim, { unread: c.gold }),
    lineWidth: news.pick(2, { unread: 3 }),
    radius: 14,
    shadow: 5,
  }),
  ...personParts,
  m_btnChat: ChatButton({ right: 88, y: 18 }),
  redPoint: RedDot({ right: 88, y: 16, show: news.is('unread') }),
  m_btnMenu: MenuButton({ right: 12, y: 24 }),
  m_menu: row({ center: 'x', y: 112, gap: 14, show: false })({
    m_btnGift: GoldButton('送礼', { w: 170 }),
    m_btnBlack: JadeButton('拉黑', { w: 170 }),
    m_btnDelete: RedButton('删除', { w: 170 }),
  }),
});

export const Friend = component({ w: 640, h: 1136 })({
  ...scenic('好友', { y: -370, h: 900, url: 'resource/zhcn/p/friend/bg.jpg' }),
  sheet: Paper({ x: 0, right: 0, y: 240, bottom: 90 }),
  m_txtCount: bright('', { x: 24, y: 256, size: 24 }),
  m_list: list(FriendItem, { x: 16, right: 16, y: 296, bottom: 106, gap: 10, virtual: true, selects: false }),
  m_txtEmpty: nobodyHere('还没有好友，去结识几位道友吧'),
  foot: footTabs({
    m_tab_0: JadeButton('添加好友', { w: 190 }),
    m_tab_1: JadeButton('好友申请', { w: 190 }),
    m_tab_2: JadeButton('黑名单', { w: 190 }),
  }),
});
