// Package "pet": the hero's pet with its level, its looks and its gear

import lock from '@iconify-icons/game-icons/padlock';
import emblem from '@iconify-icons/game-icons/paw';
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { button, column, component, group, holder, icon, list, loader, pages, row, shape } from '#engine/ui/layout';
import {
  Crit,
  choice,
  choiceOnPicture,
  footTabs,
  glow,
  growth,
  levelPage,
  NextLevel,
  onBar,
  Power,
  SideButton,
  StageSign,
  scenic,
  sheet,
} from '#layouts/kit';
import { body, bright, CheckBox, c, GoldButton, g, heading, JadeButton, slotParts, small, Tab } from '#layouts/lib';

const Paper = sheet(g.mint, emblem);

export { Crit as PetBaoji, NextLevel as PetNextLevel, Power as PetZdl };

const tab = pages('level', 'looks', 'gear');

export const PetCost = component({ h: 64, flow: 'row', gap: 10, align: 'center' })({
  label: small('消耗', { size: 22 }),
  m_costIcon: loader({ w: 52, h: 52 }),
  m_txtCount: body('', { size: 26, bold: true }),
});
/** A skill of the pet. While it is locked, shows the level that unlocks it. */
export const PetSkillItem = button({ w: 100, h: 108 })({
  disc: shape({ center: 'x', y: 0, w: 76, h: 76, fill: g.night, line: g.rim, lineWidth: 3, round: true, shadow: 8 }),
  m_icon: loader({ center: 'x', y: 8, w: 60, h: 60 }),
  m_locked: group({ center: 'x', y: 3, w: 70, h: 70 })({
    shade: shape({ cover: true, fill: c.night, round: true, alpha: 0.65 }),
    sign: icon(lock, { center: true, w: 34, h: 34, color: c.pale, edge: c.night }),
  }),
  m_txtPartName: bright('', { center: 'x', bottom: 0 }),
});
export const PetLookItem = button({ w: 116, h: 132 })({
  ...choiceOnPicture,
  icon: loader({ center: 'x', y: 8, w: 84, h: 84 }),
  m_txt_name: bright('', { center: 'x', bottom: 8, w: 112, textAlign: 'center' }),
  m_huanhua: shape({ x: 6, y: 6, w: 18, h: 18, fill: c.live, line: c.night, round: true }),
});
export const PetActivateCost = component({ h: 60, flow: 'row', gap: 10, align: 'center' })({
  label: small('激活需要', { size: 22 }),
  m_icon: loader({ w: 52, h: 52 }),
  m_txt_counta: body('', { size: 26, bold: true }),
});
export const PetEquipItem = button({ w: 136, h: 148 })({
  ...choice,
  slot: group({ center: 'x', y: 12, w: 88, h: 88 })(slotParts),
  m_txt_name: body('', { center: 'x', bottom: 10, w: 132, textAlign: 'center', size: 20, bold: true }),
});
export const PetProItem = component({ w: 250, h: 34 })({
  m_txt_pro: body('', { x: 0, center: 'y', size: 22, markup: true }),
  m_arrow: icon(arrow, { right: 0, center: 'y', w: 22, h: 22, color: c.good, rotation: 270 }),
});
export const PetEquipPro = component({ w: 572, h: 190 })({
  now: shape({ x: 0, y: 0, w: 280, h: 190, fill: [c.white, c.paper], line: c.rim, radius: 12 }),
  m_equipProList: list(PetProItem, { x: 16, y: 44, w: 250, touch: false }),
  m_equipNextProList: list(PetProItem, { x: 308, y: 44, w: 250, touch: false }),
});
export const PetMaxTip = component({ w: 280, h: 190 })({
  word: heading('已达最高阶', { center: true }),
});
export const PetNoEquip = component({ h: 32 })({
  word: small('尚未佩戴', { size: 20, color: c.red }),
});

const { m_bg, ...head } = scenic('红颜', {
  y: -80,
  bottom: tab.pick(165, { gear: 300 }),
  crop: 'bottom',
  url: 'resource/zhcn/p/pet/bg.jpg',
});

export const Pet = component({ w: 640, h: 1136 })({
  m_tab: tab,
  m_bg,
  // Background at night, for looks of the pet that are women.
  m_bg1: loader({ x: 0, right: 0, y: 0, bottom: 300, crop: true, url: 'resource/zhcn/p/skill/jingmaiBg.jpg' }),
  m_bg2: loader({ center: 'x', y: 60, w: 600, h: 600, url: 'resource/zhcn/p/lib/rays.png', alpha: 0.35 }),
  m_bg3: glow({ center: 'x', bottom: 560, w: 560, h: 160 }),
  ...head,
  m_light: glow({ center: 'x', y: 150, w: 560, h: 480 }),
  m_figure: holder({ center: 'x', bottom: tab.pick(590, { looks: 520, gear: 735 }), w: 1, h: 1 }),
  m_icon_name: loader({ center: 'x', y: 126, w: 280, h: 64, show: tab.is('level', 'looks') }),
  m_baoji: Crit({ center: 'x', y: 470, show: false }),
  m_btn_attribute: SideButton('属性', { x: 14, y: 140, icon: 'resource/zhcn/p/main/attributes.png' }),
  m_btn_way: SideButton('获取', { x: 14, y: 246, icon: 'resource/zhcn/p/main/bag.png' }),
  m_petEquipList: list(PetSkillItem, { right: 8, y: 132, w: 100, gap: 0, show: tab.is('level') }),

  sheet: Paper({ x: 0, right: 0, bottom: 90, h: tab.pick(424, { looks: 300 }) }),
  m_zdl: Power({ center: 'x', bottom: tab.pick(482, { looks: 358 }) }),

  attributes: row({ center: 'x', bottom: 274, gap: 12, show: tab.is('level') })(growth),
  level: levelPage(tab.is('level'), {
    bar: {
      m_barbg: holder({ cover: true }),
      level: onBar({ m_txt_level: bright('', { size: 20, color: c.pale }) }),
      m_txtProgress: bright('', { center: true }),
    },
    cost: { m_cost: PetCost(), m_btnSelect: CheckBox('') },
    buttons: {
      m_btn_train: JadeButton('培养', { w: 272 }),
      m_btn_trainonce: GoldButton('自动提升', { w: 272 }),
    },
  }),

  looks: group({ cover: true, show: tab.is('looks') })({
    m_petlist: list(PetLookItem, { right: 8, y: 140, bottom: 430, w: 116, gap: 6 }),
    marks: column({ center: 'x', y: 194, gap: 6 })({
      m_stage: StageSign(),
      m_huanhua: bright('跟随中', { size: 24, color: c.live }),
    }),
    m_txt_des: body('', { center: 'x', bottom: 262, w: 540, h: 80, wrap: true, size: 22, textAlign: 'center', leading: 6 }),
    m_costActivite: PetActivateCost({ center: 'x', bottom: 196 }),
    buttons: row({ center: 'x', bottom: 122, gap: 28 })({
      m_btnJingjie: JadeButton('进阶', { w: 250 }),
      m_btn_change: GoldButton('幻化', { w: 250 }),
    }),
  }),

  gear: group({ cover: true, show: tab.is('gear') })({
    m_equipList: list(PetEquipItem, { center: 'x', bottom: 562, w: 574, h: 148, flow: 'row', gap: 10 }),
    m_proCom: PetEquipPro({ center: 'x', bottom: 274 }),
    m_txt_tip1: heading('当前属性', { x: 50, bottom: 424, size: 22 }),
    m_txt_tip2: heading('下一阶', { x: 342, bottom: 424, size: 22 }),
    m_no_equip: PetNoEquip({ x: 50, bottom: 424 }),
    m_maxTip: PetMaxTip({ x: 326, bottom: 274 }),
    m_gearCost: row({ center: 'x', bottom: 206, h: 50, gap: 10, align: 'center' })({
      label: small('消耗', { size: 22 }),
      m_txtGearCost: body('', { bold: true }),
      m_gearMade: row({ gap: 10, align: 'center' })({
        sign: icon(arrow, { w: 28, h: 28, color: c.good, rotation: 270 }),
        m_gearMadeIcon: loader({ w: 44, h: 44 }),
        m_txtGearMade: body('', { bold: true, color: c.good }),
      }),
    }),
    m_txt_link: small('获取装备', { right: 44, bottom: 146, size: 22, underline: true }),
    m_btn_com: GoldButton('合成', { center: 'x', bottom: 126, w: 260 }),
  }),

  tabs: footTabs({
    m_btn1: Tab('培养', { turns: tab.is('level'), w: 180 }),
    m_btn2: Tab('幻化', { turns: tab.is('looks'), w: 180 }),
    m_btn3: Tab('装备', { turns: tab.is('gear'), w: 180 }),
  }),
});
