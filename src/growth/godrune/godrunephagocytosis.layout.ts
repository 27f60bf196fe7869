// Package "godrunephagocytosis": choice of the items that a rune will devour

import { component, list, row } from '#engine/ui/layout';
import { nobodyHere } from '#layouts/kit';
import { body, Card, CheckButton, CloseButton, c, GoldButton, heading, PopupBg, Slot, small, title } from '#layouts/lib';

export const RunePhagocytosisItem = component({ w: 540, h: 122 })({
  ground: Card({ cover: true }),
  m_itemSlot: Slot({ x: 16, center: 'y' }),
  m_txtName: heading('', { x: 118, y: 10, size: 24 }),
  m_txt_exp: body('', { x: 118, y: 44, size: 26, bold: true, color: c.good }),
  levels: row({ x: 118, y: 84, gap: 14 })({ m_txt_zdl: small(''), m_txt_qh: small(''), m_txt_jl: small('') }),
  m_ck_ronglian: CheckButton({ right: 16, center: 'y' }),
});

export const RunePhagocytosis = component({ w: 590, h: 880 })({
  ground: PopupBg({ cover: true }),
  name: title('选择材料', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 6, y: 4 }),
  m_txtEmpty: nobodyHere('背包里没有可以吞噬的神纹'),
  m_list: list(RunePhagocytosisItem, { x: 25, right: 25, y: 84, bottom: 180, gap: 10, virtual: true }),
  m_txt_level: body('', { center: 'x', bottom: 138, size: 22, markup: true }),
  m_txt_exp: body('', { center: 'x', bottom: 106, size: 22, bold: true, markup: true }),
  m_btn_ok: GoldButton('确定', { center: 'x', bottom: 28, w: 240 }),
});
