// Package "sevenlogin": gifts for the first seven days with a login

import tick from '@iconify-icons/game-icons/check-mark';
import emblem from '@iconify-icons/game-icons/sunrise';
import { button, component, group, holder, icon, list, loader, pages, row, shape } from '#engine/ui/layout';
import { glow, scenic, sheet } from '#layouts/kit';
import { bright, c, GoldButton, g, heading, RedDot, Slot, title } from '#layouts/lib';

const Paper = sheet(g.clay, emblem);

const chosen = pages('up', 'on');
/** Button of a day, with the first item of its gift. The row of buttons is curved. */
export const DayButton = button({ w: 88, h: 128 })({
  chosen,
  light: glow({ x: -26, y: -26, w: 140, h: 140, show: chosen.is('on') }),
  ring: shape({
    x: 2,
    y: 2,
    w: 84,
    h: 84,
    fill: chosen.pick(g.night, { on: g.amber }),
    line: [c.white, c.bronze],
    lineWidth: chosen.pick(3, { on: 5 }),
    round: true,
    shadow: 8,
  }),
  /** Larger background for the gift of the last day. */
  m_prize: group({ x: -8, y: -8, w: 104, h: 104, show: false })({
    light: glow({ cover: -44 }),
    ring: shape({ cover: 6, fill: g.fire, line: [c.white, c.gold], lineWidth: 5, round: true, shadow: 10 }),
  }),
  m_icon: loader({ x: 16, y: 16, w: 56, h: 56 }),
  m_taken: group({ x: 2, y: 2, w: 84, h: 84, show: false })({
    veil: shape({ cover: true, fill: c.shade, round: true, alpha: 0.6 }),
    sign: icon(tick, { center: true, w: 50, h: 50, color: c.live, edge: c.pine }),
  }),
  pill: shape({ center: 'x', y: 90, w: 80, h: 34, fill: chosen.pick(g.night, { on: g.red }), line: c.pale, radius: 17 }),
  m_txtDay: bright('', { center: 'x', y: 95, w: 76, textAlign: 'center' }),
  m_badgeIcon: RedDot({ right: 2, y: 0 }),
});

export const SevenLogin = component({ w: 640, h: 1136 })({
  ...scenic('登录有礼', { y: -72, bottom: 0, url: 'resource/zhcn/p/sevenlogin/bg.jpg' }),
  name: title('登录有礼', { x: 84, y: 36, size: 26, spacing: 0 }),
  gift: group({ x: 0, right: 0, y: 108, h: 128 })({
    m_txtTitle: title('', { center: 'x', y: 0, size: 68 }),
    promise: row({ center: 'x', y: 100, h: 40, pad: [0, 22] })({
      pill: shape({ cover: true, fill: g.red, line: c.pale, radius: 20, shadow: 6 }),
      m_txtPromise: bright('', { size: 22, edge: c.wine }),
    }),
  }),
  stage: group({ x: 0, right: 0, y: 236, bottom: 450 })({
    place: group({ center: true, w: 640, h: 450 })({
      m_light: glow({ center: true, w: 620, h: 560 }),
      m_figure: holder({ center: 'x', bottom: 26, w: 1, h: 1 }),
    }),
  }),
  sheet: Paper({ x: 0, right: 0, bottom: 0, h: 262 }),
  m_dayList: list(DayButton, { x: 6, right: 6, bottom: 270, h: 176, flow: 'row', gap: 2 }),
  m_txtRewards: heading('', { center: 'x', bottom: 212 }),
  m_rewardList: list(Slot, { x: 30, right: 30, bottom: 112, h: 88, flow: 'row', gap: 16, justify: 'center', selects: false }),
  m_btnGet: GoldButton('领取', { center: 'x', bottom: 28, w: 300 }),
  m_taken: row({ center: 'x', bottom: 28, w: 300, h: 64, justify: 'center' })({
    sign: icon(tick, { w: 40, h: 40, color: c.good }),
    word: heading('已领取', { color: c.good }),
  }),
});
