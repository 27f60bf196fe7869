// Package "follow": reward for following the game's account
import { component, loader } from '#engine/ui/layout';
import { glow } from '#layouts/kit';
import { body, GoldButton } from '#layouts/lib';
import { offerDialog } from '#layouts/parts/offers';

export const Follow = component({ w: 540, h: 520 })({
  ...offerDialog('关注有礼'),
  light: glow({ center: 'x', y: 84, w: 440, h: 250 }),
  picture: loader({ center: 'x', y: 96, w: 220, h: 220, url: 'resource/zhcn/p/recharge/heap4.png' }),
  promise: body('关注官方账号，礼包通过邮件发放', { center: 'x', y: 348 }),
  m_btnGet: GoldButton('领取', { center: 'x', bottom: 40, w: 240 }),
});
