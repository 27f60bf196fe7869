// Package "vqchargebag": a bag for real money, with its best items on top
import { component, list, loader } from '#engine/ui/layout';
import { glow } from '#layouts/kit';
import { GoldButton, heading, Slot } from '#layouts/lib';
import { offerDialog } from '#layouts/parts/offers';

export const VQChargeBag = component({ w: 560, h: 720 })({
  ...offerDialog('特惠福袋'),
  light: glow({ center: 'x', y: 70, w: 500, h: 290 }),
  picture: loader({ center: 'x', y: 84, w: 270, h: 270, url: 'resource/zhcn/p/recharge/heap5.png' }),
  m_txtName: heading('', { center: 'x', y: 366, size: 28 }),
  m_list1: list(Slot, { center: 'x', y: 416, w: 480, h: 88, flow: 'row', gap: 16, justify: 'center', selects: false }),
  m_list2: list(Slot, { center: 'x', y: 516, w: 480, h: 88, flow: 'row', gap: 12, justify: 'center', selects: false }),
  m_btnBuy: GoldButton('', { center: 'x', bottom: 34, w: 260 }),
});
