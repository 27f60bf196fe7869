// Package "godrunechange": list of runes to choose from

import { component, group, list, row } from '#engine/ui/layout';
import { nobodyHere } from '#layouts/kit';
import { body, Card, CloseButton, c, GoldButton, heading, PopupBg, Slot, small, title } from '#layouts/lib';

export const GodRuneChangeItem = component({ w: 540, h: 122 })({
  ground: Card({ cover: true }),
  m_itemSlot: Slot({ x: 16, center: 'y' }),
  m_txtName: heading('', { x: 118, y: 10, size: 24 }),
  m_txt_zdl: body('', { x: 118, y: 44, size: 26, bold: true, color: c.red }),
  levels: row({ x: 118, y: 84, gap: 14 })({ m_txt_qh: small(''), m_txt_jl: small('') }),
  m_btnBuy: GoldButton('替换', { right: 14, y: 18, w: 130 }),
  m_tip: group({ right: 20, y: 32, w: 118, h: 40 })({ word: heading('穿戴中', { center: true, size: 24, color: c.good }) }),
  m_txt_tip: small('已穿戴', { right: 48, bottom: 10, color: c.good }),
});

export const GodRuneChange = component({ w: 590, h: 820 })({
  ground: PopupBg({ cover: true }),
  name: title('选择神纹', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 6, y: 4 }),
  m_txtEmpty: nobodyHere('背包里没有合适的神纹'),
  m_list: list(GodRuneChangeItem, { x: 25, right: 25, y: 84, bottom: 28, gap: 10, virtual: true }),
});
