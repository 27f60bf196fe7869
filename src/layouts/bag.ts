// Package "bag"
import { component, holder, list, loader, pages, row, shape } from '#engine/ui/layout';
import { footTabs } from './kit';
import { body, bright, CloseButton, c, GoldButton, g, PanelTop, PopupBg, PowerUp, panelBg, slotParts, small, Tab, title } from './lib';

const Leather = panelBg(g.straw);
const tab = pages('props', 'equip', 'runes', 'gems');

// One cell in four layers, drawn by four lists that lie over one another. The frame's centre is (57, 47) in each.
const cell = { w: 114, h: 122 };
export const bagFrame = component(cell)({ m_itemBg: loader({ x: 13, y: 3, w: 88, h: 88, url: 'ui://lib/itembg1' }) });
export const bagText = component(cell)({
  m_txtCount: bright('', { right: 18, y: 66, size: 18 }),
  m_txtName: body('', { center: 'x', y: 91, size: 18 }),
  m_zdlUp: PowerUp({ x: 74, y: 4 }),
});
export const bagIcon = component(cell)({ m_icon: loader({ x: 23, y: 13, w: 68, h: 68 }) });
export const bagEffect = component(cell)({});

const grid = { x: 35, y: 136, w: 570, bottom: tab.pick(191, { equip: 236 }), flow: 'wrap', virtual: true, touch: false } as const;

export const Bag = component({ w: 640, h: 1136 })({
  m_tab: tab,
  m_panelBg: Leather({ cover: true }),
  m_panelTop: PanelTop(),
  name: title('背包', { x: 90, y: 30 }),
  m_list: list(bagFrame, grid),
  m_effList: list(bagEffect, grid),
  m_iconList: list(bagIcon, { ...grid, touch: true }),
  m_txtList: list(bagText, grid),
  m_line: shape({ x: 24, right: 24, bottom: 186, h: 2, fill: c.rim }),
  m_bag: holder({ x: 0, y: 0, w: 1, h: 1 }),
  hint: row({ center: 'x', bottom: 196, gap: 8, show: tab.is('equip') })({
    arrow: PowerUp(),
    text: small('穿上后战力会提升', { size: 22 }),
  }),
  m_rongliang: row({ x: 36, bottom: 126, gap: 8 })({
    label: small('容量', { size: 22 }),
    m_txtCount: body('0/100', { bold: true }),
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
  m_tipsBg: PopupBg({ cover: true }),
  name: title('熔炼', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 8 }),
  m_txtDesc: small('', { x: 40, right: 40, y: 86, wrap: true, textAlign: 'center' }),
  m_list: list(recoveryItem, { x: 74, y: 158, w: 412, h: 406, flow: 'wrap', gap: 20 }),
  m_btnHuishou: GoldButton('全部熔炼', { center: 'x', bottom: 36, w: 280 }),
});
