// Package "equip": strengthening, gems and stars of the gear in the eight equipment slots

import emblem from '@iconify-icons/game-icons/anvil';
import lock from '@iconify-icons/game-icons/padlock';
import arrow from '@iconify-icons/game-icons/plain-arrow';
import star from '@iconify-icons/game-icons/round-star';
import { button, column, component, group, icon, list, loader, pages, row, shape } from '#engine/ui/layout';
import { choice, disc, footTabs, Glass, Power, SideButton, scenic, sheet } from '#layouts/kit';
import { AddButton, body, bright, c, GoldButton, g, heading, JadeButton, PowerUp, Slot, small, Tab } from '#layouts/lib';

const Paper = sheet(g.clay, emblem);

const tab = pages('strengthen', 'gems', 'stars');

// ---- star icons by colour; the first one means no star
const starOf = (color: number, alpha = 1) =>
  component({ w: 48, h: 48 })({ sign: icon(star, { cover: true, color, edge: c.night, alpha }) });
export const star1 = starOf(c.dusk);
export const star2 = starOf(0x8fe06a);
export const star3 = starOf(0x6ac2ff);
export const star4 = starOf(0xd08bff);
export const star5 = starOf(0xffa94a);
export const star6 = starOf(0xff6a5c);
export const StarIcon = component({ w: 48, h: 48 })({ m_icon: loader({ cover: true, url: 'ui://equip/star1' }) });

// ---- equipment slots
export const EquipItem = button({ w: 134, h: 122 })({
  ...choice,
  m_slot: Slot({ center: 'x', y: 5 }),
  m_txtLevel: bright('', { right: 20, y: 64, color: c.live }),
  m_txtName: small('', { center: 'x', bottom: 0, color: c.ink }),
});
export const SelectItem = component({ w: 150, h: 150, pivot: [0.5, 0] })({
  disc: shape({ cover: true, ...disc }),
  m_slot: Slot({ center: true, scale: 1.25, pivot: [0.5, 0.5] }),
  m_txtLevel: bright('', { center: 'x', bottom: -12, size: 30, color: c.pale }),
});
export const GemItem = component({ w: 132, h: 136 })({
  m_txtbg: Glass({ x: 0, right: 0, bottom: 0, h: 38 }),
  disc: shape({ center: 'x', y: 0, w: 92, h: 92, ...disc }),
  m_defaultIcon: loader({ center: 'x', y: 14, w: 64, h: 64, alpha: 0.35 }),
  m_gem: Slot({ center: 'x', y: 2 }),
  m_lock: icon(lock, { center: 'x', y: 18, w: 52, h: 52, color: c.pale, edge: c.night }),
  m_txt: bright('', { center: 'x', bottom: 5 }),
  m_txtLimit: bright('', { center: 'x', bottom: 5, color: c.pale }),
  m_up: PowerUp({ right: 16, y: 2 }),
});

// ---- the equipment screen
const SHEET = 560;
const price = { size: 24, bold: true } as const;
const picture = () => loader({ w: 36, h: 36 });

export const Equip = component({ w: 640, h: 1136 })({
  m_c1: tab,
  ...scenic('锻造', { y: -80, bottom: 240, crop: 'bottom', url: 'resource/zhcn/p/equip/bg.jpg' }),

  stage: group({ x: 0, right: 0, y: 112, bottom: SHEET + 122 })({
    m_selectItem: SelectItem({ center: 'x', bottom: tab.pick(130, { gems: 76 }) }),
    strip: Glass({ center: 'x', bottom: 22, w: 600, h: 60, show: tab.is('stars') }),
    m_starList: list(StarIcon, { center: 'x', bottom: 26, w: 570, h: 52, flow: 'row', gap: 10, show: tab.is('stars'), touch: false }),
    gems: group({ center: 'x', bottom: 14, w: 560, h: 290, show: tab.is('gems') })({
      m_gemItem1: GemItem({ x: 0, y: 0 }),
      m_gemItem2: GemItem({ right: 0, y: 0 }),
      m_gemItem3: GemItem({ x: 0, y: 150 }),
      m_gemItem4: GemItem({ right: 0, y: 150 }),
    }),
  }),

  sheet: Paper({ x: 0, right: 0, bottom: 90, h: SHEET }),
  m_zdl: Power({ center: 'x', bottom: 90 + SHEET - 32 }),
  m_equipList: list(EquipItem, { center: 'x', bottom: 360, w: 566, h: 254, flow: 'wrap', gap: 10 }),

  step: column({ center: 'x', bottom: 108, w: 572, h: 240, gap: 8, align: 'center', justify: 'end', show: tab.is('strengthen', 'stars') })({
    m_txtTitle: heading('', { size: 24 }),
    m_txtMax: heading('', { size: 28, color: c.good }),
    m_gains: row({ gap: 10 })({
      now: group({ w: 264, h: 52 })({
        ground: shape({ cover: true, fill: [c.white, c.paper], line: c.rim, radius: 12 }),
        m_txtNow: body('', { center: true, size: 20 }),
      }),
      sign: icon(arrow, { w: 30, h: 30, color: c.good, rotation: 270 }),
      next: group({ w: 264, h: 52 })({
        ground: shape({ cover: true, fill: g.better, line: c.good, radius: 12 }),
        m_txtNext: body('', { center: true, size: 20, color: c.good, bold: true }),
      }),
    }),
    m_cost: row({ h: 44, gap: 8, show: tab.is('strengthen') })({
      label: small('消耗', { size: 22 }),
      m_costIcon: picture(),
      m_txtCost: body('', price),
    }),
    strengthen: row({ gap: 28, show: tab.is('strengthen') })({
      m_btnQianghua: JadeButton('强化', { w: 260 }),
      m_btnYijianqianghua: GoldButton('一键强化', { w: 260 }),
    }),
    stars: row({ gap: 12, show: tab.is('stars') })({
      normal: column({ gap: 2, align: 'center' })({
        m_price: row({ h: 44, gap: 6 })({
          m_costIcon2: picture(),
          m_txtCost2: body('', price),
          way: group({ w: 34, h: 44 })({ m_btn_way0: AddButton({ x: -15, y: -10 }) }),
        }),
        m_btnShengxing: JadeButton('升星', { w: 182 }),
      }),
      perfect: column({ gap: 2, align: 'center' })({
        m_perfectPrice: row({ h: 44, gap: 6 })({
          m_costIcon3: picture(),
          m_txtCost3: body('', price),
          way: group({ w: 34, h: 44 })({ m_btn_way1: AddButton({ x: -15, y: -10 }) }),
        }),
        m_btnWanmeishengxing: JadeButton('完美升星', { w: 182 }),
      }),
      auto: column({ gap: 2, align: 'center' })({
        m_chance: row({ h: 44, gap: 6 })({ label: small('成功率'), m_txtChance: body('', price) }),
        m_btnYijianshengxing: GoldButton('自动升星', { w: 182 }),
      }),
    }),
  }),

  gemFoot: column({ center: 'x', bottom: 130, gap: 22, align: 'center', show: tab.is('gems') })({
    m_txtHelp: small('', { size: 22 }),
    m_btnGemOnekey: GoldButton('一键镶嵌', { w: 300 }),
  }),

  m_btnGetway: SideButton('获取', {
    right: 20,
    bottom: tab.pick(900, { gems: 122 }),
    icon: 'resource/zhcn/p/main/bag.png',
    show: tab.is('strengthen', 'gems'),
  }),

  tabs: footTabs({
    m_btn1: Tab('强化', { turns: tab.is('strengthen'), w: 180 }),
    m_btn2: Tab('宝石', { turns: tab.is('gems'), w: 180 }),
    m_btn3: Tab('升星', { turns: tab.is('stars'), w: 180 }),
  }),
});
