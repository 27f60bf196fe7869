// Package "bag": screen with the hero's items
import { column, component, holder, list, loader, pages, row, shape } from '#engine/ui/layout';
import { duskAbove, footTabs, shade } from '#layouts/kit';
import { body, bright, CloseButton, c, GoldButton, g, PanelTop, PowerUp, slotParts, small, Tab, title } from '#layouts/lib';
import { FurnaceBg } from '#layouts/parts/popups';

const tab = pages('props', 'equip', 'runes', 'gems');

/**
 * Height of the item grid, which keeps its distance from the bottom of the page. Tall phones show more of the
 * background above it.
 */
const gridHeight = tab.pick(773, { equip: 703 });
const gridFoot = tab.pick(191, { equip: 261 });
const GRID_TOP = 964;

// Cell of the item grid. It consists of four layers, which are drawn by four lists on top of each other. The frame's
// centre is (57, 47) in each layer.
const cell = { w: 114, h: 122 };
export const bagFrame = component(cell)({
  // Piece of a wooden shelf below the item. The pieces of a row of cells join.
  shadow: shape({ x: 0, right: 0, y: 112, h: 10, fill: c.shade, alpha: 0.35 }),
  board: shape({ x: 0, right: 0, y: 90, h: 26, fill: [0xb87a44, 0x7c4826] }),
  edge: shape({ x: 0, right: 0, y: 90, h: 3, fill: 0xe8b878 }),
  m_itemBg: loader({ x: 13, y: 3, w: 88, h: 88, url: 'ui://lib/itembg1' }),
});
export const bagText = component(cell)({
  m_txtCount: bright('', { right: 18, y: 66, size: 18 }),
  m_txtName: bright('', { center: 'x', y: 91, size: 18, edge: 0x4a2410 }),
  m_zdlUp: PowerUp({ x: 74, y: 4 }),
});
export const bagIcon = component(cell)({ m_icon: loader({ x: 23, y: 13, w: 68, h: 68 }) });
export const bagEffect = component(cell)({});

const grid = { x: 35, w: 570, h: gridHeight, bottom: gridFoot, flow: 'wrap', virtual: true, touch: false } as const;

/** Background: a cabinet in a camp, with goods on its top. */
export const BagBg = component({ w: 640, h: 1136 })({
  m_bg: loader({ x: 0, right: 0, y: -80, bottom: GRID_TOP, crop: 'bottom', url: 'resource/zhcn/p/banner/travels.jpg' }),
  // On short phones and tablets the goods move behind the cabinet, because the page's head would cover them.
  room: column({ x: 0, right: 0, y: 130, bottom: GRID_TOP + 8 })({
    air: holder({ w: 1, h: 0, grow: 1 }),
    goods: loader({ w: 640, h: 170, url: 'resource/zhcn/p/bag/goods.png' }),
  }),
  above: duskAbove(130, 80),
  dusk: duskAbove(110, 80),
  wood: shape({ x: 0, right: 0, bottom: 0, h: GRID_TOP + 6, fill: g.wood }),
  top: shape({
    x: -6,
    right: -6,
    bottom: GRID_TOP + 2,
    h: 20,
    fill: [0xe0a868, 0x8a5228],
    line: c.umber,
    lineWidth: 2,
    radius: 8,
    shadow: 10,
  }),
});

export const Bag = component({ w: 640, h: 1136 })({
  m_tab: tab,
  m_panelBg: BagBg({ cover: true }),
  m_panelTop: PanelTop(),
  name: title('背包', { x: 90, y: 30 }),
  // Cloth behind the cells, in a different colour on each tab
  lining: shape({
    x: 29,
    right: 29,
    bottom: 186,
    h: GRID_TOP - 186,
    fill: tab.pick(g.lacquer, { equip: g.slate, runes: g.plum, gems: g.teal }),
    line: c.umber,
    lineWidth: 4,
  }),
  below: shade({ x: 31, right: 31, bottom: 188, h: 300, alpha: 0.5 }),
  m_list: list(bagFrame, grid),
  m_effList: list(bagEffect, grid),
  m_iconList: list(bagIcon, { ...grid, touch: true }),
  m_txtList: list(bagText, grid),
  m_line: shape({ x: 0, right: 0, bottom: tab.pick(180, { equip: 250 }), h: 11, fill: [0xe0a868, 0x8a5228], shadow: 8 }),
  m_bag: holder({ x: 0, y: 0, w: 1, h: 1 }),
  hint: row({ center: 'x', bottom: 204, gap: 8, show: tab.is('equip') })({
    arrow: PowerUp(),
    text: bright('穿上后战力会提升', { size: 22 }),
  }),
  m_rongliang: row({ x: 36, bottom: 126, gap: 8 })({
    label: bright('容量', { size: 22, color: c.pale }),
    m_txtCount: bright('0/100', { size: 26 }),
  }),
  m_btnHuishou: GoldButton('熔炼', { right: 32, bottom: 108, w: 200 }),
  tabs: footTabs({
    m_btn1: Tab('道具', { turns: tab.is('props') }),
    m_btn2: Tab('装备', { turns: tab.is('equip') }),
    m_btn3: Tab('神纹', { turns: tab.is('runes') }),
    m_btn4: Tab('宝石', { turns: tab.is('gems') }),
  }),
});

export const recoveryItem = component({ w: 88, h: 122 })({ ...slotParts, m_txtName: body('', { center: 'x', y: 91, size: 18 }) });
export const Recovery = component({ w: 560, h: 690 })({
  m_tipsBg: FurnaceBg({ cover: true }),
  name: title('熔炼', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 8 }),
  m_txtDesc: small('', { x: 40, right: 40, y: 86, wrap: true, textAlign: 'center' }),
  m_list: list(recoveryItem, { x: 74, y: 158, w: 412, h: 406, flow: 'wrap', gap: 20 }),
  m_btnHuishou: GoldButton('全部熔炼', { center: 'x', bottom: 36, w: 280 }),
});
