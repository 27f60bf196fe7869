// Package "server": choice of a game server
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { button, component, group, icon, list, loader, motion, pages, row, shape, textStyle } from '#engine/ui/layout';
import { body, bright, CheckButton, CloseButton, c, PopupBg, title, WideTab } from '#layouts/lib';

const state = pages('hot', 'free', 'closed');
const stateColour = state.pick(0x3ae911, { hot: 0xff8a3c, closed: 0x9aa4b0 });

/** Coloured dot for the state of a game server: busy, free or closed. */
export const StateMark = component({ w: 20, h: 20 })({
  m_state: state,
  dot: shape({ cover: true, fill: stateColour, line: c.white, round: true }),
});

const NewMark = component({ w: 48, h: 26 })({
  ground: shape({ cover: true, fill: [0xff7a5c, 0xd6261c], radius: 8 }),
  text: bright('新', { center: true, size: 18 }),
});

export const ServerInfo = component({ w: 440, h: 64, opaque: true })({
  ground: shape({ cover: true, fill: c.night, line: c.pale, radius: 32, alpha: 0.82 }),
  content: row({ x: 28, y: 0, h: 'full', align: 'center', gap: 12 })({
    m_status: StateMark(),
    m_txtName: bright('云起一区', { size: 26 }),
    m_isNew: NewMark(),
  }),
  m_txtStatus: bright('流畅', { right: 116, center: 'y', size: 22 }),
  change: bright('换区', { right: 50, center: 'y', size: 22, color: c.pale }),
  sign: icon(arrow, { right: 20, center: 'y', w: 22, h: 22, color: c.pale, rotation: -90 }),
});

export const ServerTabItem = WideTab;

export const ServerItem = button({ w: 356, h: 72, pressFactor: 1.04 })({
  ground: shape({ cover: true, fill: [c.paper, c.sand], line: c.rim, radius: 10 }),
  content: row({ x: 18, y: 0, h: 'full', align: 'center', gap: 12 })({
    m_txtNew: StateMark(),
    m_txtName: body('云起一区'),
    m_isNew: NewMark(),
  }),
  m_txtState: body('流畅', { right: 18, center: 'y', size: 20, color: c.soft }),
});

export const ServerList = component({ w: 580, h: 760 })({
  ground: PopupBg({ cover: true }),
  head: title('选择服务器', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 14, y: 7 }),
  m_listTab: list(ServerTabItem, { x: 24, y: 92, w: 160, bottom: 30, gap: 8, virtual: true }),
  m_listItem: list(ServerItem, { x: 194, y: 92, w: 360, bottom: 30, gap: 10, virtual: true }),
});

const link = textStyle({ size: 22, color: c.pale, edge: c.night, edgeWidth: 4, bold: true, underline: true });
const LinkButton = button({ h: 64, flow: 'row', align: 'center' })({ title: link('') });

export const ServerInfoBar = component({ w: 600, h: 64, flow: 'row', justify: 'center', align: 'center' })({
  m_checkBtn: CheckButton({ selected: true }),
  text: bright('我已阅读并同意', { size: 22 }),
  m_infoBtn: LinkButton('《用户协议》'),
  m_privacyBtn: LinkButton('《隐私协议》'),
});

export const StartCaption = component({ w: 240, h: 64 })({
  text: title('开始游戏', { center: true, size: 40 }),
});

const stamp = motion();
const StartButton = button({ w: 300, h: 92 })({
  m_stamp: stamp,
  face: shape({ cover: true, fill: [0xf5c65f, 0xc77f26], line: [c.pale, c.bronze], lineWidth: 4, cut: 18, shadow: 10 }),
  gloss: shape({ x: 20, right: 20, y: 8, h: 30, fill: c.white, radius: 10, alpha: 0.22 }),
  icon: loader({
    center: true,
    w: 240,
    h: 64,
    url: 'ui://server/StartCaption',
    alpha: stamp.keys([0, 0], [1.2, 0.1], [1.5, 1]),
    scale: stamp.keys([0, 2], [1.2, 2], [1.5, 1], [1.65, 1.2], [1.8, 1]),
  }),
});

/** Darkens everything below, including the area beside a notch, and blocks its taps. */
const Shade = component({ w: 640, h: 1136, opaque: true })({
  dark: shape({ x: 0, right: 0, y: -100, bottom: 0, fill: c.night, alpha: 0.6 }),
});

/** Text of a notice. It is the only row of a list, so that the player can scroll long notices. */
const NoticeText = component({ w: 510 })({
  m_txtText: body('', { x: 0, y: 0, w: 510, wrap: true, leading: 8 }),
});

const drift = motion({ auto: true, loop: true });
const cloud = loader({ w: 280, h: 130, url: 'resource/zhcn/p/server/cloud.png', touch: false });

const entry = motion();
export const Server = component({ w: 640, h: 1136 })({
  m_entry: entry,
  drift,
  m_loadBg: loader({ x: 0, y: 0, w: 640, h: 1280, crop: true }),
  near: group({ w: 280, h: 130, y: 300, x: drift.keys([0, 120], [40, 660], [40.01, -300], [70, 120]) })({ cloud }),
  far: group({ w: 280, h: 130, y: 215, alpha: 0.7, x: drift.keys([0, 420], [25, 660], [25.01, -300], [70, 420]) })({ cloud }),
  m_logo: loader({ center: 'x', y: 30, w: 600, h: 200, url: 'resource/logo.png' }),
  m_txtBg: shape({ x: 0, right: 0, bottom: 0, h: 110, fill: c.night, alpha: 0.55 }),
  m_info: ServerInfo({ center: 'x', bottom: 330, alpha: entry.keys([0, 0], [0.8, 0], [1.8, 1]) }),
  m_btnStart: StartButton({ center: 'x', bottom: 202 }),
  m_infoBar: ServerInfoBar({ center: 'x', bottom: 118, alpha: entry.keys([0, 0], [1, 0], [2, 1]) }),
  m_tips: bright('抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。\n适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。', {
    center: 'x',
    bottom: 28,
    size: 18,
    textAlign: 'center',
    alpha: entry.keys([0, 0], [1, 0], [2, 1]),
  }),
  m_bg2: Shade({ cover: true, show: false }),
  m_list: ServerList({ center: true, show: false }),
  m_notice: group({ cover: true, show: false })({
    shade: Shade({ cover: true }),
    frame: group({ center: true, w: 580, h: 760 })({
      ground: PopupBg({ cover: true }),
      m_noticeTitle: title('公告', { center: 'x', y: 12 }),
      m_noticeContent: list(NoticeText, { center: 'x', y: 92, w: 510, bottom: 30 }),
      m_noticeCloseBtn: CloseButton({ right: 14, y: 7 }),
    }),
  }),
});
