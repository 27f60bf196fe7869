// Package "mounttunshi": pills for the mount.

import { component, group, row } from '#engine/ui/layout';
import { Power } from './kit';
import { Bar, body, bright, Card, CloseButton, GoldButton, heading, JadeButton, PopupBg, Slot, small, title } from './lib';

export const MountTunshi = component({ w: 580, h: 600 })({
  ground: PopupBg({ cover: true }),
  m_txtTitle: title('', { center: 'x', y: 12 }),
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
  m_txtShuxing: body('', { x: 34, right: 34, y: 420, size: 22, textAlign: 'center', markup: true, wrap: true }),
  buttons: row({ center: 'x', bottom: 36, gap: 24 })({
    m_btnTunshi1: JadeButton('吞噬一颗', { w: 230 }),
    m_btnTunshi2: GoldButton('一键吞噬', { w: 230 }),
  }),
});
