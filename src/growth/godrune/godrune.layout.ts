// Package "godrune": the hero's runes, and their improvement

import arrow from '@iconify-icons/game-icons/plain-arrow';
import rune from '@iconify-icons/game-icons/rune-stone';
import { bar, button, component, group, icon, list, loader, numbered, type Paint, pages, row, shape } from '#engine/ui/layout';
import { disc, footTabs, Glass, glow, Power, SideButton, scenic, sheet, turningCircle } from '#layouts/kit';
import { AddButton, body, bright, Card, c, GoldButton, g, JadeButton, PowerUp, Slot, slotParts, small, Tab } from '#layouts/lib';

export { Power as RuneZdl };

const tab = pages('wear', 'strengthen', 'refine');

export const RuneSlot = component({ w: 150, h: 142 })({
  disc: shape({ center: 'x', y: 0, w: 104, h: 104, ...disc }),
  add: AddButton({ center: 'x', y: 20, touch: false }),
  m_slot: Slot({ center: 'x', y: 8 }),
  m_namebg: Glass({ x: 0, right: 0, bottom: 0, h: 36 }),
  m_txt_name: bright('', { center: 'x', bottom: 6 }),
  m_uptip: PowerUp({ right: 20, y: 4, w: 32, h: 32 }),
});
export const RuneProItem = component({ w: 268, h: 42 })({
  pill: shape({ x: 0, right: 12, y: 2, bottom: 2, fill: [0x7a55b8, 0x4a2f86], radius: 19 }),
  m_txt_pro: bright('', { x: 22, center: 'y', size: 22 }),
});
const stroke = (rotation: number) => shape({ center: true, w: 20, h: 5, fill: c.white, radius: 2, rotation });
/** Button that takes an item out of a cell. Drawn smaller than the area that accepts taps. */
const Remove = button({ w: 64, h: 64 })({
  face: shape({ cover: 13, fill: g.red, line: g.rim, lineWidth: 2, round: true }),
  a: stroke(45),
  b: stroke(-45),
});
const EmptyCell = button({ w: 88, h: 88 })({ add: AddButton({ center: true, touch: false }) });
export const RuneFodderItem = component({ w: 100, h: 116 })({
  m_itemBg: loader({ x: 0, y: 6, w: 88, h: 88, url: 'ui://lib/itembg1' }),
  m_icon: loader({ x: 10, y: 16, w: 68, h: 68 }),
  m_click: EmptyCell({ x: 0, y: 6 }),
  m_btn_close: Remove({ x: 47, y: -20 }),
});
/** Name of the item in a cell, below its picture. */
export const RuneFodderName = component({ w: 100, h: 116 })({
  m_txtName: small('', { x: 0, w: 92, textAlign: 'center', bottom: 0, size: 18 }),
});
/** The rune selected for strengthening or refinement, shown large. */
const ChosenRune = component({ w: 88, h: 88 })(slotParts);
const chosenRune = { center: 'x', y: 42, scale: 2.1, pivot: [0.5, 0] } as const;

/** Style of the texts for an attribute: its current value, and the bonus of the next upgrade. */
const gain = { size: 22, markup: true, leading: 2 } as const;
const towards = (y: number) => icon(arrow, { x: 271, y, w: 30, h: 30, color: c.good, rotation: 270 });
const now = { fill: [c.white, c.paper], line: c.rim, radius: 12 } as const;
const next = { fill: g.better, line: c.good, radius: 12 } as const;

/**
 * Progress bar without a background. Two of them are drawn on top of each other: one for the experience that a rune
 * has, one for its experience after the upgrade.
 */
const filling = (fill: Paint) => bar({ w: 400, h: 32 })({ bar: shape({ x: 4, y: 4, right: 4, bottom: 4, fill, radius: 12 }) });
const Reached = filling([0xf08a5d, c.red]);
const ToCome = filling(g.leaf);

const SHEET = 560;
const REFINE = 440;
const sheetHeight = tab.pick(SHEET, { wear: 390, refine: REFINE });
const Lilac = sheet(g.lilac, rune, 0x6a3fa8);
const ring = [
  { x: 245, y: 10 },
  { x: 450, y: 140 },
  { x: 380, y: 330 },
  { x: 110, y: 330 },
  { x: 40, y: 140 },
] as const;

export const GodRune = component({ w: 640, h: 1136 })({
  m_c1: tab,
  ...scenic('神纹', { y: -80, bottom: 400, url: 'resource/zhcn/p/godrune/bg.jpg' }),

  // ---- worn runes
  worn: group({ x: 0, right: 0, y: 130, h: 480, show: tab.is('wear') })({
    light: glow({ center: 'x', y: 20, w: 460, h: 460 }),
    circle: shape({ center: 'x', y: 70, w: 340, h: 340, line: c.gold, lineWidth: 3, round: true, alpha: 0.6 }),
    m_zdl: Power({ center: 'x', y: 208 }),
    ...numbered('m_icon_', 0, 4, (index) => RuneSlot(ring[index]!)),
  }),

  // ---- selected rune
  chosen: group({
    x: 0,
    right: 0,
    y: 130,
    bottom: tab.pick(90 + SHEET, { refine: 90 + REFINE }),
    show: tab.is('strengthen', 'refine'),
  })({
    light: glow({ center: 'x', y: -130, w: 540, h: 540 }),
    circle: turningCircle({ y: -76, w: 420, h: 420 }),
    disc: shape({ center: 'x', y: 10, w: 248, h: 248, ...disc }),
    m_selectEquip: ChosenRune({ ...chosenRune, show: tab.is('strengthen') }),
    m_selectRefineEquip: ChosenRune({ ...chosenRune, show: tab.is('refine') }),
    m_btn_round: JadeButton('选择', { right: 16, y: 102, w: 150, show: tab.is('strengthen') }),
    m_btn_refine: JadeButton('选择', { right: 16, y: 102, w: 150, show: tab.is('refine') }),
  }),
  m_btnHelp: SideButton('说明', { x: 20, y: 180, icon: 'resource/zhcn/p/main/master.png' }),

  sheet: Lilac({ x: 0, right: 0, bottom: 90, h: sheetHeight }),

  attributes: group({ x: 34, right: 34, bottom: 110, h: 340, show: tab.is('wear') })({
    m_proList: list(RuneProItem, { x: 24, y: 0, w: 548, h: 180, flow: 'wrap', gap: 4, touch: false }),
    m_txt_tip: small('', { center: 'x', y: 196, size: 22 }),
    buttons: row({ center: 'x', bottom: 22, gap: 24 })({
      m_btn_go: JadeButton('获取神纹', { w: 250 }),
      m_btn_change: GoldButton('一键穿戴', { w: 250 }),
    }),
  }),

  strengthen: group({ x: 34, right: 34, bottom: 106, h: SHEET - 30, show: tab.is('strengthen') })({
    m_s_zdl: Power({ center: 'x', y: -50 }),
    exp: group({ x: 10, right: 10, y: 26, h: 32 })({
      groove: shape({ cover: true, fill: c.night, line: c.rim, radius: 16 }),
      m_bar_add: ToCome({ cover: true }),
      m_bar_jindu: Reached({ cover: true }),
      m_txt_curbar: bright('', { center: true, size: 20 }),
    }),
    m_strengthenGains: group({ x: 0, right: 0, y: 70, h: 96 })({
      left: shape({ x: 0, y: 0, w: 268, h: 96, ...now }),
      right: shape({ right: 0, y: 0, w: 268, h: 96, ...next }),
      m_txt_level: body('', { x: 16, y: 14, ...gain }),
      m_txt_curPro: body('', { x: 16, y: 52, ...gain }),
      m_r0: towards(15),
      m_r1: towards(53),
      m_txt_addlevel: body('', { x: 318, y: 14, ...gain }),
      m_txt_nextPro: body('', { x: 318, y: 52, ...gain }),
    }),
    m_qianghuaTip: group({ x: 0, right: 0, y: 70, h: 96 })({
      ground: Card({ cover: true }),
      text: small('请先穿戴或选择一枚神纹', { center: true, size: 24 }),
    }),
    m_equiplist: list(RuneFodderItem, { center: 'x', y: 174, w: 540, h: 242, flow: 'wrap', gap: 10 }),
    m_txtList: list(RuneFodderName, { center: 'x', y: 174, w: 540, h: 242, flow: 'wrap', gap: 10, touch: false }),
    m_btn_qianghua: GoldButton('强化', { center: 'x', bottom: 16, w: 280 }),
  }),

  refine: group({ x: 34, right: 34, bottom: 106, h: REFINE - 30, show: tab.is('refine') })({
    m_r_zdl: Power({ center: 'x', y: -50 }),
    m_refineGains: group({ x: 0, right: 0, y: 40, h: 110 })({
      left: shape({ x: 0, y: 0, w: 268, h: 110, ...now }),
      right: shape({ right: 0, y: 0, w: 268, h: 110, ...next }),
      m_txt_curJL: body('', { x: 16, y: 20, ...gain }),
      m_txt_curSX: body('', { x: 16, y: 60, ...gain }),
      m_r2: towards(21),
      m_r3: towards(61),
      m_txt_addrfline: body('', { x: 318, y: 20, ...gain }),
      m_txt_nextSX: body('', { x: 318, y: 60, ...gain }),
    }),
    m_jinglianTip: group({ x: 0, right: 0, y: 40, h: 110 })({
      ground: Card({ cover: true }),
      text: small('仙品及以上的神纹可以精炼', { center: true, size: 24 }),
    }),
    m_costs: row({ center: 'x', y: 172, h: 140, gap: 80 })({
      copies: group({ w: 110, h: 140 })({
        m_cost0: Slot({ center: 'x', y: 0 }),
        m_txt_cost1: body('', { center: 'x', y: 98, bold: true }),
      }),
      material: group({ w: 110, h: 140 })({
        m_cost1: Slot({ center: 'x', y: 0 }),
        m_txt_cost2: body('', { center: 'x', y: 98, bold: true }),
      }),
    }),
    m_btn_cost: GoldButton('精炼', { center: 'x', bottom: 10, w: 280 }),
  }),

  tabs: footTabs({ m_TabList: list(Tab, { w: 391, h: 64, flow: 'row', gap: 8 }) }),
});
