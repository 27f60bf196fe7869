// Package "viptip": popup about an item that requires a VIP level
import { body, GoldButton } from '#layouts/lib';
import { itemOffer } from '#layouts/parts/offers';

/** Popup about an item that requires a VIP level. */
export const VipTip = itemOffer('贵宾专享', {
  m_txt_tip: body('', { w: 'full', wrap: true, markup: true, textAlign: 'center' }),
  m_btn_buy: GoldButton('前往充值', { w: 240 }),
});
