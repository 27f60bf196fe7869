// Package "lingchong": spirit pets and their pills

import emblem from '@iconify-icons/game-icons/fox-head';
import roundStar from '@iconify-icons/game-icons/round-star';
import { button, component, group, holder, icon, list, loader, numbered, pages, row, shape } from '#engine/ui/layout';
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
  pillDialog,
  SideButton,
  scenic,
  sheet,
  stepCards,
  ToLeft,
  ToRight,
  WayButton,
} from '#layouts/kit';
import { AddButton, body, bright, CheckBox, c, GoldButton, g, heading, JadeButton, RedDot, small, Tab, title } from '#layouts/lib';

const Paper = sheet(g.lilac, emblem);

export * from '#layouts/parts/companionStages';
export { Crit as LingchongBaoji, LongNextLevel as LingchongNextLevel, Power as LingchongZdl };

const tab = pages('level', 'kinds', 'fate');

export const LingchongItem = button({ w: 112, h: 124 })({
  ...choiceOnPicture,
  m_huanhuaIcon: loader({ center: 'x', y: 8, w: 78, h: 78 }),
  m_txtName: bright('', { center: 'x', bottom: 6, w: 108, textAlign: 'center' }),
  m_huanhua: shape({ x: 6, y: 6, w: 18, h: 18, fill: c.live, line: c.night, round: true }),
  m_badgeIcon: RedDot({ right: 4, y: 4 }),
});
export const LingchongBg = component({ w: 640, h: 700 })({ m_loaderBg: loader({ cover: true, crop: true }) });

// ---- groups of spirits
/** One of the three spirit pets in a group, with its stage. */
export const LingchongMember = component({ w: 150, h: 176 })({
  disc: shape({ center: 'x', y: 0, w: 140, h: 140, fill: g.night, line: g.rim, lineWidth: 4, round: true, shadow: 10 }),
  m_face: loader({ center: 'x', y: 10, w: 120, h: 120 }),
  m_levels: group({ center: 'x', bottom: 0, w: 90, h: 40 })({
    ground: shape({ cover: true, fill: g.wine, line: g.rim, radius: 20 }),
    m_txt_level: bright('', { center: true, size: 22, color: c.pale }),
  }),
});
export const LingchongLight = component({ w: 48, h: 48 })({
  dark: icon(roundStar, { cover: 4, color: c.dusk, edge: c.night }),
  m_light: icon(roundStar, { cover: true, color: c.gold, edge: c.umber }),
});
const { Next: LingchongFateNext, parts: gains } = stepCards('下一级');

export { LingchongFateNext };

const { m_bg, ...head } = scenic('灵宠');

export const Lingchong = component({ w: 640, h: 1136 })({
  m_c1: tab,
  m_bg,
  m_panelBg: LingchongBg({ x: 0, right: 0, y: -80, bottom: 436 }),
  ...head,
  m_light: glow({ center: 'x', y: 150, w: 460, h: 400 }),
  // Area for the figure of the spirit pet, above the panel with the texts. That panel is higher on tablets.
  spirit: group({ x: 0, right: 0, y: 0, bottom: 626, maxH: tab.pick(480, { kinds: 346 }) })({
    m_roleCon: holder({ center: 'x', bottom: 0, w: 1, h: 1, scale: tab.pick(1, { kinds: 0.7 }) }),
  }),
  m_nameIcon: loader({ center: 'x', y: 120, w: 280, h: 64, show: tab.is('level', 'kinds') }),
  m_stageIcon: loader({ center: 'x', y: 184, w: 120, h: 40, show: tab.is('level', 'kinds') }),
  m_baoji: Crit({ center: 'x', y: 430, show: false }),
  m_btnShuxing: SideButton('属性', { x: 14, y: 140, icon: 'resource/zhcn/p/main/attributes.png' }),
  m_btn_way: SideButton('获取', { x: 14, y: 246, icon: 'resource/zhcn/p/main/bag.png' }),

  sheet: Paper({ x: 0, right: 0, bottom: 90, h: 484 }),
  m_zdl: Power({ center: 'x', bottom: 542, show: tab.is('level', 'kinds') }),
  attributes: row({ center: 'x', bottom: tab.pick(266, { kinds: 292 }), gap: 12, show: tab.is('level', 'kinds') })(longGrowth),

  level: levelPage(
    tab.is('level'),
    {
      bar: mealBar,
      cost: { m_price: mealPrice, m_btnSelect: CheckBox('') },
      buttons: { m_btnLevelUp: JadeButton('提升', { w: 272 }), m_btnAllLevelUp: GoldButton('自动提升', { w: 272 }) },
    },
    470,
  ),

  top: group({ center: 'x', bottom: 214, h: 56, w: 400, show: tab.is('kinds', 'fate') })({
    m_txtMax: heading('已达到最高阶', { center: true, color: c.good }),
  }),

  kinds: group({ cover: true, show: tab.is('kinds') })({
    m_btnXiuwu: SideButton('修悟', { right: 14, y: 140 }),
    m_huanhuazhong: bright('跟随中', { x: 384, y: 190, size: 24, color: c.live }),
    m_btnLeft: ToLeft({ x: 0, bottom: 634 }),
    m_list: list(LingchongItem, { x: 60, right: 60, bottom: 608, h: 124, flow: 'row', gap: 8 }),
    m_btnRight: ToRight({ right: 0, bottom: 634 }),
    m_cost2: row({ center: 'x', bottom: 214, h: 56, gap: 10, align: 'center' })({
      label: small('消耗', { size: 22 }),
      m_costIcon2: loader({ w: 52, h: 52 }),
      m_txtCount2: body('', { size: 26, bold: true }),
    }),
    buttons: row({ center: 'x', bottom: 126, gap: 28 })({
      m_btnActivation: JadeButton('激活', { w: 260 }),
      m_btnhuanhua: GoldButton('幻化', { w: 260 }),
    }),
  }),

  fate: group({ cover: true, show: tab.is('fate') })({
    m_tablist: list(Tab, { center: 'x', y: 124, w: 391, h: 64, flow: 'row', gap: 8 }),
    stars: row({ center: 'x', y: 208, gap: 4 })(numbered('m_l', 0, 8, () => LingchongLight())),
    ...numbered('m_pet', 0, 2, (i) => LingchongMember({ x: 46 + 199 * i, y: i === 1 ? 290 : 340 })),
    ...numbered('m_add', 0, 2, (i) => AddButton({ x: 136 + 199 * i, y: i === 1 ? 380 : 430 })),
    values: row({ center: 'x', bottom: 324, gap: 24 })(gains),
    m_txt_jinjie: body('', { center: 'x', bottom: 280, w: 600, textAlign: 'center', size: 22, markup: true }),
    m_cost: row({ center: 'x', bottom: 206, h: 64, gap: 10, align: 'center' })({
      label: small('消耗', { size: 22 }),
      m_feishengIcon: loader({ w: 52, h: 52 }),
      m_txt_CostName: body('', { size: 26, bold: true }),
      m_btn_way2: WayButton('获取'),
    }),
    m_btn_xing: GoldButton('激活', { center: 'x', bottom: 126, w: 280 }),
  }),

  tabs: footTabs({
    m_btn1: Tab('升级', { turns: tab.is('level'), w: 180 }),
    m_btn2: Tab('幻化', { turns: tab.is('kinds'), w: 180 }),
    m_btn3: Tab('神星', { turns: tab.is('fate'), w: 180 }),
  }),
});

export const LingchongProItem = component({ w: 236, h: 38 })({
  m_txtShuxing: body('', { center: true, size: 22, markup: true }),
});
export const LingchongTunshi = component({ w: 580, h: 600 })({
  ...pillDialog('修悟一次', '一键修悟'),
  name: title('修悟', { center: 'x', y: 12 }),
  m_shuxingList: list(LingchongProItem, { center: 'x', y: 420, w: 492, h: 60, flow: 'wrap', gap: 4, justify: 'center', touch: false }),
});
