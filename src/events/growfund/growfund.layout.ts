// Package "growfund": funds that are bought once and pay back step by step
import ingots from '@iconify-icons/game-icons/gold-stack';
import { button, component, group, list, loader, pages, row, shape } from '#engine/ui/layout';
import { doneMark, goal, goalButtons, goalPaper, goalRewards, sheet } from '#layouts/kit';
import { bright, c, GoldButton, g, heading } from '#layouts/lib';
import { offerHead } from '#layouts/parts/offers';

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

/** A step of a fund: the required progress and the gold that it pays. */
export const FundItem = component({ w: 608, h: 118 })({
  m_state: goal,
  post: shape({ x: 46, y: -8, w: 12, bottom: -8, fill: [c.gold, c.bronze], radius: 6 }),
  arm: shape({ x: 60, center: 'y', w: 60, h: 10, fill: g.gold, radius: 4 }),
  ground: goalPaper({ x: 112, y: 4, right: 0, bottom: 4 }),
  coin: group({ x: 8, center: 'y', w: 88, h: 88 })({
    disc: shape({
      cover: true,
      fill: goal.pick(g.plate, { ready: g.amber, done: g.gold }),
      line: g.rim,
      lineWidth: 5,
      round: true,
      shadow: 8,
    }),
    m_txtStep: bright('', { center: true, w: 72, size: 32, color: c.pale, textAlign: 'center' }),
  }),
  m_list: goalRewards({ x: 122, center: 'y', w: 88 }),
  m_txtName: heading('', { x: 222, y: 26, w: 206, size: 22, leading: 6, markup: true, wrap: true }),
  ...goalButtons(26, 12),
});

const Vault = sheet([0x2f7a66, 0x0f332d], ingots, c.pale);
export const GrowFund = component({ w: 640, h: 1136 })({
  ...offerHead('成长基金', '一次购买，步步有回报', 462),
  m_tab: list(FundButton, { x: 16, y: 332, w: 420, h: 116, flow: 'row', gap: 10 }),
  buy: group({ right: 16, y: 332, w: 190, h: 116 })({
    need: row({ center: 'x', y: 0, h: 36 })({ m_txtVip: bright('', { size: 22, color: c.pale }) }),
    m_btnBuy: GoldButton('购买', { center: 'x', bottom: 8, w: 186 }),
    m_bought: doneMark('已购买', { center: 'x', bottom: 12 }),
  }),
  sheet: Vault({ x: 0, right: 0, y: 462, bottom: 0 }),
  m_list: list(FundItem, { x: 16, right: 16, y: 480, bottom: 0, gap: 0, virtual: true, selects: false }),
});
