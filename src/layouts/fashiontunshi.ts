// Package "fashiontunshi": pills for a look.

import { component, group, list, row } from '#engine/ui/layout';
import { Power } from './kit';
import { Bar, body, bright, Card, CloseButton, GoldButton, heading, JadeButton, PopupBg, Slot, small, title } from './lib';

export { Power as FashionTunshiZdl };

export const FashionTunshiProItem = component({ w: 236, h: 38 })({
  m_txtShuxing: body('', { x: 0, center: 'y', size: 22, markup: true }),
});

export const FashionTunshi = component({ w: 580, h: 640 })({
  ground: PopupBg({ cover: true }),
  name: title('淬炼', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 6, y: 4 }),
  pill: group({ x: 34, right: 34, y: 92, h: 140 })({
    ground: Card({ cover: true }),
    m_item: Slot({ x: 22, center: 'y' }),
    m_txtName: heading('', { x: 130, y: 14 }),
    m_txtDesc: small('', { x: 130, right: 16, y: 52, wrap: true }),
    m_txtCount: body('', { x: 130, bottom: 12, size: 22, bold: true }),
  }),
  eaten: group({ x: 54, right: 54, y: 254, h: 34 })({
    m_bar: Bar({ cover: true }),
    m_txtNum: bright('', { center: true, size: 22 }),
  }),
  m_txtDesc2: small('', { x: 34, right: 34, y: 296, size: 22, textAlign: 'center' }),
  m_zdl: Power({ center: 'x', y: 340 }),
  m_shuxingList: list(FashionTunshiProItem, { center: 'x', y: 420, w: 492, h: 90, flow: 'wrap', gap: 4, touch: false }),
  buttons: row({ center: 'x', bottom: 36, gap: 24 })({
    m_btnTunshi1: JadeButton('淬炼一次', { w: 230 }),
    m_btnTunshi2: GoldButton('一键淬炼', { w: 230 }),
  }),
});
