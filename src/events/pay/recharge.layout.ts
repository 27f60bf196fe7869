// Package "recharge": sale of diamonds for real money. The picture of a larger amount shows a larger heap.
import emblem from '@iconify-icons/game-icons/coins';
import { button, component, group, list, loader, type Paint, row, shape } from '#engine/ui/layout';
import { Glass, glow, scenic, sheet } from '#layouts/kit';
import { Bar, body, bright, c, GoldButton, g, JadeButton, power, rarity } from '#layouts/lib';

const Paper = sheet(g.lacquer, emblem);

const heap = (size: number) =>
  component({ w: 150, h: 150 })({ picture: loader({ cover: true, url: `resource/zhcn/p/recharge/heap${size}.png` }) });
export const icon1 = heap(0);
export const icon2 = heap(1);
export const icon3 = heap(2);
export const icon4 = heap(3);
export const icon5 = heap(4);
export const icon6 = heap(5);
export const icon7 = heap(6);
export const icon8 = heap(7);

/** An offer of diamonds. The whole card is a button, although only its price looks like one. */
export const RechargeItem = button({ w: 194, h: 200 })({
  card: shape({ cover: true, fill: g.card, line: [c.gold, c.bronze], lineWidth: 3, radius: 16, shadow: 8 }),
  well: shape({ x: 8, right: 8, y: 8, h: 92, fill: g.wine, line: c.rim, radius: 12 }),
  light: glow({ x: 8, right: 8, y: 8, h: 92 }),
  icon: loader({ center: 'x', y: -6, w: 108, h: 108 }),
  m_first: group({ x: 0, y: 10, w: 88, h: 30 })({
    cloth: shape({ cover: true, fill: g.red, line: c.pale, radius: 8, shadow: 4 }),
    word: bright('首次加赠', { center: true, size: 18, edge: c.wine }),
  }),
  sum: row({ center: 'x', y: 100, h: 40, gap: 4 })({
    m_txtYuanbao: power(''),
    m_txtYuanbao2: body('', { size: 22, bold: true, color: c.good }),
  }),
  plate: GoldButton({ center: 'x', bottom: 6, w: 172, h: 54, touch: false }),
  price: row({ center: 'x', bottom: 12, h: 48, gap: 3 })({
    sign: bright('¥', { size: 24, edge: c.umber }),
    m_txtPrice: bright('', { size: 34, edge: c.umber, edgeWidth: 5 }),
  }),
});

/** Card that gives its owner daily rewards. */
const offer = (fill: Paint, index: number) =>
  component({ w: 298, h: 186 })({
    ground: shape({ cover: true, fill, line: [c.pale, c.bronze], lineWidth: 3, radius: 16, shadow: 8 }),
    light: glow({ x: -10, y: -6, w: 160, h: 190 }),
    picture: loader({ x: 14, y: 16, w: 94, h: 152, rotation: -7, pivot: [0.5, 0.5], url: `resource/zhcn/p/vipcard/minicard${index}.png` }),
    m_txtNow: bright('', { x: 122, right: 10, y: 18, size: 22, color: c.pale }),
    m_txtDaily: bright('', { x: 122, right: 10, y: 56, size: 20 }),
    m_btnBuy: GoldButton('', { x: 122, bottom: 16, w: 160 }),
  });
export const MoonCard = offer(rarity[4], 1);
export const DragonCard = offer(rarity[6], 2);

export const Recharge = component({ w: 640, h: 1136 })({
  ...scenic('充值', { y: -300, h: 1138, url: 'resource/zhcn/p/recharge/bg.jpg' }),
  counter: Paper({ x: 0, right: 0, y: 372, bottom: 0 }),
  vip: group({ x: 16, right: 16, y: 290, h: 104 })({
    pane: Glass({ cover: true }),
    m_btnLevel: button({ w: 130, h: 101 })({
      badge: loader({ cover: true, url: 'resource/zhcn/p/vip/badge.png' }),
      title: bright('', { center: 'x', y: 42, size: 22, color: c.pale, edge: c.wine }),
    })({ x: 6, y: 0 }),
    words: row({ x: 146, y: 14, h: 32, gap: 4 })({
      m_txtNeed: bright('', { size: 22, markup: true }),
      m_txtNext: bright('', { size: 28, color: c.pale, edge: c.wine }),
    }),
    m_bar: Bar({ x: 146, y: 56, w: 312 }),
    m_txtExp: bright('', { x: 146, y: 57, w: 312, textAlign: 'center' }),
    m_btnVip: JadeButton('特权', { right: 14, y: 22, w: 118 }),
  }),
  m_list: list(RechargeItem, { x: 16, right: 16, y: 410, bottom: 214, flow: 'wrap', gap: 13 }),
  cards: row({ center: 'x', bottom: 14, gap: 12 })({ m_card1: MoonCard(), m_card2: DragonCard() }),
});
