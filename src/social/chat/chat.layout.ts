// Package "chat": the chat with its channels and announcements
import horn from '@iconify-icons/game-icons/hunting-horn';
import teapot from '@iconify-icons/game-icons/teapot-leaves';
import { button, component, group, icon, list, loader, pages, row, shape } from '#engine/ui/layout';
import { disc, duskAbove, footTabs, Glass, glow, nobodyHere, SideButton, sheet } from '#layouts/kit';
import { body, bright, c, field, GoldButton, g, JadeButton, PanelTop, RedButton, rarity, small, Tab, title } from '#layouts/lib';

/** Label of the channel to which the player writes. */
const channel = (word: string, fill: readonly [number, number]) =>
  component({ w: 64, h: 40 })({
    ground: shape({ cover: true, fill, line: c.pale, radius: 12 }),
    word: bright(word, { center: true, size: 22 }),
  });
export const itemicon1 = channel('跨服', rarity[4]);
export const itemicon2 = channel('本服', rarity[3]);
export const itemicon3 = channel('宗门', rarity[2]);

/** Frames for portraits. The VIP level decides which one a player has: `ui://chat/vip3`. */
const headFrame = (fill: readonly [number, number]) =>
  component({ w: 84, h: 84 })({ ring: shape({ cover: 1, line: fill, lineWidth: 6, round: true }) });
export const more = Object.fromEntries(Object.values(rarity).map((fill, level) => [`vip${level}`, headFrame(fill)]));

const side = pages('other', 'own');
const head = { x: side.pick(14, { own: 548 }), y: 4 } as const;
/** A chat message. The screen fits the bubble to its text; bubbles of the player's own messages end at the portrait. */
export const ChatItem = component({ w: 640, h: 104 })({
  m_side: side,
  m_bubble: shape({
    x: 106,
    y: side.pick(34, { own: 10 }),
    w: 300,
    h: 47,
    fill: side.pick([c.white, c.paper], { own: g.better }),
    line: side.pick(c.rim, { own: c.good }),
    radius: 14,
    shadow: 4,
  }),
  m_txtContent: body('', { x: 118, y: side.pick(43, { own: 19 }), w: 400, size: 22, leading: 5, wrap: true, markup: true }),
  m_hongbao: loader({
    x: side.pick(396, { own: 152 }),
    y: side.pick(39, { own: 16 }),
    w: 88,
    h: 88,
    url: 'resource/zhcn/i/redenvelope.png',
  }),
  ground: shape({ ...head, w: 78, h: 78, ...disc, fill: g.jade }),
  m_head: loader({ x: side.pick(21, { own: 555 }), y: 11, w: 64, h: 64 }),
  m_frame: loader({ x: side.pick(11, { own: 545 }), y: 1, w: 84, h: 84 }),
  m_txtName: small('', { x: 108, y: 4, show: side.is('other') }),
});
/** An announcement in the form of a sealed decree, on which names stand out. */
export const ChatNotice = component({ w: 608, h: 96 })({
  silk: shape({ x: 30, y: 0, right: 0, bottom: 0, fill: g.card, line: [c.gold, c.bronze], lineWidth: 3, radius: 16, shadow: 8 }),
  seal: shape({ x: 0, center: 'y', w: 72, h: 72, ...disc, fill: g.red }),
  horn: icon(horn, { x: 13, center: 'y', w: 46, h: 46, color: c.pale }),
  m_txtContent: body('', { x: 88, right: 20, y: 26, size: 22, leading: 5, wrap: true, markup: true }),
});

export const ChatEmoticon = button({ w: 62, h: 62 })({ icon: loader({ center: true, w: 48, h: 48 }) });
const shown = pages('up', 'on');
export const ChatEmoticonPage = button({ w: 64, h: 64, mode: 'radio' })({
  shown,
  dot: shape({ center: true, w: 20, h: 20, fill: shown.pick(c.rim, { on: g.gold }), line: c.white, round: true }),
});
export const ChatExpression = component({ w: 608, h: 280, opaque: true })({
  ground: shape({ cover: true, fill: g.paper, line: g.rim, lineWidth: 4, radius: 18, shadow: 14 }),
  m_expressionList: list(ChatEmoticon, { x: 25, right: 25, y: 14, h: 190, flow: 'wrap', virtual: true }),
  m_pageList: list(ChatEmoticonPage, { center: 'x', bottom: 4, w: 192, h: 64, flow: 'row', selects: true }),
});
/** Card of a player, with buttons for friendship and private chat. */
export const ChatPlayer = component({ w: 500, h: 222, opaque: true })({
  plate: Glass({ cover: true }),
  ground: shape({ x: 24, y: 22, w: 96, h: 96, ...disc, fill: g.jade }),
  m_head: loader({ x: 32, y: 30, w: 80, h: 80 }),
  m_frame: loader({ x: 22, y: 20, w: 100, h: 100 }),
  m_txtName: bright('', { x: 142, y: 20, size: 28, color: c.pale }),
  m_txtCamp: bright('', { x: 142, y: 60, size: 22 }),
  m_txtLevel: bright('', { x: 142, y: 90, size: 22 }),
  buttons: row({ center: 'x', bottom: 16, gap: 10 })({
    m_btn1: JadeButton('资料', { w: 148 }),
    m_btn2: GoldButton('加为好友', { w: 160 }),
    m_btn3: RedButton('拉黑', { w: 130 }),
  }),
});

const eye = (x: number) => shape({ x, y: 22, w: 7, h: 10, fill: c.umber, round: true });
export const EmoticonButton = button({ w: 64, h: 64 })({
  face: shape({ cover: 6, fill: g.fire, line: [c.white, c.bronze], lineWidth: 3, round: true, shadow: 6 }),
  left: eye(20),
  right: eye(37),
  mouth: shape({ center: 'x', y: 37, w: 24, h: 10, fill: c.red, line: c.umber, radius: 5 }),
});

const tab = pages('cross', 'server', 'camp', 'notices');
const Mats = sheet(g.mint, teapot, c.leaf);
const talks = tab.is('cross', 'server', 'camp');
const rows = { x: 0, right: 0, y: 336, bottom: 194, gap: 10, virtual: true, justify: 'end' } as const;
export const Chat = component({ w: 640, h: 1136 })({
  m_tab: tab,
  house: loader({ x: 0, y: -86, right: 0, h: 480, crop: true, url: 'resource/zhcn/p/chat/teahouse.jpg' }),
  above: duskAbove(110, 80),
  m_panelTop: PanelTop(),
  name: title('茶馆', { x: 90, y: 30 }),
  gift: glow({ right: -34, y: 84, w: 170, h: 170 }),
  m_btnRedEnvelope: SideButton('发红包', { right: 12, y: 120, icon: 'resource/zhcn/i/redenvelope.png' }),
  mats: Mats({ x: 0, right: 0, y: 316, bottom: 90 }),
  m_chatList: list(ChatItem, { ...rows, show: talks }),
  m_txtEmpty: nobodyHere('还没有人说话，来打个招呼吧', { center: 'x', y: 440 }),
  m_noticeList: list(ChatNotice, { ...rows, x: 16, right: 16, bottom: 110, show: tab.is('notices') }),
  write: group({ x: 0, right: 0, bottom: 96, h: 92, show: talks })({
    ground: shape({ cover: true, fill: [c.sand, c.rim], line: c.rim }),
    m_btnBiaoqing: EmoticonButton({ x: 10, y: 14 }),
    field: shape({ x: 80, y: 12, w: 382, h: 68, fill: c.white, line: c.bronze, lineWidth: 2, radius: 16 }),
    m_channelIcon: loader({ x: 90, y: 27, w: 60, h: 38 }),
    m_txtInput: field('说点什么……', { x: 158, y: 31, w: tab.pick(285, { cross: 295 }), h: 44 }),
    m_btnSend: GoldButton('发送', { right: 10, y: 14, w: 160 }),
    m_txtNum: bright('', { right: 106, y: 30, size: 24, edge: c.umber }),
  }),
  m_expression: ChatExpression({ x: 16, bottom: 196, show: false }),
  m_playerInfo: ChatPlayer({ x: 70, y: 420, show: false }),
  tabs: footTabs({
    m_btn0: Tab('跨服', { turns: tab.is('cross'), w: 144 }),
    m_btn1: Tab('本服', { turns: tab.is('server'), w: 144 }),
    m_btn2: Tab('宗门', { turns: tab.is('camp'), w: 144 }),
    m_btn3: Tab('公告', { turns: tab.is('notices'), w: 144 }),
  }),
});
