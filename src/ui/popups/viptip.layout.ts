// Package "viptip"
import { body, GoldButton } from '#layouts/lib';
import { itemOffer } from '#layouts/parts/offers';

/** An item that only players of a VIP level get. */
export const VipTip = itemOffer('贵宾专享', {
  m_txt_tip: body('', { w: 'full', wrap: true, markup: true, textAlign: 'center' }),
  m_btn_buy: GoldButton('前往充值', { w: 240 }),
});
