// Package "fubenmaterials": material dungeons, errands and the treasure palace
import scroll from '@iconify-icons/game-icons/scroll-unfurled';
import { button, component, group, icon, list, loader, pages, row, shape } from '#engine/ui/layout';
import { disc, duskAbove, glow, nobodyHere, shade } from '#layouts/kit';
import {
  AddButton,
  body,
  bright,
  Card,
  CloseButton,
  c,
  GoldButton,
  g,
  heading,
  JadeButton,
  PanelTop,
  PopupBg,
  panelBg,
  rarity,
  Slot,
  small,
  Tab,
  title,
} from '#layouts/lib';

const tab = pages('dungeons', 'errands', 'palace');

/** Small slot for an item, with its count in letters of the usual size */
const Prize = component({ w: 70, h: 70 })({
  m_itemBg: loader({ cover: true, url: 'ui://lib/itembg1' }),
  m_icon: loader({ x: 8, y: 8, w: 54, h: 54 }),
  m_txtCount: bright('', { x: 3, y: 44, w: 64, textAlign: 'right', size: 18 }),
});

/**
 * Entry for a group of material dungeons: its picture, and the rewards of the floor that the hero can enter. At the
 * bottom are the remaining attempts and the condition of the next floor.
 */
export const fubenMaterialsItem = component({ w: 600, h: 180 })({
  rim: shape({ cover: true, fill: g.rim, radius: 14, shadow: 5 }),
  m_bg: loader({ x: 3, y: 3, right: 3, bottom: 45, crop: true }),
  dusk: shape({ x: 3, y: 3, right: 3, bottom: 45, fill: c.night, alpha: 0.3 }),
  foot: shape({ x: 3, right: 3, bottom: 3, h: 42, fill: g.night, radius: 10 }),
  m_icon: loader({ x: 14, y: 14, w: 106, h: 106 }),
  head: row({ x: 128, y: 8, gap: 12 })({
    m_txt_name: title('铸兵炉', { size: 30 }),
    m_txt_level: bright('第1层', { size: 22, color: c.pale }),
  }),
  m_list: list(Prize, { x: 128, y: 58, w: 292, h: 70, flow: 'row', gap: 4 }),
  m_weekend: group({ right: 14, y: 10, w: 128, h: 34 })({
    cloth: shape({ cover: true, fill: g.red, line: c.pale, radius: 8, shadow: 4 }),
    word: bright('周末双倍', { center: true, edge: c.wine }),
  }),
  m_btn_start: GoldButton('挑战', { right: 14, y: 56, w: 150 }),
  m_txt_count: bright('挑战次数：2', { x: 20, bottom: 12, color: c.live }),
  m_btn_add: AddButton({ x: 136, bottom: -8 }),
  m_txt_limit: bright('通过1层秘境且到达17级可开启第2层', { right: 18, bottom: 13, size: 18, color: c.pale }),
});

const quality = (level: keyof typeof rarity) =>
  component({ w: 600, h: 184 })({
    rim: shape({ cover: true, fill: rarity[level], radius: 14, shadow: 6 }),
    place: loader({ cover: 5, crop: true, url: `resource/zhcn/p/materials/errand${Math.min(6, Math.max(2, level))}.png` }),
    dusk: shape({ cover: 5, fill: c.night, alpha: 0.22 }),
    ribbon: shape({ x: 5, y: 5, w: 590, h: 46, fill: rarity[level], alpha: 0.86 }),
    gloss: shape({ x: 5, y: 5, w: 590, h: 16, fill: c.white, alpha: 0.18 }),
  });
export const q1 = quality(1);
export const q2 = quality(2);
export const q3 = quality(3);
export const q4 = quality(4);
export const q5 = quality(5);
export const q6 = quality(6);
export const q7 = quality(7);

export const YuanguItem = component({ w: 600, h: 184 })({
  m_quality: loader({ cover: true, url: 'ui://fubenmaterials/q4' }),
  m_txt_name: bright('', { x: 20, y: 11, size: 26 }),
  m_txt_time: bright('', { right: 20, y: 12, size: 24, markup: true }),
  m_list: list(Slot, { x: 20, y: 72, w: 380, h: 88, flow: 'row', gap: 8 }),
  m_btn_blue: JadeButton('派遣', { right: 18, y: 90, w: 160 }),
  m_btn_btn: GoldButton('快速完成', { right: 18, y: 90, w: 160, show: false }),
});

const chosen = pages('up', 'on');
const card = (level: keyof typeof rarity) =>
  component({ w: 128, h: 168 })({
    rim: shape({ cover: true, fill: rarity[level], radius: 12 }),
    well: shape({ cover: 4, fill: g.night, radius: 9 }),
    light: shape({ cover: 4, fill: { color: rarity[level][0], from: 'center' }, alpha: 0.7 }),
  });
export const quality_1 = card(1);
export const quality_2 = card(2);
export const quality_3 = card(3);
export const quality_4 = card(4);
export const quality_5 = card(5);
export const quality_6 = card(6);
export const quality_7 = card(7);

/** Card of a god that the player can send on an errand. A selected card rises and glows. */
export const GodItem = button({ w: 128, h: 184, mode: 'check' })({
  chosen,
  light: shape({ x: -14, right: -14, y: -14, bottom: -10, fill: { color: c.gold, from: 'center' }, show: chosen.is('on') }),
  card: group({ x: 0, y: chosen.pick(14, { on: 2 }), w: 128, h: 168 })({
    m_quality: loader({ cover: true, url: 'ui://fubenmaterials/quality_4' }),
    m_icon: loader({ x: 6, right: 6, y: 6, bottom: 6 }),
    foot: shape({ x: 4, right: 4, bottom: 4, h: 36, fill: chosen.pick(c.night, { on: c.wine }), alpha: 0.85, radius: 8 }),
    m_txt_name: bright('', { center: 'x', bottom: 8 }),
    halo: shape({ cover: true, line: c.pale, lineWidth: 4, radius: 12, show: chosen.is('on') }),
  }),
});

export const YuanguPaiqian = component({ w: 600, h: 730 })({
  ground: PopupBg({ cover: true }),
  name: title('仙神派遣', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 8 }),
  m_txt_name: heading('', { x: 36, y: 90, markup: true, size: 24 }),
  m_txt_des: body('', { x: 36, y: 128, w: 528, wrap: true, markup: true, size: 22 }),
  m_txt_num: body('', { x: 36, y: 188, markup: true, size: 22 }),
  m_list: list(GodItem, { x: 26, right: 26, y: 226, bottom: 112, flow: 'wrap', gap: 10, virtual: true, selects: false }),
  m_txt_empty: nobodyHere('没有空闲的仙神，可在天书中激活', { center: 'x', y: 250 }),
  m_btn_paiqian: GoldButton('派遣', { center: 'x', bottom: 32, w: 260 }),
});

const Help = button({ w: 64, h: 64 })({
  plate: shape({ center: true, w: 54, h: 54, ...disc }),
  sign: icon(scroll, { center: true, w: 32, h: 32, color: c.pale }),
});

export const FubenMaterials = component({ w: 640, h: 1136 })({
  m_c1: tab,
  m_panelBg: panelBg(g.mint, 'ruins')({ cover: true }),
  m_panelTop: PanelTop(),
  name: title('秘境', { x: 90, y: 30 }),
  // Aligned to the left, so that locked tabs don't move the others.
  tabs: row({ x: 30, y: 132, gap: 8 })({
    m_btn_0: Tab('材料秘境', { turns: tab.is('dungeons'), w: 150 }),
    m_btn_1: Tab('远古派遣', { turns: tab.is('errands'), w: 150 }),
    m_btn_2: Tab('地宫寻宝', { turns: tab.is('palace'), w: 150 }),
  }),
  m_btnHelp: Help({ right: 20, y: 132 }),

  dungeons: group({ x: 20, y: 206, right: 20, bottom: 20, show: tab.is('dungeons') })({
    m_list: list(fubenMaterialsItem, { x: 0, y: 0, right: 0, bottom: 84, flow: 'column', gap: 12, virtual: true }),
    m_txt_desc: small('', { x: 4, bottom: 14, w: 372, size: 19, wrap: true }),
    m_btnSaodang: JadeButton('一键扫荡', { right: 0, bottom: 0, w: 220 }),
  }),

  errands: group({ x: 20, y: 206, right: 20, bottom: 20, show: tab.is('errands') })({
    m_txt_count: heading('剩余次数：10/10', { x: 4, y: 0, size: 24 }),
    m_yuangulist: list(YuanguItem, { x: 0, y: 44, right: 0, bottom: 84, flow: 'column', gap: 12 }),
    buttons: row({ center: 'x', bottom: 0, gap: 24 })({
      m_btn_free: JadeButton('免费刷新(3/3)', { w: 264 }),
      m_btn_all: GoldButton('50元宝刷新', { w: 264 }),
    }),
  }),

  m_palace: group({ x: 20, y: 206, right: 20, bottom: 24, show: tab.is('palace') })({
    stage: group({ x: 0, y: 0, right: 0, bottom: 402 })({
      picture: loader({ cover: true, crop: true, url: 'resource/zhcn/p/materials/palace.png' }),
      light: glow({ center: 'x', bottom: -40, w: 460, h: 460, alpha: 0.55 }),
      boss: loader({ center: 'x', bottom: 0, w: 340, h: 340, url: 'resource/zhcn/p/boss/boss_09.png' }),
      above: duskAbove(90),
      name: title('地宫寻宝', { center: 'x', y: 14 }),
      below: shade({ x: 0, right: 0, bottom: 0, h: 120 }),
      chest: loader({ center: 'x', bottom: 10, w: 130, h: 130, url: 'resource/zhcn/p/materials/chest.png' }),
    }),
    rewards: group({ x: 0, right: 0, bottom: 246, h: 140 })({
      ground: Card({ cover: true }),
      label: heading('寻宝奖励', { x: 18, y: 4, size: 22 }),
      m_list3: list(Slot, { x: 18, y: 42, right: 18, h: 88, flow: 'row', gap: 8 }),
    }),
    m_txt_tip: small('', { x: 8, right: 8, bottom: 88, h: 146, wrap: true, leading: 6 }),
    foot: row({ x: 8, right: 8, bottom: 0, h: 72, justify: 'between' })({
      m_cost: row({ gap: 8 })({
        m_costIcon: loader({ w: 52, h: 52 }),
        m_txtCount: body('0/1', { bold: true }),
        m_btn_way: JadeButton('获取', { w: 130 }),
      }),
      m_txtRunning: body('寻宝进行中', { bold: true, show: false }),
      m_btn_enterPalace: GoldButton('进入地宫', { w: 240 }),
    }),
  }),
});
