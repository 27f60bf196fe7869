// Package "morecharge": rewards for several days with top-ups, in tiers by the daily sum
import emblem from '@iconify-icons/game-icons/coins';
import { button, component, group, holder, list, loader, numbered, pages, shape } from '#engine/ui/layout';
import { doneMark, duskAbove, glow, sheet } from '#layouts/kit';
import { Bar, body, c, GoldButton, g, heading, PanelTop, Slot, Tab, title } from '#layouts/lib';
import { timeLeft } from '#layouts/parts/offers';

const Paper = sheet(g.straw, emblem);

const chosen = pages('up', 'on');
/** A chest on the bar of days with top-ups. */
export const ChargeBox = button({ w: 108, h: 128, mode: 'radio' })({
  chosen,
  plate: shape({ center: 'x', y: -2, w: 92, h: 86, fill: g.ready, line: c.gold, lineWidth: 4, radius: 14, show: chosen.is('on') }),
  m_icon: loader({ center: 'x', y: 4, w: 76, h: 76 }),
  m_txtDay: body('', { center: 'x', y: 84, size: 18, bold: true, markup: true, textAlign: 'center', leading: 2 }),
});

export const MoreCharge = component({ w: 640, h: 1136 })({
  m_bg: loader({ x: 0, y: -80, right: 0, bottom: 560, crop: true }),
  above: duskAbove(150, 80),
  m_panelTop: PanelTop(),
  name: title('连充豪礼', { x: 84, y: 36, size: 26, spacing: 0 }),
  stage: group({ x: 0, right: 0, y: 120, bottom: 560 })({
    light: glow({ center: true, w: 520, h: 420 }),
    m_figure: holder({ x: 440, bottom: 40, w: 1, h: 1 }),
    m_icon: loader({ x: 16, bottom: 66, w: 232, h: 208 }),
    m_bg2: loader({ right: 16, bottom: 66, w: 232, h: 208 }),
    clock: timeLeft({ right: 16, y: 16 }),
  }),
  sheet: Paper({ x: 0, right: 0, bottom: 0, h: 580 }),
  m_tab: list(Tab, { x: 16, right: 16, bottom: 494, h: 64, flow: 'row', gap: 10, justify: 'center' }),
  m_txtMoney: heading('', { center: 'x', bottom: 444, size: 24 }),
  days: group({ x: 20, right: 20, bottom: 274, h: 160 })({
    m_bar: Bar({ x: 0, right: 46, y: 46 }),
    ...numbered('m_box', 0, 9, () => ChargeBox({ x: 0, y: 0 })),
  }),
  prize: group({ x: 24, right: 24, bottom: 122, h: 128 })({
    ground: shape({ cover: true, fill: g.lacquer, line: g.rim, lineWidth: 4, radius: 18, shadow: 8 }),
    gleam: glow({ center: 'x', y: -30, w: 480, h: 190 }),
    m_list: list(Slot, { center: 'x', y: 20, w: 560, h: 88, flow: 'row', gap: 16, justify: 'center', selects: false }),
  }),
  m_btnGet: GoldButton('领取', { center: 'x', bottom: 34, w: 260 }),
  m_got: doneMark('已领取', { center: 'x', bottom: 38 }),
});
