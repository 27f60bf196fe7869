// Package "redenvelope": red envelopes with diamonds, which players send to each other.
import lotus from '@iconify-icons/game-icons/lotus-flower';
import emblem from '@iconify-icons/game-icons/paper-lantern';
import { button, component, group, icon, list, loader, motion, type Paint, pages, row, shape } from '#engine/ui/layout';
import { disc, duskAbove, footTabs, glow, nobodyHere, sheet, ToLeft, ToRight } from '#layouts/kit';
import {
  AddButton,
  body,
  bright,
  CloseButton,
  c,
  field,
  GoldButton,
  g,
  heading,
  JadeButton,
  PanelTop,
  PopupBg,
  small,
  Tab,
  title,
} from '#layouts/lib';

const Paper = sheet(g.festive, emblem, c.gold);

const cover: Paint = [0xf2503c, 0xb81f1c];
const flap: Paint = [0xff8560, 0xd8352a];

/** A lantern on its cord, with a glow round it. */
const lantern = (place: { x?: number; right?: number; y: number }, word: string) =>
  group({ w: 116, h: 220, ...place })({
    light: glow({ x: -50, right: -50, y: 0, h: 200 }),
    cord: shape({ center: 'x', y: 0, w: 4, h: 44, fill: c.gold }),
    tassel: shape({ center: 'x', y: 146, w: 16, h: 66, fill: g.gold, radius: 6 }),
    paper: shape({ x: 0, right: 0, y: 46, h: 96, fill: [0xff7a4a, 0xc4241c], line: c.wine, lineWidth: 3, radius: 46 }),
    ribs: shape({ center: 'x', y: 46, w: 66, h: 96, line: c.gold, lineWidth: 2, radius: 33, alpha: 0.7 }),
    top: shape({ center: 'x', y: 36, w: 58, h: 16, fill: g.gold, line: c.wine, lineWidth: 2, radius: 5 }),
    foot: shape({ center: 'x', y: 136, w: 58, h: 16, fill: g.gold, line: c.wine, lineWidth: 2, radius: 5 }),
    word: title(word, { center: 'x', y: 68, size: 44 }),
  });

const ingot = (place: Parameters<typeof loader>[0]) => loader({ w: 36, h: 36, url: 'ui://libbasic/10101', ...place });

// ---- icon on the main screen
const swing = motion({ loop: true, auto: true });
const eventRows = pages('two', 'three', 'four');
export const RedEnvelopeIcon = component({ w: 640, h: 1136 })({
  m_eventRows: eventRows,
  m_btn: button({ w: 72, h: 84 })({
    swing,
    light: glow({ cover: -12 }),
    picture: loader({
      center: 'x',
      y: 4,
      w: 56,
      h: 56,
      pivot: [0.5, 0],
      rotation: swing.keys([0, -9], [0.7, 9], [1.4, -9]),
      url: 'resource/zhcn/i/redenvelope.png',
    }),
    word: bright('抢红包', { center: 'x', bottom: 0, size: 20, color: c.pale }),
  })({ right: 88, y: eventRows.pick(338, { three: 412, four: 486 }) }),
});

// ---- list of envelopes
const state = pages('open', 'closed');
export const RedEnvelopeItem = component({ w: 298, h: 330, pivot: [0.5, 0.5] })({
  m_c1: state,
  paper: shape({
    cover: true,
    fill: state.pick(cover, { closed: [0xa23a34, 0x6a1c22] }),
    line: state.pick(g.rim, { closed: c.rim }),
    lineWidth: 5,
    radius: 22,
    shadow: 14,
  }),
  flower: icon(lotus, { center: 'x', bottom: 6, w: 190, h: 190, color: c.pale, alpha: 0.14 }),
  flap: shape({
    x: 5,
    right: 5,
    y: 5,
    h: 124,
    fill: state.pick(flap, { closed: [0xb84c40, 0x86282a] }),
    line: state.pick(c.gold, { closed: c.rim }),
    lineWidth: 3,
    radius: 18,
  }),
  light: glow({ center: 'x', y: 46, w: 190, h: 170, show: state.is('open') }),
  seal: shape({
    center: 'x',
    y: 76,
    w: 108,
    h: 108,
    fill: state.pick(g.amber, { closed: c.sand }),
    line: c.pale,
    lineWidth: 5,
    round: true,
    shadow: 8,
  }),
  word: title('开', { center: 'x', y: 84, size: 62, show: state.is('open') }),
  m_txtStatus: heading('', { center: 'x', y: 113, size: 28 }),
  m_txtName0: bright('', { center: 'x', y: 22, size: 28, color: c.pale, show: state.is('open') }),
  m_txtName1: bright('', { center: 'x', y: 22, size: 28, show: state.is('closed') }),
  m_txtContent: bright('', { x: 18, right: 18, y: 210, h: 100, textAlign: 'center', size: 28, leading: 6, color: c.pale, wrap: true }),
});

const tab = pages('world', 'camp');
export const RedEnvelope = component({ w: 640, h: 1136 })({
  m_tab: tab,
  house: loader({ x: 0, y: -86, right: 0, h: 480, crop: true, url: 'resource/zhcn/p/chat/teahouse.jpg' }),
  above: duskAbove(110, 80),
  m_panelTop: PanelTop(),
  name: title('红包', { x: 90, y: 30 }),
  light: glow({ center: 'x', y: 70, w: 360, h: 300 }),
  envelope: group({ center: 'x', y: 112, w: 150, h: 192 })({
    paper: shape({ cover: true, fill: cover, line: g.rim, lineWidth: 4, radius: 16, shadow: 14 }),
    flap: shape({ x: 4, right: 4, y: 4, h: 66, fill: flap, line: c.gold, lineWidth: 2, radius: 13 }),
    seal: shape({ center: 'x', y: 34, w: 84, h: 84, fill: g.amber, line: c.pale, lineWidth: 4, round: true, shadow: 6 }),
    word: title('福', { center: 'x', y: 46, size: 50 }),
    flower: icon(lotus, { center: 'x', bottom: 4, w: 66, h: 66, color: c.pale, alpha: 0.5 }),
  }),
  sheet: Paper({ x: 0, right: 0, y: 316, bottom: 90 }),
  left: lantern({ x: 54, y: 690 }, '福'),
  right: lantern({ right: 54, y: 690 }, '喜'),
  m_list: list(RedEnvelopeItem, { x: 16, right: 16, y: 340, bottom: 236, flow: 'wrap', gap: 12, virtual: true }),
  m_txtEmpty: nobodyHere('暂无红包，发一个给大家吧', { center: 'x', y: 400 }),
  tips: row({ center: 'x', bottom: 184, h: 40, pad: [0, 20], align: 'center' })({
    pill: shape({ cover: true, fill: c.night, radius: 20, alpha: 0.85 }),
    m_txtTips: bright('', { markup: true }),
  }),
  buttons: row({ center: 'x', bottom: 112, gap: 24 })({
    m_btnRefresh: JadeButton('刷新', { w: 200 }),
    m_btnSend: GoldButton('发红包', { w: 240 }),
  }),
  tabs: footTabs({
    m_btn0: Tab('本服', { turns: tab.is('world'), w: 180 }),
    m_btn1: Tab('宗门', { turns: tab.is('camp'), w: 180 }),
  }),
});

// ---- popup of an opened envelope
export const RedEnvelopeOwn = component({ w: 480, h: 110 })({
  light: glow({ cover: -30 }),
  sum: row({ center: true, gap: 10, h: 100, align: 'center' })({
    ingot: ingot({ w: 64, h: 64 }),
    m_txtOwnMoney: title('', { size: 76, edgeWidth: 7 }),
  }),
});
export const RedEnvelopeMoneyItem = component({ w: 480, h: 50 })({
  line: shape({ x: 0, right: 0, bottom: 0, h: 1, fill: c.rim }),
  m_txtName: body('', { x: 10, center: 'y', size: 22, markup: true }),
  ingot: ingot({ right: 84, center: 'y', w: 30, h: 30 }),
  m_txtMoney: body('', { right: 10, center: 'y', w: 68, size: 24, bold: true }),
});
export const RedEnvelopeOpened = component({ w: 560, h: 800 })({
  ground: PopupBg({ cover: true }),
  paper: shape({ x: 10, right: 10, y: 10, h: 372, fill: g.red, line: c.gold, lineWidth: 2, radius: 20 }),
  plate: shape({ center: 'x', y: 34, w: 92, h: 92, ...disc, fill: g.jade }),
  m_head: loader({ center: 'x', y: 42, w: 76, h: 76 }),
  m_txtName: bright('', { center: 'x', y: 134, size: 26, color: c.pale }),
  m_txtDesc: bright('', { x: 30, right: 30, y: 172, h: 64, textAlign: 'center', size: 22, wrap: true }),
  m_gOwn: RedEnvelopeOwn({ center: 'x', y: 252 }),
  m_txtStatus: bright('', { center: 'x', y: 290, size: 26, color: c.pale }),
  m_btnClose: CloseButton({ right: 8, y: 8 }),
  m_txtProgress: body('', { x: 44, y: 398, size: 22, markup: true }),
  total: row({ right: 44, y: 394, h: 36, gap: 6, align: 'center' })({
    word: small('共', { size: 22 }),
    m_txtTotal: body('', { size: 24, bold: true }),
    ingot: ingot({ w: 32, h: 32 }),
  }),
  m_list: list(RedEnvelopeMoneyItem, { x: 40, right: 40, y: 440, bottom: 34, virtual: true }),
});

// ---- popup for sending an envelope
const kind = pages('world', 'camp');
const choice = { x: 200, w: 300, h: 72 } as const;
const well = { cover: true, fill: c.white, line: c.bronze, lineWidth: 2, radius: 16 } as const;
export const RedEnvelopeSend = component({ w: 560, h: 690 })({
  m_c1: kind,
  ground: PopupBg({ cover: true }),
  name: title('发红包', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 8 }),
  kinds: row({ center: 'x', y: 96, gap: 12 })({
    world: Tab('本服', { turns: kind.is('world'), w: 180 }),
    camp: Tab('宗门', { turns: kind.is('camp'), w: 180 }),
  }),
  costWord: heading('红包金额', { x: 50, y: 200 }),
  cost: group({ ...choice, y: 180 })({
    well: shape(well),
    m_btnCost0: ToLeft({ x: 4, center: 'y' }),
    sum: row({ center: true, gap: 6, h: 40, align: 'center' })({
      ingot: ingot({}),
      m_txtCost: body('', { size: 30, bold: true }),
    }),
    m_btnCost1: ToRight({ right: 4, center: 'y' }),
  }),
  numWord: heading('红包个数', { x: 50, y: 290 }),
  num: group({ ...choice, y: 270 })({
    well: shape(well),
    m_btnNum0: ToLeft({ x: 4, center: 'y' }),
    m_txtNum: body('', { center: true, size: 30, bold: true }),
    m_btnNum1: ToRight({ right: 4, center: 'y' }),
  }),
  descWord: heading('祝福语', { x: 50, y: 364 }),
  desc: group({ x: 50, right: 50, y: 402, h: 72 })({
    well: shape(well),
    m_txtDesc: field('写句祝福……', { x: 16, right: 16, center: 'y', h: 44 }),
  }),
  own: row({ x: 50, y: 492, h: 64, gap: 8, align: 'center' })({
    word: small('拥有', { size: 22 }),
    ingot: ingot({}),
    m_txtOwn: body('', { size: 24, bold: true }),
    m_btnPay: AddButton(),
  }),
  m_txtSendCount: small('', { right: 50, y: 510, size: 22, markup: true }),
  m_btnSend: GoldButton('塞钱进红包', { center: 'x', bottom: 36, w: 280 }),
});
