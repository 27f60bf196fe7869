// Package "mount": the hero's mounts, with tabs for their level, their stars and their flight tier

import emblem from '@iconify-icons/game-icons/horse-head';
import lock from '@iconify-icons/game-icons/padlock';
import roundStar from '@iconify-icons/game-icons/round-star';
import { button, column, component, group, holder, icon, list, loader, numbered, pages, row, shape } from '#engine/ui/layout';
import {
  Crit,
  choiceOnPicture,
  footTabs,
  glow,
  LongNextLevel,
  levelPage,
  longGrowth,
  mealBar,
  mealPrice,
  Power,
  SideButton,
  StageSign,
  scenic,
  sheet,
  stepCards,
  ToFoot,
  ToTop,
} from '#layouts/kit';
import { AddButton, body, bright, CheckBox, c, GoldButton, g, heading, JadeButton, RedDot, Slot, small, Tab } from '#layouts/lib';

const Paper = sheet(g.straw, emblem);

export * from '#layouts/parts/companionStages';
export { Crit as MountBaoji, LongNextLevel as MountNextLevel, Power as MountZdl };

// ---- star icons in several colours: the eleventh star replaces the first one in a new colour
const star = (color: number) => component({ w: 44, h: 44 })({ star: icon(roundStar, { cover: true, color, edge: c.umber }) });
export const star1 = star(c.sand);
export const star2 = star(c.gold);
export const star3 = star(c.red);

const tab = pages('level', 'skins', 'fly');

export const MountSkinItem = button({ w: 116, h: 132 })({
  ...choiceOnPicture,
  m_picture: group({ center: 'x', y: 8, w: 84, h: 84 })({ icon: loader({ cover: true }) }),
  m_txtName: bright('', { center: 'x', bottom: 8, w: 108, textAlign: 'center' }),
  m_notActive: group({ center: 'x', y: 24, w: 90, h: 66 })({
    sign: icon(lock, { center: 'x', y: 0, w: 38, h: 38, color: c.pale, edge: c.night }),
    m_txtCount: bright('', { center: 'x', bottom: 0 }),
  }),
  m_huanhua: shape({ x: 6, y: 6, w: 18, h: 18, fill: c.live, line: c.night, round: true }),
  m_badgeIcon: RedDot({ right: 4, y: 4 }),
});
const { Next: MountFlyNext, parts: gains } = stepCards('下一阶');

export { MountFlyNext };

const corner = (i: number) => ({ x: i % 2 ? 432 : 120, y: i < 2 ? 10 : 254 });
const count = ({ x, y }: { x: number; y: number }) => bright('', { x: x - 16, y: y + 92, w: 120, textAlign: 'center', size: 22 });
const thread = (x: number, y: number, rotation: number) => shape({ x, y, w: 130, h: 5, fill: c.gold, radius: 2, rotation });

export const MountStar = component({ w: 44, h: 44 })({ m_icon: loader({ cover: true }) });

export const Mount = component({ w: 640, h: 1136 })({
  m_c1: tab,
  ...scenic('坐骑', { y: -190, h: 1138, url: '' }),
  m_light: glow({ center: 'x', y: 150, w: 560, h: 480 }),
  shadow: shape({ center: 'x', y: 484, w: 300, h: 46, fill: c.ink, round: true, alpha: 0.32, show: tab.is('level', 'skins') }),
  // Origin of the mount's figure, which is at the mount's back.
  m_figure: holder({ x: 320, y: 380, w: 1, h: 1 }),
  m_nameIcon: loader({ center: 'x', y: 120, w: 280, h: 64, show: tab.is('level', 'skins') }),
  m_stageIcon: loader({ center: 'x', y: 184, w: 120, h: 40, show: tab.is('level') }),
  m_baoji: Crit({ center: 'x', y: 430, show: false }),
  m_btnShuxing: SideButton('属性', { x: 14, y: 140, icon: 'resource/zhcn/p/main/attributes.png' }),
  m_btn_way: SideButton('获取', { x: 14, y: 246, icon: 'resource/zhcn/p/main/bag.png' }),
  pills: column({ right: 14, y: 140, gap: 14, show: tab.is('level') })({
    m_btnLonghun: SideButton('龙魂'),
    m_btnFenghun: SideButton('凤魄'),
  }),

  sheet: Paper({ x: 0, right: 0, bottom: 90, h: 484 }),
  m_zdl: Power({ center: 'x', bottom: 542, show: tab.is('level', 'skins') }),
  attributes: row({ center: 'x', bottom: tab.pick(266, { skins: 262 }), gap: 12, show: tab.is('level', 'skins') })(longGrowth),

  level: levelPage(
    tab.is('level'),
    {
      bar: mealBar,
      cost: { m_cost: mealPrice, m_btnSelect: CheckBox('') },
      buttons: { m_btnLevelup: JadeButton('提升', { w: 272 }), m_btnAuto: GoldButton('自动提升', { w: 272 }) },
    },
    470,
  ),

  skins: group({ cover: true, show: tab.is('skins') })({
    m_btnUp: ToTop({ right: 36, y: 116 }),
    m_huanhuaList: list(MountSkinItem, { right: 10, y: 176, w: 116, bottom: 644, gap: 6 }),
    m_btnDown: ToFoot({ right: 36, bottom: 580 }),
    m_stage: StageSign({ center: 'x', y: 186 }),
    m_huanhuazhong: bright('骑乘中', { center: 'x', y: 236, size: 24, color: c.live }),
    m_starList2: list(MountStar, { center: 'x', bottom: 492, w: 530, h: 44, flow: 'row', gap: 10, touch: false }),
    m_cost2: row({ center: 'x', bottom: 196, h: 50, gap: 8, align: 'center' })({
      label: small('消耗', { size: 22 }),
      m_txtCostName2: body('', { markup: true, bold: true }),
    }),
    m_txtMax: heading('已达到最大等级', { center: 'x', bottom: 206, color: c.good }),
    buttons: row({ center: 'x', bottom: 126, gap: 28 })({
      m_btnUpStar: JadeButton('升星', { w: 260 }),
      m_btnHuanhua: GoldButton('骑乘', { w: 260 }),
    }),
  }),

  fly: group({ x: 0, right: 0, y: 130, bottom: 100, show: tab.is('fly') })({
    m_l0: thread(190, 116, 40),
    m_l1: thread(320, 116, -40),
    m_l2: thread(190, 230, -40),
    m_l3: thread(320, 230, 40),
    m_center: Slot({ center: 'x', y: 132, scale: 1.3, pivot: [0.5, 0.5] }),
    ...numbered('m_slot', 0, 3, (i) => Slot(corner(i))),
    ...numbered('m_txt_count', 0, 3, (i) => count(corner(i))),
    ...numbered('m_add', 0, 3, (i) => AddButton({ x: corner(i).x + 46, y: corner(i).y + 46 })),
    values: row({ center: 'x', bottom: 150, gap: 24 })(gains),
    m_txtFlyMax: heading('已达到最高阶', { center: 'x', bottom: 108, color: c.good }),
    m_btn_jinjie: GoldButton('升阶', { center: 'x', bottom: 26, w: 280 }),
  }),

  tabs: footTabs({
    m_btn1: Tab('升级', { turns: tab.is('level'), w: 180 }),
    m_btn2: Tab('幻化', { turns: tab.is('skins'), w: 180 }),
    m_btn3: Tab('飞升', { turns: tab.is('fly'), w: 180 }),
  }),
});
