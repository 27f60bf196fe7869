// Package "vitalitygift": an offer whose price falls the more goals the player reaches on the day
import { component, list, loader, row } from '#engine/ui/layout';
import { doneMark, PriceButton } from '#layouts/kit';
import { AddButton, body, Slot, small } from '#layouts/lib';
import { offerDialog, timeLeft } from '#layouts/parts/offers';

export const VitalityGift = component({ w: 560, h: 680 })({
  ...offerDialog('活跃礼包'),
  m_bg: loader({ x: 18, right: 18, y: 74, h: 280, crop: true }),
  clock: timeLeft({ right: 30, y: 300 }),
  m_list: list(Slot, { center: 'x', y: 376, w: 480, h: 88, flow: 'row', gap: 16, justify: 'center', selects: false }),
  m_txtTip: small('', { center: 'x', y: 480, size: 22 }),
  points: row({ center: 'x', y: 510, h: 64, gap: 0 })({
    m_txtActivity: body('', { size: 24, bold: true }),
    m_btnAdd: AddButton(),
  }),
  m_btnBuy: PriceButton({ center: 'x', bottom: 34, w: 220 }),
  m_got: doneMark('已购买', { center: 'x', bottom: 36 }),
});
