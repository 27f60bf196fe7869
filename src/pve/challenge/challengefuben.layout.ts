// Package "challengefuben": the tower, dungeons for a party of three, and the kill formation
import laurels from '@iconify-icons/game-icons/laurel-crown';
import scroll from '@iconify-icons/game-icons/scroll-unfurled';
import strong from '@iconify-icons/game-icons/strong';
import {
  button,
  type Component,
  column,
  component,
  group,
  type Icon,
  icon,
  list,
  loader,
  numbered,
  type Paint,
  pages,
  row,
  shape,
} from '#engine/ui/layout';
import type { UIComponent } from '#engine/ui/UIComponent';
import { disc, duskAbove, Glass, glow, metals, shade } from '#layouts/kit';
import {
  body,
  bright,
  Card,
  CloseButton,
  c,
  GoldButton,
  g,
  heading,
  headPicture,
  JadeButton,
  PanelTop,
  panelBg,
  Slot,
  small,
  Tab,
  title,
} from '#layouts/lib';

const tab = pages('tower', 'team', 'formation', 'defense');

/** Paper background with the picture of the tab above it. */
export const ChallengeBg = component({ w: 640, h: 1136 })({
  paper: panelBg(g.steel)({ cover: true }),
  m_loaderBg: loader({ x: 0, y: 116, right: 0, bottom: 0, crop: true }),
});

const chosen = pages('up', 'on');
export const multiItem = button({ w: 132, h: 168 })({
  chosen,
  rim: shape({ cover: true, fill: chosen.pick([c.rim, c.bronze], { on: [c.pale, c.gold] }), radius: 12 }),
  icon: loader({ x: 5, y: 5, w: 122, h: 122 }),
  name: shape({ x: 5, right: 5, bottom: 5, h: 36, fill: chosen.pick(c.night, { on: c.wine }), radius: 8 }),
  m_txtLevel: bright('80级', { center: 'x', bottom: 8 }),
});

/** Medal for the first three places of a ranking. */
const medal = (place: string, [light, dark]: readonly [number, number]) =>
  component({ w: 56, h: 60 })({
    disc: shape({ center: true, w: 52, h: 52, fill: [light, dark], line: [c.white, c.bronze], lineWidth: 3, round: true, shadow: 4 }),
    place: bright(place, { center: true, size: 28 }),
  });
export const kuafupvprank1 = medal('1', metals.first);
export const kuafupvprank2 = medal('2', metals.second);
export const kuafupvprank3 = medal('3', metals.third);

/** A place in the party. An empty one is a button for invitations. */
export const MembersItem2 = component({ w: 180, h: 216 })({
  pane: Glass({ cover: true }),
  halo: shape({ center: 'x', y: 14, w: 96, h: 96, ...disc }),
  m_head: loader({ center: 'x', y: 18, w: 88, h: 88 }),
  m_txtName: bright('', { center: 'x', y: 116, size: 22, color: c.pale }),
  m_txtZdl: bright('', { center: 'x', y: 146, size: 18 }),
  m_btnInvitation: JadeButton('邀请', { center: 'x', bottom: 12, w: 150 }),
  m_btnKickingOut: CloseButton({ right: -10, y: -10 }),
});

export const ChallengeBtn2 = component({ h: 64, flow: 'row', gap: 24 })({
  m_btnExit: JadeButton('退出队伍', { w: 230 }),
  m_btnStart: GoldButton('开始匹配', { w: 230 }),
});

export const ChallengeTeam = component({ w: 600, h: 312 })({
  m_membersList: list(MembersItem2, { center: 'x', y: 10, w: 576, h: 216, flow: 'row', gap: 18, selects: false }),
  m_matchBtn: ChallengeBtn2({ center: 'x', bottom: 8 }),
});

const Round = (sign: Icon, caption: string) =>
  button({ w: 76, h: 92 })({
    plate: shape({ center: 'x', y: 0, w: 66, h: 66, ...disc }),
    sign: icon(sign, { center: 'x', y: 13, w: 40, h: 40, color: c.pale }),
    caption: bright(caption, { center: 'x', bottom: 0 }),
  });

// ---- the tower of seven treasures: a floor is dark until it is cleared
const storey = (wall: Paint, roof: Paint, window: Paint) =>
  component({ w: 280, h: 72 })({
    wall: shape({ x: 44, right: 44, y: 16, bottom: 0, fill: wall, line: c.night, lineWidth: 2 }),
    left: shape({ x: 58, y: 30, w: 24, h: 34, fill: window, line: c.night, radius: 10 }),
    right: shape({ right: 58, y: 30, w: 24, h: 34, fill: window, line: c.night, radius: 10 }),
    eaves: shape({ x: 6, right: 6, y: 10, h: 14, fill: roof, line: c.night, lineWidth: 2, radius: 7 }),
    roof: shape({ x: 26, right: 26, y: 0, h: 16, fill: roof, line: c.night, lineWidth: 2, radius: 6 }),
  });
export const towerZhong1 = storey([0x8a94a6, 0x5d6779], [0x6f7d93, 0x3f4b5f], c.night);
export const towerZhong2 = storey([0xd9593f, c.wine], g.jade, g.fire);
const spire = (roof: Paint, ball: Paint) =>
  component({ w: 200, h: 110 })({
    rod: shape({ center: 'x', y: 20, w: 8, h: 60, fill: ball, line: c.night }),
    ball: shape({ center: 'x', y: 4, w: 30, h: 30, fill: ball, line: c.night, lineWidth: 2, round: true }),
    upper: shape({ center: 'x', y: 58, w: 80, h: 24, fill: roof, line: c.night, lineWidth: 2, radius: 10 }),
    lower: shape({ center: 'x', y: 78, w: 150, h: 28, fill: roof, line: c.night, lineWidth: 2, radius: 12 }),
  });
export const towerDingbu1 = spire([0x6f7d93, 0x3f4b5f], [0x9aa4b4, 0x5d6779]);
export const towerDingbu2 = spire(g.jade, g.fire);
const base = (stone: Paint, rim: Paint) =>
  component({ w: 320, h: 56 })({
    lower: shape({ x: 0, right: 0, bottom: 0, h: 30, fill: stone, line: c.night, lineWidth: 2, radius: 8, shadow: 12 }),
    upper: shape({ x: 24, right: 24, y: 0, h: 30, fill: stone, line: rim, lineWidth: 2, radius: 8 }),
  });
export const towerDizuo1 = base([0x8a94a6, 0x5d6779], c.night);
export const towerDizuo2 = base([c.sand, c.rim], c.gold);

type Seven<T> = [T, T, T, T, T, T, T];
const numbers = (fill: Paint, color: number) =>
  [...'一二三四五六七'].map((digit) =>
    component({ w: 56, h: 40 })({
      plate: shape({ cover: true, fill, line: c.night, lineWidth: 2, radius: 8 }),
      digit: bright(digit, { center: true, size: 28, color }),
    }),
  ) as Seven<Component<UIComponent>>;
export const [towerWhite1, towerWhite2, towerWhite3, towerWhite4, towerWhite5, towerWhite6, towerWhite7] = numbers(g.night, c.white);
export const [towerBlue1, towerBlue2, towerBlue3, towerBlue4, towerBlue5, towerBlue6, towerBlue7] = numbers(g.plate, c.pale);
export const [towerYellow1, towerYellow2, towerYellow3, towerYellow4, towerYellow5, towerYellow6, towerYellow7] = numbers(g.amber, c.white);

export const TowerItem = component({ w: 280, h: 72 })({
  m_towerIcon: loader({ cover: true }),
  m_select: shape({ x: 0, right: 0, y: -2, bottom: -2, line: g.fire, lineWidth: 4, radius: 12, shadow: 14 }),
  m_towerNum: loader({ center: 'x', y: 26, w: 56, h: 40 }),
});
/** Returns the scale of a floor. Each is smaller than the one below. */
const storeySize = (floor: number) => 1 - 0.05 * (floor - 1);
function storeyFoot(floor: number): number {
  let foot = 262;
  for (let below = 1; below < floor; below++) foot += 72 * storeySize(below);
  return foot;
}
const storeys = numbered('m_tower', 1, 7, (number) => {
  const floor = 8 - number;
  return TowerItem({ center: 'x', bottom: storeyFoot(floor), scale: storeySize(floor), pivot: [0.5, 1] });
});

export const ChallengeFuben = component({ w: 640, h: 1136 })({
  m_c1: tab,
  m_panelBg: ChallengeBg({ cover: true }),
  head: group({ x: 0, y: 0, right: 0, h: 116 })({
    ...headPicture('trials', 116),
    edge: shape({ x: 0, right: 0, bottom: 0, h: 4, fill: g.rim }),
  }),
  m_panelTop: PanelTop(),
  name: title('挑战', { x: 90, y: 30 }),
  tabs: row({ center: 'x', y: 132, gap: 8 })({
    m_btn1: Tab('七宝塔', { turns: tab.is('tower') }),
    m_btn2: Tab('组队副本', { turns: tab.is('team') }),
    m_btn3: Tab('万杀阵', { turns: tab.is('formation') }),
    m_btn4: Tab('守护仙灵', { turns: tab.is('defense') }),
  }),

  tower: group({ x: 20, y: 206, right: 20, bottom: 20, show: tab.is('tower') })({
    light: glow({ center: 'x', bottom: 330, w: 560, h: 520, alpha: 0.5 }),
    m_towerDizuo: loader({ center: 'x', bottom: 214, w: 320, h: 56 }),
    ...storeys,
    m_towerDingbu: loader({ center: 'x', bottom: storeyFoot(8) - 8, w: 200, h: 110 }),
    grand: column({ right: 0, y: 118, w: 200, gap: 8 })({
      m_txt_curTowerTitle: bright('一阶通关大奖', { color: c.pale, size: 22 }),
      m_sevenItemList: list(Slot, { w: 88, h: 88, flow: 'row' }),
      m_sevenTip: bright('通关七层可得', { size: 18 }),
      m_txt_sevenPass: bright('', { size: 18 }),
      m_btn_sevenReward: GoldButton('领取', { w: 150 }),
      m_getted: component({ w: 110, h: 40 })({
        frame: shape({ cover: true, fill: c.white, line: c.red, lineWidth: 3, radius: 8 }),
        word: heading('已领取', { center: true, color: c.red, size: 22 }),
      })({ rotation: -8 }),
    }),
    foot: group({ x: 0, right: 0, bottom: 0, h: 200 })({
      ground: Card({ cover: true }),
      m_txt_curTower: heading('', { x: 20, y: 12 }),
      label: small('本层奖励', { x: 20, y: 50 }),
      m_sevenPassList: list(Slot, { x: 20, y: 86, w: 186, h: 88, flow: 'row', gap: 8 }),
      m_btnSevenStart: GoldButton('挑战', { right: 20, y: 20, w: 220 }),
      m_btnChongzhi: JadeButton('重置', { right: 20, y: 120, w: 220 }),
      tip: row({ right: 20, y: 88, gap: 5 })({
        m_txt_sevenTowerTip: body('', { size: 20 }),
        m_costIcon: loader({ w: 28, h: 28 }),
      }),
    }),
  }),

  party: column({ x: 20, y: 206, right: 20, bottom: 24, gap: 16, show: tab.is('team', 'defense') })({
    stage: group({ w: 'full', grow: 1 })({
      m_bg1: loader({ cover: true, crop: true, show: tab.is('team') }),
      m_bg3: loader({ cover: true, crop: true, show: tab.is('defense') }),
      m_figure: loader({ center: 'x', bottom: 0, w: 380, h: 380, show: tab.is('team') }),
      above: duskAbove(90),
      m_txtName: title('', { center: 'x', y: 14 }),
      below: shade({ x: 0, right: 0, bottom: 0, h: 160 }),
      m_team: ChallengeTeam({ center: 'x', bottom: 0 }),
    }),
    m_bossList: list(multiItem, { w: 'full', h: 168, flow: 'row', gap: 10, virtual: true, show: tab.is('team') }),
    rewards: group({ w: 'full', h: 140 })({
      ground: Card({ cover: true }),
      label: heading('副本奖励', { x: 18, y: 4, size: 22, show: tab.is('team') }),
      most: heading('最高奖励', { x: 18, y: 4, size: 22, show: tab.is('defense') }),
      m_rewardList1: list(Slot, { x: 18, y: 42, right: 18, h: 88, flow: 'row', gap: 8, show: tab.is('team') }),
      m_rewardList2: list(Slot, { x: 18, y: 42, right: 18, h: 88, flow: 'row', gap: 8, show: tab.is('defense') }),
    }),
    foot: row({ w: 'full', h: 64, justify: 'between', pad: [0, 10] })({
      tries: row({ gap: 6 })({ label: body('剩余次数', { size: 22 }), m_txtTimes: body('', { bold: true }) }),
      buttons: row({ gap: 16 })({
        m_btnInvitation: JadeButton('邀请好友', { w: 180 }),
        m_btnMatching: GoldButton('快速匹配', { w: 180 }),
      }),
    }),
  }),

  formation: column({ x: 20, y: 206, right: 20, bottom: 24, gap: 16, show: tab.is('formation') })({
    stage: group({ w: 'full', grow: 1 })({
      m_bg2: loader({ cover: true, crop: true }),
      above: duskAbove(90),
      name: title('万杀阵', { center: 'x', y: 14 }),
      below: shade({ x: 0, right: 0, bottom: 0, h: 120 }),
      words: bright('在限时内斩尽来敌，杀敌越多，排名越高', { center: 'x', bottom: 18, size: 24, color: c.pale }),
      m_btnRank: Round(laurels, '排行')({ right: 8, y: 116 }),
    }),
    rewards: group({ w: 'full', h: 140 })({
      ground: Card({ cover: true }),
      label: heading('每波奖励', { x: 18, y: 4, size: 22 }),
      m_list3: list(Slot, { x: 18, y: 42, right: 18, h: 88, flow: 'row', gap: 8 }),
    }),
    foot: row({ w: 'full', justify: 'between', pad: [0, 10] })({
      tries: row({ gap: 6 })({ label: body('剩余次数', { size: 22 }), m_txtTimes2: body('', { bold: true }) }),
      m_btnStart3: GoldButton('开始挑战', { w: 240 }),
    }),
  }),

  m_btnHelp1: Round(scroll, '规则')({ x: 28, y: 218 }),
  m_btn_bianqiang: Round(strong, '变强')({ right: 28, y: 218 }),
});
