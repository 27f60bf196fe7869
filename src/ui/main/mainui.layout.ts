// Package "mainui": the main screen. Five screens as large as the page lie on top of each other; the fight is visible
// between their parts.
import swords from '@iconify-icons/game-icons/crossed-swords';
import horn from '@iconify-icons/game-icons/megaphone';
import padlock from '@iconify-icons/game-icons/padlock';
import arrow from '@iconify-icons/game-icons/plain-arrow';
import sound from '@iconify-icons/game-icons/speaker';
import silence from '@iconify-icons/game-icons/speaker-off';
import {
  bar,
  button,
  type Children,
  component,
  group,
  holder,
  icon,
  loader,
  motion,
  type Paint,
  pages,
  row,
  shape,
} from '#engine/ui/layout';
import { disc, duskAbove, Glass, glow, shade, sparks, ToRight } from '#layouts/kit';
import { body, bright, CloseButton, c, g, number, power, Rays, title } from '#layouts/lib';

export * from '#layouts/parts/emoticons';
export * from '#layouts/parts/menuIcons';

const stage = { w: 640, h: 1136 } as const;
/** Height of the bottom bar. The positions of the parts above it are measured from its upper edge. */
const BAR = 116;

// ---- buttons of the bars; `m_tt` shows one of the menu icons
export const ActivityBtn = button({ w: 72, h: 76 })({
  m_tt: loader({ cover: true }),
  m_txtbg: shape({ x: -1, right: -1, bottom: -4, h: 24, fill: g.red, line: c.pale, lineWidth: 1, radius: 12, show: false }),
  m_txt_time: bright('', { x: 1, right: 1, bottom: -5, size: 18, textAlign: 'center', show: false }),
});
export const QuitBtn = button({ w: 80, h: 84 })({ m_bg: loader({ cover: true }), m_tt: loader({ cover: true }) });
export const CenterBtn = button({ w: 100, h: 104 })({ m_tt: loader({ x: 3, y: 2, w: 94, h: 98 }) });
const menuButton = (place: object, url = '') => button({ w: 72, h: 76 })({ icon: loader({ cover: true, url }) })(place);
/** A red envelope that falls across the page. */
export const hongbaoIcon = component({ w: 52, h: 66 })({
  paper: shape({ cover: 1, fill: g.red, line: c.gold, lineWidth: 2, radius: 8 }),
  flap: shape({ x: 3, right: 3, y: 3, h: 22, fill: [0xf07a56, c.red], radius: 6 }),
  seal: shape({ center: 'x', y: 16, w: 20, h: 20, fill: g.gold, line: c.pale, lineWidth: 2, round: true }),
});
/** Dark glass behind the icons of the menu, stretched to the space that they need. */
export const drawer = component({ w: 300, h: 64 })({
  pane: shape({ cover: true, fill: g.night, radius: 20, alpha: 0.88, shadow: 10 }),
  rim: shape({ cover: true, line: g.rim, lineWidth: 3, radius: 20 }),
});

// ---- the hero's panel
const purse = <const K extends Children>(parts: K) =>
  group({ w: 137, h: 40 })({
    pill: shape({ cover: true, fill: [c.night, c.dusk], line: [c.gold, c.bronze], radius: 20, alpha: 0.9 }),
    ...parts,
  });
const money = (item: string) => loader({ x: -6, y: -3, w: 46, h: 46, url: `ui://libbasic/${item}` });
const AddButton = button({ w: 64, h: 64 })({
  face: shape({ center: true, w: 34, h: 34, fill: g.leaf, line: c.white, lineWidth: 2, round: true }),
  a: shape({ w: 18, h: 5, center: true, fill: c.white, radius: 2 }),
  b: shape({ w: 5, h: 18, center: true, fill: c.white, radius: 2 }),
});
const VipButton = button({ w: 84, h: 64 })({
  plate: shape({ x: 0, right: 0, center: 'y', h: 34, fill: g.amber, line: [c.white, c.bronze], radius: 17, shadow: 5 }),
  crown: loader({ x: -4, y: 10, w: 38, h: 38, url: 'resource/zhcn/p/main/vip.png' }),
  title: bright('0', { x: 28, right: 20, center: 'y', size: 24, textAlign: 'center', edge: c.umber, edgeWidth: 5 }),
});
const heard = pages('up', 'on');
const SoundButton = button({ w: 64, h: 64, mode: 'check' })({
  heard,
  plate: shape({ center: true, w: 42, h: 42, ...disc }),
  on: icon(sound, { center: true, w: 26, h: 26, color: c.pale, show: heard.is('on') }),
  off: icon(silence, { center: true, w: 26, h: 26, color: c.rim, show: heard.is('up') }),
});
export const MiniHero = component(stage)({
  above: duskAbove(240, 60),
  plate: Glass({ x: 54, y: 12, w: 268, h: 92 }),
  rim: shape({ x: 6, y: 4, w: 108, h: 108, fill: g.rim, round: true, shadow: 10 }),
  m_head: loader({ x: 11, y: 9, w: 98, h: 98 }),
  m_frame: loader({ x: -4, y: -6, w: 128, h: 128 }),
  m_txt_Level: bright('0转1级', { x: 122, y: 20, w: 110, size: 20, color: c.pale }),
  m_btn_vip: VipButton({ x: 232, y: -2 }),
  m_zdl: holder({ x: 84, y: 26, w: 220, h: 90 }),
  m_txt_zdl: power('0', { x: 120, y: 48 }),
  income: row({ x: 14, y: 114, h: 28, gap: 6, pad: [0, 12] })({
    pill: shape({ cover: true, fill: c.night, radius: 14, alpha: 0.6 }),
    m_txt_preExp: bright('', { size: 18, color: c.pale }),
    coin: loader({ w: 24, h: 24, url: 'ui://libbasic/10201' }),
    m_txt_hcoin: bright('', { size: 18 }),
    exp: loader({ w: 24, h: 24, url: 'ui://libbasic/10301' }),
    m_txt_hexp: bright('', { size: 18 }),
  }),
  // The top-up button stays away from the right corner, where windows have their close button.
  money: row({ x: 328, y: 14, gap: 30 })({
    diamond: purse({
      m_diamond: money('10101'),
      m_txt_diamond: bright('0', { x: 40, right: 32, center: 'y', size: 22, textAlign: 'center' }),
      m_btn_add2: AddButton({ right: -22, y: -12 }),
    }),
    coin: purse({ m_coin: money('10201'), m_txt_coin: bright('0', { x: 40, right: 10, center: 'y', size: 22, textAlign: 'center' }) }),
  }),
  m_btn_sound: SoundButton({ x: 268, y: 44 }),
});

// ---- icons of events
export const Activity = component(stage)({
  m_group: group({ x: 0, y: 152, right: 0, h: 152 })({
    m_btn_hide: ToRight({ right: -6, y: 4 }),
    m_btn_show: menuButton({ right: 8, y: -80, show: false }, 'ui://mainui/m_events'),
    m_list: holder({ x: 8, y: 0, w: 584, h: 150 }),
  }),
});

// ---- main task
const points = (rotation: number, place: object) => icon(arrow, { w: 34, h: 34, color: c.gold, edge: c.night, rotation, ...place });
/** A hint with four arrows, one for each direction. Code hides the arrows that are not needed. */
export const ArrowCon = component({ h: 110, flow: 'row', pad: [0, 56] })({
  m_plate: Glass({ x: 36, right: 36, center: 'y', h: 56 }),
  m_txt_des: bright('', { size: 24, color: c.pale }),
  m_up: points(180, { center: 'x', y: -6 }),
  m_down: points(0, { center: 'x', bottom: -6 }),
  m_left: points(90, { x: 0, center: 'y' }),
  m_right: points(270, { right: 0, center: 'y' }),
});
const reward = (item: string) =>
  component({ h: 36, flow: 'row', gap: 4, opaque: true })({
    icon: loader({ w: 36, h: 36, url: `ui://libbasic/${item}` }),
    m_txt_value: body('', { size: 24, color: c.bronze, bold: true }),
  });
export const taskCoins = reward('10201');
export const taskExperience = reward('10301');
/** Background of the main task, the only bright paper on the main screen. */
export const taskGround = component({ w: 506, h: 84 })({
  light: glow({ cover: -18 }),
  rim: shape({ cover: true, fill: g.rim, radius: 20, shadow: 12 }),
  paper: shape({ cover: 4, fill: g.ready, radius: 17 }),
});
export const TaskCon = component({ w: 506, h: 84, opaque: true })({
  m_bg: loader({ cover: true, url: 'ui://mainui/taskGround' }),
  m_txt_name: body('', { x: 20, y: 9, size: 18, color: c.bronze, bold: true }),
  m_txt_task: body('', { x: 20, y: 35, w: 372, size: 28, bold: true, markup: true }),
  m_moneyContainer: holder({ x: 214, y: 6, w: 230, h: 36, scale: 0.75 }),
});
const Go = button({ w: 104, h: 84 })({
  plate: shape({ center: true, w: 92, h: 62, fill: g.fire, line: [c.white, c.bronze], lineWidth: 4, radius: 31, shadow: 8 }),
  title: bright('前往', { center: true, size: 28, edge: c.umber, edgeWidth: 6 }),
});
/** Label with the channel of a message. */
const channel = (name: string, fill: Paint) =>
  component({ w: 44, h: 24 })({
    plate: shape({ cover: true, fill, radius: 6 }),
    name: bright(name, { center: true, size: 18, edgeWidth: 2 }),
  });
export const channel1 = channel('跨服', g.amber);
export const channel2 = channel('本服', g.jade);
export const channel3 = channel('宗门', g.plate);
export const channel4 = channel('系统', g.red);
export const MainTask = component(stage)({
  m_chat: group({ x: 6, bottom: BAR + 6, w: 506, h: 54 })({
    pane: shape({ cover: true, fill: c.night, radius: 14, alpha: 0.5 }),
    m_btn_schat: button({ w: 64, h: 64 })({ icon: loader({ center: true, w: 50, h: 50, url: 'resource/zhcn/p/main/chat.png' }) })({
      x: 0,
      y: -6,
    }),
    m_channelIcon1: loader({ x: 64, y: 4, w: 42, h: 22 }),
    m_channelIcon2: loader({ x: 64, y: 28, w: 42, h: 22 }),
    m_txtContent: bright('', { x: 112, y: 1, right: 10, size: 18, edgeWidth: 3, bold: false, leading: 2, wrap: true, markup: true }),
    m_txtContent1: bright('', {
      x: 112,
      y: 1,
      right: 10,
      size: 18,
      edgeWidth: 3,
      bold: false,
      leading: 2,
      wrap: true,
      markup: true,
      show: false,
    }),
  }),
  // The main task is placed above the chat and not below it, because players tap it more often than anything else.
  m_task: group({ x: 6, bottom: BAR + 66, w: 506, h: 84 })({ m_taskcon: TaskCon(), m_btn_task: Go({ right: 4, y: 0 }) }),
  m_call: component({ w: 200, h: 92 })({ m_arrowCon: ArrowCon({ center: 'x', y: -10 }) })({ x: 350, bottom: BAR + 150, show: false }),
});

// ---- bottom bar
export const barGround = component({ w: 640, h: BAR })({
  rim: shape({ x: -6, right: -6, y: 0, bottom: -20, fill: g.rim, radius: 22, shadow: 16 }),
  wood: shape({ x: -6, right: -6, y: 4, bottom: -20, fill: g.plate, radius: 19 }),
});
export const heji = component({ w: 110, h: 110 })({ picture: loader({ cover: 18, url: 'resource/zhcn/p/main/joint.png' }) });
/** Cover of the joint skill's button until the hero has a companion. */
export const hejiOff = component({ w: 110, h: 110 })({
  plate: shape({ cover: 0, fill: g.slate, line: [0xb8c0cc, 0x4a5264], lineWidth: 3, round: true }),
  hollow: shape({ cover: 11, fill: [0x2c3444, 0x4a5264], round: true }),
  picture: loader({ cover: 20, url: 'resource/zhcn/p/main/joint.png', alpha: 0.28 }),
  lock: icon(padlock, { center: 'x', y: 28, w: 40, h: 40, color: 0xe4e8f0, edge: c.ink }),
});
/** Button of the joint skill. The ring's centre is (55, 55), its radius 44; code cuts `m_skillBar` to a sector. */
export const HejiBtn = button({ w: 110, h: 110 })({
  light: glow({ cover: -26 }),
  plate: shape({ cover: 0, fill: g.red, line: g.rim, lineWidth: 3, round: true, shadow: 10 }),
  groove: shape({ cover: 6, line: c.ink, lineWidth: 10, round: true }),
  m_skillBar: bar({ w: 110, h: 110 })({ bar: shape({ cover: 6, line: g.fire, lineWidth: 10, round: true }) })(),
  m_skillBarMask: shape({ cover: 16, line: c.night, lineWidth: 2, round: true, alpha: 0.5 }),
  picture: loader({ cover: true, url: 'ui://mainui/heji' }),
  m_grayIcon: loader({ cover: true, url: 'ui://mainui/hejiOff', show: false }),
  title: bright('合击', { center: 'x', bottom: -4, size: 26, color: c.pale, edge: c.wine, edgeWidth: 6 }),
});
/**
 * Hint that tells the player to use the joint skill, beside its button. Code places the origin at the bottom bar's
 * upper edge.
 */
export const SkillTip = component({ w: 300, h: 110 })({ m_arrowCon: ArrowCon({ right: 0, y: -101 }) });
/** Speech bubble on the bag's button. It is no wider than the button, because the chat and the main task are above. */
const Bubble = component({ w: 104, h: 40 })({
  touch: component({ h: 56, opaque: true })({})({ x: 0, right: 0, y: 0 }),
  tail: shape({ center: 'x', y: 19, w: 16, h: 16, fill: c.bronze, rotation: 45 }),
  plate: shape({ x: 0, right: 0, y: 0, h: 30, fill: g.gold, line: c.white, radius: 13, shadow: 6 }),
  text: bright('一键熔炼', { center: 'x', y: 2, size: 20, edge: c.umber, edgeWidth: 4 }),
});
export const Center = component(stage)({
  // Parts that are hidden in the opening scene.
  m_btnList: group({ cover: true })({
    m_bg: loader({ x: 0, right: 0, bottom: 0, h: BAR, url: 'ui://mainui/barGround' }),
    m_list: holder({ x: 10, bottom: 4, w: 520, h: 104 }),
    m_btn_clan: button({ w: 100, h: 104 })({ icon: loader({ x: 3, y: 2, w: 94, h: 98, url: 'ui://mainui/m_pet' }) })({
      x: 530,
      bottom: 4,
    }),
    m_expBar: bar({ w: 600, h: 10 })({
      groove: shape({ cover: true, fill: c.night, radius: 5 }),
      bar: shape({ cover: 2, fill: g.leaf, radius: 3 }),
    })({ x: 20, right: 20, bottom: BAR - 7, h: 10 }),
  }),
  m_btn_skill: HejiBtn({ right: 10, bottom: BAR + 14 }),
  m_yijianronglian: Bubble({ center: 'x', bottom: BAR - 10, show: false }),
  m_skillTip: SkillTip({ x: 280, bottom: BAR + 14, show: false }),
});

// ---- buttons around the fight
export const ActivityPanel = button({ w: 92, h: 90 })({
  light: glow({ cover: -8 }),
  m_icon: loader({ center: 'x', y: 0, w: 68, h: 68 }),
  pill: shape({ x: -4, right: -4, bottom: 0, h: 28, fill: g.red, line: c.pale, radius: 14 }),
  m_txt_name: bright('', { x: -4, right: -4, bottom: 1, size: 18, textAlign: 'center' }),
});
/**
 * Hint that a boss is available, below the bosses' button at the edge of the page, where it covers neither names nor
 * the fight.
 */
export const bossTips = component({ w: 200, h: 58 })({
  pill: row({ right: 0, bottom: 0, h: 40, pad: [0, 14] })({
    plate: shape({ cover: true, fill: g.red, line: [c.pale, c.gold], radius: 14, shadow: 6 }),
    m_rebirth: row({ align: 'end' })({
      m_txtBossLevel: bright('1', { size: 22, color: c.pale }),
      unit: bright('转', { size: 20 }),
    }),
    what: bright('首领来了', { size: 20 }),
  }),
  tip: icon(arrow, { right: 28, y: 0, w: 24, h: 24, color: c.gold, edge: c.night, rotation: 180 }),
});
/** Small banner beside the button of the first top-up, where it covers nothing of the fight. */
export const FirstChange = component({ w: 200, h: 104 })({
  m_load: loader({ cover: true }),
  name: title('首充', { x: 16, y: 14, size: 30 }),
  more: title('豪礼', { x: 16, y: 52, size: 30 }),
  m_btn_close: CloseButton({ right: -18, y: -20, scale: 0.7 }),
});
const announcement = pages('card', 'sign');
const goalState = pages('ahead', 'ready');
const beckon = motion({ loop: true, auto: true });
/**
 * Announcement of the next feature, as large as the light that runs around it. After a moment only its icon is left,
 * below the other buttons at the edge.
 */
export const preview = component({ w: 168, h: 168, pivot: [0.76, 0.75] })({
  m_size: announcement,
  m_state: goalState,
  beckon,
  gold: group({ cover: true, show: goalState.is('ready') })({
    light: shape({
      x: announcement.pick(-30, { sign: 18 }),
      y: announcement.pick(-30, { sign: 6 }),
      w: announcement.pick(228, { sign: 200 }),
      h: announcement.pick(228, { sign: 200 }),
      fill: { color: 0xffc21a, from: 'center' },
      alpha: beckon.keys([0, 0.6], [0.6, 1], [1.2, 0.6]),
      touch: false,
    }),
  }),
  disc: shape({
    x: 74,
    y: 62,
    w: 88,
    h: 88,
    fill: goalState.pick(g.plate, { ready: g.fire }),
    line: goalState.pick(g.rim, { ready: c.white }),
    lineWidth: 4,
    round: true,
    shadow: 6,
    show: announcement.is('sign'),
  }),
  card: shape({ cover: 4, fill: c.night, radius: 18, alpha: 0.7, show: announcement.is('card') }),
  m_bg: loader({
    x: announcement.pick(0, { sign: 58 }),
    y: announcement.pick(0, { sign: 72 }),
    w: 168,
    h: 168,
    pivot: [0, 0],
    scale: announcement.pick(1, { sign: 0.72 }),
    url: 'ui://mainui/previewGround',
  }),
  m_txt_name: bright('', {
    x: announcement.pick(6, { sign: 76 }),
    y: announcement.pick(86, { sign: 142 }),
    w: announcement.pick(156, { sign: 84 }),
    textAlign: 'center',
    size: announcement.pick(20, { sign: 18 }),
    color: announcement.pick(c.pale, { sign: c.white }),
  }),
  m_txt_desc: bright('', { center: 'x', y: 110, w: 156, wrap: true, textAlign: 'center', size: 18, show: announcement.is('card') }),
  m_bar: bar({ w: 110, h: 8 })({ bar: shape({ cover: true, fill: c.gold, radius: 4 }) })({ center: 'x', bottom: 0, show: false }),
  ready: component({ w: 78, h: 28 })({
    plate: shape({ cover: true, fill: g.red, line: c.pale, radius: 14 }),
    word: bright('可突破', { center: true, size: 18 }),
  })({ x: announcement.pick(45, { sign: 80 }), y: announcement.pick(-14, { sign: 30 }), show: goalState.is('ready') }),
  m_btn_btn: button({ w: 168, h: 168 })({})({
    x: announcement.pick(0, { sign: 84 }),
    y: announcement.pick(0, { sign: 66 }),
    right: 0,
    bottom: 0,
  }),
});
/** Background for the announcement of the next feature. Code adds a figure of this feature in front of the light. */
export const previewGround = component({ w: 168, h: 168 })({
  light: glow({ center: 'x', y: -10, w: 124, h: 116 }),
  plate: shape({
    center: 'x',
    y: 6,
    w: 84,
    h: 84,
    fill: g.plate,
    line: g.rim,
    lineWidth: 3,
    round: true,
    alpha: 0.75,
  }),
});
const place = pages('field', 'stage', 'elsewhere');
/** Stage button. In the fight for a stage only its switch is visible, in other fights nothing. */
export const CustomInfo = component({ w: 262, h: 80 })({
  m_place: place,
  next: group({ cover: true, show: place.is('field') })({
    plate: Glass({ x: 36, y: 8, right: 0, bottom: 8 }),
    m_click: component({ w: 184, h: 80, opaque: true })({
      disc: shape({ x: 3, y: 6, w: 74, h: 74, fill: g.gold, line: [c.white, c.bronze], lineWidth: 4, round: true, shadow: 6 }),
    })(),
    m_icon: icon(swords, { x: 15, y: 18, w: 50, h: 50, color: c.white, edge: c.umber, touch: false }),
    m_title: bright('', { x: 88, y: 14, w: 96, size: 24, color: c.pale }),
    m_bar: bar({ w: 92, h: 14 })({
      groove: shape({ cover: true, fill: c.night, line: c.bronze, radius: 7 }),
      bar: shape({ cover: 3, fill: g.fire, radius: 4 }),
    })({ x: 88, y: 48, touch: false }),
  }),
  switch: group({ x: place.pick(188, { stage: 0 }), y: 8, w: 74, h: 64, show: place.is('field', 'stage') })({
    m_btn_auto: button({ w: 74, h: 64 })({
      plate: shape({ x: 2, right: 4, center: 'y', h: 44, fill: g.jade, line: c.white, radius: 22, shadow: 4 }),
      start: icon(arrow, { x: 8, center: 'y', w: 18, h: 18, color: c.white, edge: c.pine, rotation: 270 }),
      title: bright('自动', { x: 26, center: 'y', size: 20, edge: c.pine }),
    })(),
    m_autoTip: component({ w: 74, h: 64, opaque: true })({
      light: glow({ cover: -12 }),
      plate: shape({ x: 2, right: 4, center: 'y', h: 44, fill: g.gold, line: c.white, radius: 22 }),
      title: bright('自动中', { center: true, size: 19, edge: c.umber }),
    })({ show: false }),
  }),
});

/** Vertical position of the menu, in the second row of event icons, which has only a few at the left edge. */
const MENU = 238;
/** Distance of the stage button from the bottom of the page. The buttons above it follow every 80 pixels. */
const BASE = BAR + 158;
const left = (step: number) => ({ x: 8, bottom: BASE + 80 * step });
const eventRows = pages('two', 'three', 'four');
/** Vertical position of the menu or of a part below it. More event icons than fit beside the menu move it down. */
const belowEvents = (y: number) => eventRows.pick(y, { three: y + 74, four: y + 148 });
export const QuitViewBtn = component(stage)({
  below: shade({ x: 0, right: 0, bottom: BAR - 10, h: 230, alpha: 0.8 }),
  m_eventRows: eventRows,
  // Further to the right below more rows of events, where the left column would cover it.
  m_activityIcon: ActivityPanel({ x: eventRows.pick(10, { three: 96, four: 96 }), y: belowEvents(320) }),
  // Declared before the menu, which covers it.
  m_bossTips: bossTips({ right: 4, y: belowEvents(513), show: false }),
  // Parts that are hidden in fights.
  m_quitGroup: group({ cover: true })({
    // Placed higher than the hint that points at the main task, so that the two don't overlap.
    m_preView: preview({ right: 2, bottom: BASE + 96 }),
    m_btn_charge: menuButton(left(3), 'ui://mainui/m_firstcharge'),
    // Declared after `m_btn_charge`, to cover the ring of light around that button.
    m_btn_timeLimitBag: menuButton(left(4), 'ui://mainui/m_timelimitbag'),
    m_btn_other: menuButton(left(2), 'ui://mainui/m_everycharge'),
    m_firstcharge: FirstChange({ x: 84, bottom: BASE + 240, show: false }),
    // Menu: icons in a drawer beside its button.
    m_mailbg: loader({ right: 86, y: belowEvents(MENU - 8), w: 341, h: 98, url: 'ui://mainui/drawer' }),
    m_bottorContainer: holder({ right: 92, y: belowEvents(MENU), w: 72, h: 76 }),
    m_vavezContainer: holder({ right: 92, y: belowEvents(MENU), w: 72, h: 76 }),
    m_btn_more: menuButton({ right: 92, y: belowEvents(MENU), show: false }, 'ui://mainui/m_more'),
    m_btn_down: ToRight({ right: 44, y: belowEvents(MENU), show: false }),
    m_btn_up: menuButton({ right: 8, y: belowEvents(MENU), show: false }, 'ui://mainui/m_more'),
    m_btn_second: menuButton(left(1), 'ui://mainui/m_vitality'),
  }),
  m_btn_custom: CustomInfo({ x: 6, bottom: BASE }),
  m_activityContainer: holder({ right: 4, y: belowEvents(426), w: 80, h: 84 }),
  // Hint that the reward of a goal can be claimed. Its top left corner is above the goals' button, so that the text
  // appears beside this button and does not cover the next one.
  m_targetTip: component({ w: 212, h: 160 })({
    m_plate: Glass({ x: 68, y: 96, w: 144, h: 56 }),
    text: bright('目标可领取', { x: 85, y: 112, size: 22, color: c.pale }),
  })({ x: 88, bottom: BASE + 90, show: false }),
});

/** Arrow beside a button that the player should tap. */
export const Guide = component({ h: 110, flow: 'row' })({ m_arrowCon: ArrowCon() });
/** Icon that invites the hero to an encounter, below the menu. */
export const AdventureTips = component(stage)({
  m_eventRows: eventRows,
  m_hint: component({ w: 76, h: 84, opaque: true })({
    light: glow({ cover: -12 }),
    picture: loader({ x: 6, y: 0, w: 64, h: 64, url: 'resource/zhcn/p/main/adventure.png' }),
    m_gantanhao: component({ w: 32, h: 48 })({ sign: title('!', { center: true, size: 44 }) })({ right: -2, y: 4 }),
    word: bright('奇遇', { center: 'x', bottom: 0, size: 20, color: c.pale }),
  })({ right: 6, y: belowEvents(338) }),
});
const dawn = motion({ loop: true, auto: true });
const rising = motion({ loop: true, auto: true });
/** Animation of a chapter's name, which appears large and shrinks to its size. */
const settle = motion({ auto: true, ease: 'out' });
const appear = motion({ auto: true, ease: 'out' });
/**
 * Page of the story, which blocks all touches: a dim landscape in a thin golden frame on black. It is darker at the top,
 * where the text is, and at the bottom.
 */
export const storyPage = component({ w: 640, h: 1136, opaque: true })({
  appear,
  night: loader({ cover: true, url: 'ui://libbasic/blackcurtain' }),
  m_place: loader({ cover: true, crop: true, alpha: appear.keys([0, 0], [1.2, 0.68]) }),
  above: shape({ x: 0, right: 0, y: -60, h: 720, fill: { color: c.shade, from: 'top' } }),
  below: shade({ x: 0, right: 0, bottom: 0, h: 560 }),
  frame: shape({ cover: 18, line: [c.gold, c.bronze], lineWidth: 2, radius: 20, alpha: 0.7 }),
});
/** Name of a new chapter, with light behind it. */
export const chapterTransition = component({ w: 640, h: 420 })({
  dawn,
  rising,
  settle,
  rays: Rays({ center: 'x', y: -150, scale: 1.5, alpha: 0.85, rotation: dawn.keys([0, 0], [40, 360]) }),
  sun: glow({ center: 'x', y: -60, w: 620, h: 520, alpha: 0.75 }),
  band: group({ x: 0, right: 0, y: 66, h: 188 })({
    dark: shape({ cover: true, fill: g.wine, alpha: 0.94 }),
    top: shape({ x: 0, right: 0, y: 0, h: 5, fill: [c.pale, c.bronze] }),
    foot: shape({ x: 0, right: 0, bottom: 0, h: 5, fill: [c.gold, c.bronze] }),
    light: glow({ center: 'x', y: -40, w: 640, h: 270, alpha: 0.5 }),
  }),
  m_bg: loader({ x: 0, right: 0, y: 50, h: 220 }),
  m_chapter: loader({ center: 'x', y: 78, w: 230, h: 60 }),
  m_title: loader({ center: 'x', y: 138, w: 620, h: 111, pivot: [0.5, 0.5], scale: settle.keys([0, 1.5], [0.9, 1]) }),
  air: sparks(rising, 22, 2, { x: 10, y: -60, w: 600, h: 440 }),
});

/**
 * Countdown to the start of a stage, just below the middle of the page. The middle is left free for messages about new
 * items, and the space above for combat power and hints.
 */
export const EnterCustom = component(stage)({
  middle: group({ center: true, w: 360, h: 380 })({
    count: group({ x: 0, right: 0, bottom: 0, h: 150 })({
      dusk: shape({ cover: -30, fill: { color: c.night, from: 'center' }, alpha: 0.8, touch: false }),
      word: title('挑战倒计时', { center: 'x', y: 0 }),
      m_txt_txt: title('', { center: 'x', y: 38, size: 100, edgeWidth: 8 }),
    }),
  }),
});

// ---- messages above the fight
/** Text that runs from right to left. */
export const LabaBar = component({ w: 296, h: 40 })({
  m_txtNotice: bright('', { x: 0, center: 'y', size: 22, markup: true }),
});
/** The numbers are the rows of event icons on a field. */
const noticePlace = pages('fight', 'two', 'three', 'four');
/** Announcements of the server. They disappear by themselves, and taps pass through them. */
export const Laba = component(stage)({
  m_place: noticePlace,
  strip: group({ x: 108, y: noticePlace.pick(232, { two: 342, three: 416, four: 490 }), w: 366, h: 44 })({
    ground: shape({ cover: true, fill: c.night, line: c.bronze, radius: 22, alpha: 0.85 }),
    sign: icon(horn, { x: 12, y: 6, w: 32, h: 32, color: c.gold }),
    m_laba: LabaBar({ x: 52, y: 2 }),
  }),
  m_btnClose: CloseButton({ show: false }),
});

/**
 * Banner about a gain in combat power, between the hero's panel and the boss's bar. Digits roll beside the label: code
 * positions them relative to `m_zdlBg` and takes the font from the hidden text.
 */
export const zdlUp = component(stage)({
  light: glow({ center: 'x', y: 84, w: 600, h: 144 }),
  band: shape({ center: 'x', y: 122, w: 460, h: 68, fill: g.wine, line: g.rim, lineWidth: 3, radius: 34, shadow: 10 }),
  line: group({ center: 'x', y: 138, w: 400, h: 36 })({ word: power('z', { x: 0, y: 0 }) }),
  m_zdlBg: holder({ center: 'x', y: 146, w: 116, h: 1 }),
  m_txtZdl: number('', { x: 196, y: 130, show: false }),
  m_txtAddzdl: power(''),
});

/** Title that the hero wears for a limited time, with the time that is left. */
export const SpecialTitle = component({ w: 200, h: 34 })({
  ground: shape({ cover: true, fill: [c.gold, c.bronze], line: c.pale, radius: 17, alpha: 0.85 }),
  texts: row({ center: true, gap: 8 })({
    m_txt_alltime: bright('', { size: 20 }),
    m_txt_time: bright('00:00:00', { size: 18 }),
  }),
});
