// Package "nofight": protection of the hero's fragments from capture.
import { component, group, shape } from '#engine/ui/layout';
import { body, CloseButton, c, GoldButton, g, heading, JadeButton, Slot, small, title } from '#layouts/lib';
import { AskBg } from '#ui/alert/alert.layout';

const Protection = component({ w: 500, h: 130 })({
  ground: shape({ cover: true, fill: g.card, line: c.rim, radius: 12 }),
  m_slot: Slot({ x: 18, center: 'y' }),
  m_txt_name: heading('', { x: 122, y: 18, w: 210, size: 24 }),
  m_txt_des: small('', { x: 122, y: 52, w: 214, h: 66, wrap: true }),
  m_btn_buy: JadeButton('购买', { right: 14, center: 'y', w: 130 }),
  m_btn_use: GoldButton('使用', { right: 14, center: 'y', w: 130 }),
});

export const NoFight = component({ w: 560, h: 510 })({
  m_bg: AskBg({ cover: true }),
  name: title('免战保护', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 4 }),
  state: group({ x: 30, right: 30, y: 90, h: 96 })({
    m_txt_title: body('', { center: 'x', y: 8 }),
    m_txt_time: heading('', { center: 'x', y: 44, size: 32 }),
  }),
  m_item0: Protection({ x: 30, y: 200 }),
  m_item1: Protection({ x: 30, y: 344 }),
});
