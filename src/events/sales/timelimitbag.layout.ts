// Package "timelimitbag": a personal offer for an hour or two
import { component, list, loader } from '#engine/ui/layout';
import { glow, PriceButton, Ribbon, shade } from '#layouts/kit';
import { body, Slot } from '#layouts/lib';
import { offerDialog, timeLeft } from '#layouts/parts/offers';

export const Timelimitbag = component({ w: 580, h: 640 })({
  ...offerDialog('限时礼包'),
  m_bg: loader({ x: 18, right: 18, y: 74, h: 292, crop: true }),
  below: shade({ x: 18, right: 18, y: 246, h: 120 }),
  light: glow({ x: 30, y: 96, w: 240, h: 240 }),
  m_picture: loader({ x: 50, y: 116, w: 200, h: 200 }),
  clock: timeLeft({ right: 34, y: 310 }),
  m_discount: Ribbon({ x: 30, y: 90, scale: 1.3 }),
  m_list: list(Slot, { center: 'x', y: 392, w: 480, h: 88, flow: 'row', gap: 24, justify: 'center', selects: false }),
  m_txtVip: body('', { center: 'x', y: 496, size: 22 }),
  m_btnBuy: PriceButton({ center: 'x', bottom: 32, w: 250 }),
});
