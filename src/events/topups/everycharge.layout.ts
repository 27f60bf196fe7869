// Package "everycharge": reward for the first top-up of the day
import { component, list, loader, row } from '#engine/ui/layout';
import { glow } from '#layouts/kit';
import { bright, c, GoldButton, Slot, small } from '#layouts/lib';
import { offerDialog } from '#layouts/parts/offers';

export const EveryCharge = component({ w: 560, h: 640 })({
  ...offerDialog('每日充值'),
  m_bg: loader({ x: 18, right: 18, y: 74, h: 300, crop: true }),
  light: glow({ center: 'x', y: 84, w: 420, h: 260 }),
  m_icon: loader({ center: 'x', y: 84, w: 230, h: 230 }),
  promise: row({ center: 'x', y: 316, gap: 6 })({
    before: bright('今日充值', { size: 26 }),
    m_txtMoney: bright('', { size: 36, color: c.pale, edge: c.wine }),
    after: bright('即可领取', { size: 26 }),
  }),
  m_list: list(Slot, { center: 'x', y: 396, w: 480, h: 88, flow: 'row', gap: 16, justify: 'center', selects: false }),
  note: small('未领取的奖励将于次日通过邮件发放', { center: 'x', y: 500 }),
  m_btnGet: GoldButton('领取', { center: 'x', bottom: 34, w: 260 }),
  m_btnCharge: GoldButton('前往充值', { center: 'x', bottom: 34, w: 260 }),
});
