// Package "quickbuy": popup that sells a missing item
import { PriceButton } from '#layouts/kit';
import { body, c } from '#layouts/lib';
import { itemOffer } from '#layouts/parts/offers';

/** Popup that sells one piece of a missing item. */
export const VavezBuy = itemOffer('快捷购买', {
  m_txt_tip: body('', { w: 'full', wrap: true, textAlign: 'center', color: c.red }),
  m_btn_buy: PriceButton({ w: 240 }),
});
