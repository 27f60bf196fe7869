// Package "vqsinglecharge": rewards for purchases of a certain price
import { component, list } from '#engine/ui/layout';
import { goalParts, Sheet } from './kit';
import { heading } from './lib';
import { offerHead, timeLeft } from './parts/offers';

export const ChargeItem = component({ w: 608, h: 138 })({
  ...goalParts(16),
  m_txtName: heading('', { x: 18, y: 10, size: 24, markup: true }),
});

export const VQSingleCharge = component({ w: 640, h: 1136 })({
  ...offerHead('单笔充值', '一次充够，好礼到手', 346),
  clock: timeLeft({ right: 20, y: 290 }),
  sheet: Sheet({ x: 0, right: 0, y: 346, bottom: 0 }),
  m_list: list(ChargeItem, { x: 16, right: 16, y: 372, bottom: 0, gap: 12, virtual: true, selects: false }),
});
