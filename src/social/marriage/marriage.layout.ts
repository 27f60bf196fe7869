// Package "marriage": wall of wishes, house, tasks and dungeon of couples
import hearts from '@iconify-icons/game-icons/hearts';
import present from '@iconify-icons/game-icons/present';
import hourglass from '@iconify-icons/game-icons/sands-of-time';
import {
  bar,
  button,
  component,
  group,
  holder,
  icon,
  list,
  loader,
  motion,
  numbered,
  type Paint,
  pages,
  row,
  shape,
  textStyle,
} from '#engine/ui/layout';
import { disc, duskAbove, ownPower, SideButton, shade, sheet, ToLeft, ToRight } from '#layouts/kit';
import {
  AddButton,
  body,
  bright,
  Card,
  CloseButton,
  c,
  field,
  GoldButton,
  g,
  heading,
  JadeButton,
  PanelTop,
  PopupBg,
  RedButton,
  RedDot,
  Slot,
  small,
  Tab,
  title,
} from '#layouts/lib';

const Paper = sheet(g.rose, hearts);

const PICTURES = 'resource/zhcn/p/marriage/';
const tab = pages('wall', 'couple');

/** A lantern on the wall with the name and the wish of a player. */
export const MarriageWallItem = component({ w: 304, h: 212 })({
  lantern: loader({ cover: true, url: `${PICTURES}lantern.png` }),
  ring: shape({ x: 24, y: 44, w: 66, h: 66, ...disc, fill: g.jade }),
  m_head: loader({ x: 29, y: 49, w: 56, h: 56 }),
  m_txtName: heading('', { x: 100, y: 42, w: 176, size: 23 }),
  m_txtContext: body('', { x: 100, y: 70, w: 182, size: 18, leading: 0, wrap: true }),
  price: row({ x: 30, bottom: 24, h: 40, gap: 2, align: 'center' })({
    m_moneyIcon: loader({ w: 34, h: 34, url: 'ui://libbasic/10101' }),
    m_txtPrice: body('', { size: 22, bold: true }),
  }),
  m_btnPropose: RedButton('求婚', { right: 26, bottom: 10, w: 140 }),
});

/** Scroll behind a name that is written from top to bottom. The screen fits its height to the text. */
export const NameScroll = component({ w: 64, h: 150 })({
  cloth: shape({ x: 0, right: 0, y: -12, bottom: -16, fill: g.wine, line: g.rim, lineWidth: 3, radius: 10, shadow: 8 }),
  top: shape({ x: -7, right: -7, y: -18, h: 12, fill: g.gold, radius: 6 }),
  foot: shape({ x: -7, right: -7, bottom: -22, h: 12, fill: g.gold, radius: 6 }),
});
const name = textStyle({ size: 34, color: c.pale, edge: c.wine, edgeWidth: 4, bold: true, brush: true, leading: 2, textAlign: 'center' });

export const MarriageAttribute = component({ w: 184, h: 30 })({ m_txtShuxing: body('', { x: 0, center: 'y', size: 21, markup: true }) });

export const Marriage = component({ w: 640, h: 1136 })({
  m_c1: tab,
  wishes: loader({ x: 0, right: 0, center: 'y', h: 1500, crop: true, url: `${PICTURES}wishes.jpg`, show: tab.is('wall') }),
  m_bg: loader({ x: 0, right: 0, y: -120, bottom: 400, crop: 'bottom', url: `${PICTURES}marriageBg.jpg`, show: tab.is('couple') }),
  above: duskAbove(180, 80),
  m_panelTop: PanelTop(),
  name: title('仙缘', { x: 90, y: 30 }),
  m_tablist: row({ center: 'x', y: 116, h: 64, gap: 8 })({
    m_btn1: Tab('征婚墙', { turns: tab.is('wall') }),
    m_btn2: Tab('仙侣', { turns: tab.is('couple') }),
  }),

  wall: group({ cover: true, show: tab.is('wall') })({
    m_list: list(MarriageWallItem, { x: 10, right: 10, y: 186, bottom: 96, flow: 'wrap', gap: 4 }),
    below: shade({ x: 0, right: 0, bottom: 0, h: 150 }),
    turn: row({ x: 16, bottom: 18, h: 64, gap: 4, align: 'center' })({
      m_btnLeft: ToLeft(),
      m_txtPage: bright('1/1', { size: 26 }),
      m_btnRight: ToRight(),
    }),
    m_btnSeeking: GoldButton('发布征婚', { right: 20, bottom: 16, w: 240, h: 72 }),
  }),

  couple: group({ cover: true, show: tab.is('couple') })({
    m_nameBg1: NameScroll({ x: 28, y: 200 }),
    m_txtName1: name('', { x: 28, y: 200, w: 64 }),
    m_nameBg2: NameScroll({ right: 28, y: 200 }),
    m_txtName2: name('', { right: 28, y: 200, w: 64 }),
    sheet: Paper({ x: 0, right: 0, bottom: 116, h: 344 }),
    power: ownPower({ center: 'x', bottom: 428 }),
    level: row({ center: 'x', bottom: 376, h: 36, gap: 14, align: 'center' })({
      m_txtLevel: heading('LV.0', { size: 28 }),
      exp: group({ w: 328, h: 27 })({
        groove: shape({ cover: true, fill: c.night, line: c.rim, radius: 14 }),
        m_bar: shape({ x: 4, y: 4, w: 320, h: 19, fill: [0xff9ac0, c.red], radius: 9 }),
        m_txtProgress: bright('0/0', { center: true }),
      }),
    }),
    m_attributes: list(MarriageAttribute, { center: 'x', bottom: 270, w: 568, h: 94, flow: 'wrap', gap: 2, touch: false }),
    m_xiaohao: row({ center: 'x', bottom: 222, h: 44, gap: 8, align: 'center' })({
      label: small('消耗', { size: 22 }),
      m_costIcon: loader({ w: 44, h: 44 }),
      m_txtCount: body('', { size: 24, bold: true }),
    }),
    buttons: row({ center: 'x', bottom: 144, gap: 28 })({
      m_btnLevelUp: JadeButton('赠送', { w: 250 }),
      m_btnAllLevelUp: GoldButton('全部赠送', { w: 250 }),
    }),
    m_btn_marriage: GoldButton('寻找仙缘', { center: 'x', bottom: 150, w: 300, h: 76 }),
    foot: group({ x: 0, right: 0, bottom: 0, h: 118 })({
      wood: shape({ cover: true, fill: g.night }),
      edge: shape({ x: 0, y: 0, right: 0, h: 4, fill: g.rim }),
      places: row({ center: true, gap: 56 })({
        m_btnTask: SideButton('任务', { icon: 'resource/zhcn/p/main/sevendaytarget.png' }),
        m_btnFuben: SideButton('副本', { icon: 'resource/zhcn/p/main/challengefuben.png' }),
        m_btnHouse: SideButton('洞府', { icon: 'resource/zhcn/p/main/camp.png' }),
        m_btnDivorce: SideButton('离婚', { icon: 'resource/zhcn/p/main/lotteryticket.png' }),
      }),
    }),
  }),
});

// ---- house of the couple
export const MarriageSkillItem = button({ w: 112, h: 146 })({
  ground: shape({ cover: true, fill: g.card, line: c.rim, radius: 14, shadow: 4 }),
  well: shape({ center: 'x', y: 12, w: 84, h: 84, ...disc }),
  m_icon: loader({ center: 'x', y: 20, w: 68, h: 68 }),
  m_txtName: body('', { center: 'x', bottom: 12, w: 110, size: 18, bold: true, textAlign: 'center' }),
  m_steak: RedDot({ right: 4, y: 4 }),
});
export const MarriageHouse = component({ w: 640, h: 1136 })({
  m_bg: loader({ x: 0, right: 0, y: -90, h: 1138, crop: true, url: `${PICTURES}marriagehouseBg.jpg` }),
  above: duskAbove(170, 80),
  m_panelTop: PanelTop(),
  name: title('洞府', { x: 90, y: 30 }),
  sheet: Paper({ x: 0, right: 0, bottom: -30, h: 476 }),
  board: row({ center: 'x', bottom: 414, h: 62, pad: [0, 40], align: 'center' })({
    ground: shape({ cover: true, fill: g.wine, line: g.rim, lineWidth: 3, radius: 31, shadow: 10 }),
    m_txtLevel2: bright('LV.1', { size: 32, color: c.pale, edge: c.wine }),
  }),
  exp: group({ center: 'x', bottom: 366, w: 524, h: 27 })({
    groove: shape({ cover: true, fill: c.night, line: c.rim, radius: 14 }),
    m_bar2: shape({ x: 4, y: 4, w: 516, h: 19, fill: g.fire, radius: 9 }),
    m_effSp2: holder({ x: 4, y: 4, w: 516, h: 19 }),
    m_txtProgress2: bright('0/0', { center: true }),
  }),
  m_list: list(MarriageSkillItem, { center: 'x', bottom: 198, w: 588, h: 146, flow: 'row', gap: 7 }),
  cost: row({ center: 'x', bottom: 130, h: 50, gap: 8, align: 'center' })({
    label: small('消耗', { size: 22 }),
    m_costIcon2: loader({ w: 48, h: 48 }),
    m_txtCount2: body('', { size: 24, bold: true }),
  }),
  buttons: row({ center: 'x', bottom: 42, gap: 28 })({
    m_btnLevelUp2: JadeButton('提升', { w: 262 }),
    m_btnAllLevelUp2: GoldButton('一键提升', { w: 262 }),
  }),
});

// ---- entrance to the couple's dungeon
export const MarriageFuben = component({ w: 640, h: 1136 })({
  m_bg: loader({ x: 0, right: 0, center: 'y', h: 1500, crop: true, url: `${PICTURES}marriagefubenBg.jpg` }),
  above: duskAbove(170, 80),
  m_panelTop: PanelTop(),
  head: group({ center: 'x', y: 118, w: 560, h: 112 })({
    name: title('同心试炼', { center: 'x', y: 0, size: 54 }),
    promise: bright('与仙侣并肩，共破心魔', { center: 'x', y: 80, size: 24, color: c.pale }),
  }),
  sheet: Paper({ x: 0, right: 0, bottom: -30, h: 320 }),
  rewards: group({ x: 16, right: 16, bottom: 132, h: 136 })({
    word: heading('通关奖励', { center: 'x', y: 0 }),
    m_itemList: list(Slot, { x: 0, right: 0, y: 44, h: 88, flow: 'row', gap: 12, justify: 'center' }),
  }),
  tries: row({ x: 34, bottom: 38, h: 64, gap: 6, align: 'center' })({
    label: small('剩余次数', { size: 22 }),
    m_txtCount: body('', { size: 26, bold: true, markup: true }),
    m_btnAdd: AddButton(),
  }),
  m_btnStart: GoldButton('开始挑战', { right: 30, bottom: 32, w: 290, h: 78 }),
});

// ---- popups about marriage
const picture = (name: string, h: number) => loader({ x: 18, y: 74, right: 18, h, crop: true, url: `${PICTURES}${name}.png` });
const priceRow = (place: Parameters<typeof row>[0], label: string) =>
  row({ h: 44, gap: 8, align: 'center', ...place })({
    label: body(label, { size: 24 }),
    m_moneyIcon: loader({ w: 38, h: 38, url: 'ui://libbasic/10101' }),
    m_txtNum: heading('', { size: 28 }),
  });
const sides = (number: number) => (number === 1 ? { x: 50 } : { right: 50 });

export const MarriageProposal = component({ w: 560, h: 560 })({
  ground: PopupBg({ cover: true }),
  name: title('求婚', { center: 'x', y: 12 }),
  m_bg: picture('marriageproposalBg', 230),
  ...numbered('disc', 1, 2, (number) => shape({ ...sides(number), y: 104, w: 132, h: 132, ...disc })),
  ...numbered('m_playerIcon', 1, 2, (number) => loader({ ...sides(number), y: 112, w: 132, h: 116 })),
  ...numbered('m_txtName', 1, 2, (number) =>
    bright('', { ...sides(number), y: 246, w: 132, size: 24, color: c.pale, textAlign: 'center' }),
  ),
  heart: icon(hearts, { center: 'x', y: 132, w: 76, h: 76, color: c.red }),
  label: small('求婚需要', { center: 'x', y: 318, size: 22 }),
  m_list: list(Slot, { center: 'x', y: 352, w: 240, h: 88, flow: 'row', gap: 24, justify: 'center' }),
  m_btnProposal: RedButton('求婚', { center: 'x', bottom: 32, w: 240 }),
  m_btnClose: CloseButton({ right: 6, y: 4 }),
});

export const MarriageSeeking = component({ w: 560, h: 470 })({
  ground: PopupBg({ cover: true }),
  name: title('发布征婚', { center: 'x', y: 12 }),
  m_bg: picture('marriageseekingBg', 140),
  promise: bright('点一盏灯，等一个人', { center: 'x', y: 128, size: 28, color: c.pale }),
  paper: shape({ x: 40, right: 40, y: 236, h: 92, fill: c.white, line: c.bronze, lineWidth: 2, radius: 14 }),
  m_txtInput: field('', { x: 58, right: 58, y: 264, h: 40, size: 22 }),
  m_btnFabu: GoldButton('发布', { center: 'x', bottom: 36, w: 240 }),
  m_btnClose: CloseButton({ right: 6, y: 4 }),
});

export const MarriageDivorce = component({ w: 520, h: 380 })({
  ground: PopupBg({ cover: true }),
  name: title('离婚', { center: 'x', y: 12 }),
  m_txtTips: body('', { x: 44, right: 44, y: 104, size: 24, wrap: true, leading: 8 }),
  price: priceRow({ center: 'x', y: 212 }, '离婚需要'),
  buttons: row({ center: 'x', bottom: 36, gap: 28 })({
    m_btnCancenl: JadeButton('再想想', { w: 190 }),
    m_btnDivorce: RedButton('离婚', { w: 190 }),
  }),
});

/** Effect and price of the house skill's next level. */
export const NextHouseSkill = component({ w: 484, h: 250 })({
  ground: shape({ x: 0, y: 0, right: 0, h: 112, fill: g.better, line: c.good, radius: 12 }),
  label: small('下一级', { x: 22, y: 8, size: 22 }),
  m_txtCondition: body('', { right: 22, y: 8, size: 22, markup: true }),
  m_txtDesc: body('', { x: 22, right: 22, y: 48, size: 22, color: c.good, bold: true, wrap: true }),
  cost: row({ center: 'x', y: 122, h: 50, gap: 8, align: 'center' })({
    label: small('消耗', { size: 22 }),
    m_costIcon: loader({ w: 48, h: 48 }),
    m_txtCount: body('', { size: 24, bold: true }),
  }),
  m_btnLevelUp: GoldButton('提升', { center: 'x', bottom: 0, w: 240 }),
});
/** Popup of a house skill. At the highest level, it is lower, because there is no next level to show. */
export const MarriageHouseSkill = component({ w: 540, flow: 'column', pad: [94, 28, 34, 28], gap: 14 })({
  m_bg1: PopupBg({ cover: true }),
  name: title('洞府技能', { center: 'x', y: 12 }),
  now: group({ w: 484, h: 124 })({
    m_bg2: Card({ cover: true }),
    m_icon: loader({ x: 20, center: 'y', w: 84, h: 84 }),
    m_txtName: heading('', { x: 122, y: 14 }),
    m_txtLevel: body('', { right: 22, y: 16, size: 24, bold: true }),
    m_txtDesc: body('', { x: 122, right: 20, y: 58, size: 22, wrap: true }),
  }),
  m_nextSkill: NextHouseSkill(),
  m_btnClose: CloseButton({ right: 6, y: 4 }),
});

// ---- daily tasks, as knots in a red thread
const ChestButton = button({ w: 84, h: 80 })({
  sign: icon(present, { center: 'x', y: 2, w: 54, h: 54, color: c.red }),
  word: small('奖励', { center: 'x', bottom: 0, size: 18 }),
});
const rose: Paint = [0xfff8f4, 0xffd9d6];
const blush: Paint = [0xff9ac0, c.red];
const LoveBar = bar({ w: 270, h: 26 })({
  groove: shape({ cover: true, fill: 0x6b2040, line: [c.white, 0xe08aa4], radius: 13 }),
  bar: shape({ x: 4, y: 4, right: 4, bottom: 4, fill: blush, radius: 9 }),
});
/** Side on which a task's knot hangs. The thread swings, so every second knot is further right. */
const hangs = pages('left', 'right');
const TASK = 116;
const SWING = 30;
const swung = Math.hypot(TASK, SWING);
const slant = (Math.atan(SWING / TASK) * 180) / Math.PI;
export const MarriageTaskItem = component({ w: 620, h: TASK })({
  m_hangs: hangs,
  thread: shape({
    x: 46 + SWING / 2 - 4,
    y: TASK / 2 + (TASK - swung) / 2,
    w: 8,
    h: swung,
    fill: [0xff5a5a, c.red],
    rotation: hangs.pick(-slant, { right: slant }),
  }),
  card: group({ x: hangs.pick(88, { right: 88 + SWING }), y: 6, w: 500, h: TASK - 12 })({
    ground: shape({ cover: true, fill: rose, line: [c.white, 0xe08aa4], lineWidth: 3, radius: 30, shadow: 8 }),
    m_txtName: heading('', { x: 30, y: 16, w: 210, size: 24 }),
    m_bar: LoveBar({ x: 26, y: 58, w: 210 }),
    m_txtBar: bright('0/0', { x: 26, w: 210, y: 60, textAlign: 'center', edge: 0x6b2040 }),
    m_btnReward: ChestButton({ x: 244, center: 'y' }),
    m_btnGo: JadeButton('前往', { right: 18, center: 'y', w: 146 }),
    m_yilingqu: group({ right: 30, center: 'y', w: 120, h: 54 })({
      frame: shape({ cover: true, line: c.red, lineWidth: 4, radius: 10, rotation: -6, alpha: 0.7 }),
      word: heading('已领取', { center: true, color: c.red, rotation: -6, alpha: 0.8 }),
    }),
  }),
  knot: group({ x: hangs.pick(8, { right: 8 + SWING }), center: 'y', w: 76, h: 76 })({
    disc: shape({ cover: true, fill: blush, line: g.rim, lineWidth: 4, round: true, shadow: 8 }),
    sign: icon(hearts, { center: true, w: 48, h: 48, color: c.white }),
  }),
});
const sideOf = (number: number) => (number === 1 ? { x: 24, w: 180 } : { x: 404, w: 180 });
export const MarriageTask = component({ w: 640, h: 1136 })({
  m_bg: loader({ x: 0, right: 0, center: 'y', h: 1500, crop: true, url: `${PICTURES}wishes.jpg` }),
  above: duskAbove(180, 80),
  m_panelTop: PanelTop(),
  name: title('任务', { x: 90, y: 30 }),
  together: group({ x: 16, right: 16, y: 126, h: 232 })({
    ground: shape({ cover: true, fill: rose, line: g.rim, lineWidth: 4, radius: 36, shadow: 14 }),
    heart: icon(hearts, { center: 'x', y: -8, w: 216, h: 216, color: 0xf0607a, edge: c.pale }),
    word: heading('同心奖励', { x: 28, y: 18 }),
    hint: small('二人都完成后可领取', { right: 28, y: 22, size: 18 }),
    ...numbered('who', 1, 2, (number) =>
      heading(number === 1 ? '我' : '仙侣', { ...sideOf(number), y: 66, size: 24, textAlign: 'center' }),
    ),
    ...numbered('m_bar', 1, 2, (number) => LoveBar({ ...sideOf(number), y: 104, h: 30 })),
    ...numbered('m_txtBar', 1, 2, (number) => bright('0/0', { ...sideOf(number), y: 108, textAlign: 'center', edge: 0x6b2040 })),
    m_item: Slot({ center: 'x', y: 52 }),
    m_btnReward: GoldButton('领取', { center: 'x', bottom: 12, w: 220 }),
  }),
  m_list: list(MarriageTaskItem, { x: 10, right: 10, y: 368, bottom: 0, gap: 0, selects: false }),
});

// ---- popup that starts the couple's dungeon
const pop = motion({ ease: 'out' });
const Halo = component({ w: 150, h: 150, pivot: [0.5, 0.5] })({
  ring: shape({ cover: true, line: c.gold, lineWidth: 4, round: true, alpha: 0.5 }),
  spark: shape({ center: 'x', y: -8, w: 18, h: 18, fill: c.pale, round: true }),
});
export const MatchFighter = component({ w: 200, h: 220, pivot: [0.5, 0.5] })({
  disc: shape({ center: 'x', y: 10, w: 116, h: 116, ...disc }),
  m_head: loader({ center: 'x', y: 19, w: 98, h: 98 }),
  m_txtName: bright('', { x: 0, right: 0, y: 140, size: 24, color: c.pale, textAlign: 'center' }),
  m_txtZdl: bright('', { x: 0, right: 0, y: 176, textAlign: 'center' }),
});
/** The spouse, who appears with a short growing movement. */
export const MatchPartner = component({ w: 200, h: 220 })({
  m_pop: pop,
  m_fighter: MatchFighter({ cover: true, scale: pop.keys([0, 0.4], [0.16, 1.15], [0.26, 1]) }),
});
export const MatchWait = component({ w: 100, h: 100 })({ sign: icon(hourglass, { center: true, w: 56, h: 56, color: c.pale }) });
export const MarriageMatch = component({ w: 560, h: 480 })({
  ground: PopupBg({ cover: true }),
  sky: shape({ x: 18, y: 74, right: 18, h: 300, fill: g.night, radius: 10 }),
  name: title('呼唤仙侣', { center: 'x', y: 12 }),
  m_txtTime: bright('', { center: 'x', y: 88, size: 26, color: c.live }),
  m_txtSuccess: bright('仙侣已到', { center: 'x', y: 330, size: 26, color: c.pale }),
  m_left: MatchFighter({ x: 50, y: 124 }),
  m_guanghuan: Halo({ right: 75, y: 117 }),
  m_wait: MatchWait({ right: 100, y: 142 }),
  m_right: MatchPartner({ right: 50, y: 124 }),
  m_btnCancel: JadeButton('取消', { center: 'x', bottom: 24, w: 200 }),
});
