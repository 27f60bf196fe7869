// Package "grouppurchase": packs that the payments of all players together unlock
import emblem from '@iconify-icons/game-icons/present';
import { component, group, list, loader, pages, row, shape } from '#engine/ui/layout';
import { duskAbove, footTabs, Glass, ownRow, PriceButton, Ribbon, shade, sheet } from '#layouts/kit';
import { Bar, bright, c, GoldButton, g, heading, PanelTop, Slot, small, Tab, title } from '#layouts/lib';
import { timeLeft } from '#layouts/parts/offers';

import { RankItem } from '../openingweek/sevenactivity.layout';

const Paper = sheet(g.plum, emblem);

export { RankItem };

const lock = pages('locked', 'open');
/** A mark on the bar, with the sum that unlocks a pack. */
export const TierMark = component({ w: 84, h: 62 })({
  m_lock: lock,
  disc: shape({
    center: 'x',
    y: 0,
    w: 34,
    h: 34,
    fill: lock.pick(g.night, { open: g.gold }),
    line: c.pale,
    lineWidth: 3,
    round: true,
    shadow: 4,
  }),
  m_txtNeed: bright('', { x: 0, w: 84, bottom: 0, textAlign: 'center', color: lock.pick(c.white, { open: c.live }) }),
});

export const TierItem = component({ w: 608, h: 164 })({
  m_lock: lock,
  ground: shape({
    cover: true,
    fill: lock.pick(g.card, { open: g.ready }),
    line: lock.pick(c.rim, { open: c.gold }),
    lineWidth: 2,
    radius: 14,
    shadow: 5,
  }),
  m_txtName: heading('', { x: 96, y: 14, size: 24 }),
  m_list: list(Slot, { x: 18, y: 58, w: 290, h: 88, flow: 'row', gap: 10, selects: false }),
  m_txtCount: small('', { x: 0, right: 22, y: 52, textAlign: 'right', markup: true }),
  m_btnBuy: PriceButton({ right: 16, y: 84 }),
  m_discount: Ribbon({ x: 8, y: 12 }),
});

const page = pages('packs', 'ranks');
export const GroupPurchase = component({ w: 640, h: 1136 })({
  m_c1: page,
  m_bg: loader({ x: 0, right: 0, y: -80, h: 440, crop: true }),
  above: duskAbove(150, 80),
  below: shade({ x: 0, right: 0, y: 180, h: 180 }),
  m_panelTop: PanelTop(),
  name: title('全民团购', { x: 24, y: 176, size: 50 }),
  m_txtRate: bright('', { x: 24, y: 252, size: 24, color: c.pale }),
  clock: timeLeft({ right: 16, y: 272 }),
  sheet: Paper({ x: 0, right: 0, y: 322, bottom: 90 }),
  packs: group({ x: 16, right: 16, y: 342, bottom: 96, show: page.is('packs') })({
    wealth: group({ x: 0, right: 0, y: 0, h: 132 })({
      plate: Glass({ cover: true }),
      texts: row({ x: 20, right: 20, y: 12, h: 30, justify: 'between' })({
        m_txtServerWealth: bright('', { size: 24, color: c.pale }),
        m_txtUserWealth: bright('', { size: 24 }),
      }),
      m_bar: Bar({ x: 10, right: 10, y: 60 }),
      m_markList: list(TierMark, { x: 10, right: 10, y: 56, h: 62, flow: 'row', gap: 14, selects: false }),
    }),
    m_tierList: list(TierItem, { x: 0, right: 0, y: 146, bottom: 0, gap: 12, virtual: true, selects: false }),
  }),
  ranks: group({ x: 0, right: 0, y: 342, bottom: 96, show: page.is('ranks') })({
    m_rankList: list(RankItem, { x: 16, right: 16, y: 0, bottom: 90, gap: 10, virtual: true, selects: false }),
    own: ownRow(0, { m_txtRank: bright('', { size: 26 }), m_txtWealth: bright('', { size: 26, color: c.pale }) }),
  }),
  tabs: footTabs({
    m_btn0: Tab('团购', { turns: page.is('packs'), w: 150 }),
    m_btn1: Tab('财富榜', { turns: page.is('ranks'), w: 150 }),
  }),
  m_btnCharge: GoldButton('充值', { right: 10, bottom: 14, w: 130 }),
});
