// Package "growfund": bought once, paid back step by step
import { button, component, group, list, loader, pages, row, shape } from '#engine/ui/layout';
import { goalParts, Sheet } from './kit';
import { bright, c, GoldButton, g, heading } from './lib';
import { doneMark, offerHead } from './parts/offers';

const chosen = pages('up', 'on');
export const FundButton = button({ w: 132, h: 116, mode: 'radio' })({
  chosen,
  ground: shape({
    cover: true,
    fill: chosen.pick(g.night, { on: g.red }),
    line: chosen.pick(c.rim, { on: c.pale }),
    lineWidth: chosen.pick(2, { on: 4 }),
    radius: 14,
  }),
  icon: loader({ center: true, w: 116, h: 104 }),
});

export const FundItem = component({ w: 608, h: 138 })({
  ...goalParts(16),
  m_txtName: heading('', { x: 18, y: 10, size: 24, markup: true }),
});

export const GrowFund = component({ w: 640, h: 1136 })({
  ...offerHead('成长基金', '一次购买，步步有回报', 462),
  m_tab: list(FundButton, { x: 16, y: 332, w: 420, h: 116, flow: 'row', gap: 10 }),
  buy: group({ right: 16, y: 332, w: 190, h: 116 })({
    need: row({ center: 'x', y: 0, h: 36 })({ m_txtVip: bright('', { size: 22, color: c.pale }) }),
    m_btnBuy: GoldButton('购买', { center: 'x', bottom: 8, w: 186 }),
    m_bought: doneMark('已购买', { center: 'x', bottom: 12 }),
  }),
  sheet: Sheet({ x: 0, right: 0, y: 462, bottom: 0 }),
  m_list: list(FundItem, { x: 16, right: 16, y: 486, bottom: 0, gap: 12, virtual: true, selects: false }),
});
