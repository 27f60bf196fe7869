// Package "fashionjinjie": dialogue that raises the advance level of a look, such as an outfit

import { button, column, component, group, holder, list, loader, row, shape } from '#engine/ui/layout';
import { disc, Glass, glow, ownPower } from '#layouts/kit';
import { body, bright, CloseButton, c, GoldButton, g, heading, PopupBg, small, title } from '#layouts/lib';

const Help = button({ w: 64, h: 64 })({
  plate: shape({ center: true, w: 44, h: 44, ...disc }),
  sign: bright('?', { center: true, size: 28, color: c.pale }),
});
export const FashionJinjieProItem = component({ w: 236, h: 38 })({
  m_txtShuxing: body('', { x: 0, center: 'y', size: 22, markup: true }),
});
export const FashionJinjieDesc = component({ w: 400, h: 110 })({
  ground: shape({ cover: true, fill: g.night, line: g.rim, lineWidth: 2, radius: 12, shadow: 8 }),
  m_txtDesc: bright('', { x: 18, right: 18, center: 'y', wrap: true, size: 22, leading: 6 }),
});

/** The height of the dialogue depends on the number of attributes, which is between two and seven. */
export const FashionJinjie = component({ w: 580, flow: 'column', pad: [72, 16, 34, 16] })({
  ground: PopupBg({ cover: true }),
  name: title('进阶', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 6, y: 4 }),
  stage: group({ w: 'full', h: 390 })({
    m_bg: loader({ cover: true, crop: true }),
    light: glow({ center: 'x', y: 20, w: 380, h: 380 }),
    m_figure: holder({ center: 'x', y: 318, w: 1, h: 1 }),
    plaque: group({ center: 'x', y: 14, w: 260, h: 48 })({
      pane: Glass({ cover: true }),
      m_txtName: bright('', { center: true, size: 26, color: c.pale }),
    }),
    m_btnHelp2: Help({ right: 8, y: 8 }),
    m_desc: FashionJinjieDesc({ right: 16, y: 74, show: false }),
  }),
  power: ownPower({ center: 'x', y: 430 }),
  next: column({ pad: [50, 0, 0, 0], gap: 16 })({
    m_shuxingList: list(FashionJinjieProItem, { w: 492, flow: 'wrap', gap: 4, touch: false }),
    price: group({ w: 492, h: 44 })({
      m_cost: row({ center: true, gap: 10 })({
        label: small('消耗', { size: 22 }),
        m_txtCostName: body('', { markup: true, bold: true }),
      }),
      m_txtMax: heading('已达到最大等级', { center: true, color: c.good }),
    }),
    m_btnshengjie: GoldButton('进阶', { w: 260 }),
  }),
});
