// Package "quickbuy"
import { column, component, row } from '#engine/ui/layout';
import { PriceButton } from './kit';
import { body, bright, CloseButton, c, PopupBg, Slot, small, title } from './lib';

/** One of an item that is needed right now. */
export const VavezBuy = component({ w: 560, flow: 'column' })({
  m_bg: PopupBg({ cover: true }),
  name: title('快捷购买', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 8 }),
  content: column({ w: 'full', pad: [102, 48, 40, 48], gap: 26, align: 'center' })({
    item: row({ w: 'full', gap: 24 })({
      m_slot: Slot(),
      about: column({ grow: 1, gap: 8, align: 'start' })({
        m_txt_name: bright('', { size: 26 }),
        m_txt_des: small('', { w: 'full', wrap: true, markup: true, size: 22 }),
      }),
    }),
    m_txt_tip: body('', { w: 'full', wrap: true, textAlign: 'center', color: c.red }),
    m_btn_buy: PriceButton({ w: 240 }),
  }),
});
