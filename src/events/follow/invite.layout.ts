// Package "invite": reward for sharing the game
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { column, component, icon, loader } from '#engine/ui/layout';
import { glow } from '#layouts/kit';
import { body, c, GoldButton, heading } from '#layouts/lib';
import { offerDialog } from '#layouts/parts/offers';

export const Invite = component({ w: 540, h: 520 })({
  ...offerDialog('分享豪礼'),
  light: glow({ center: 'x', y: 84, w: 440, h: 250 }),
  picture: loader({ center: 'x', y: 96, w: 220, h: 220, url: 'resource/zhcn/p/recharge/heap5.png' }),
  promise: body('分享给好友，礼包通过邮件发放', { center: 'x', y: 348 }),
  m_btnGet: GoldButton('领取', { center: 'x', bottom: 40, w: 240 }),
  m_arrow: column({ center: 'x', bottom: 40, align: 'center' })({
    sign: icon(arrow, { w: 44, h: 44, color: c.red, rotation: 180 }),
    word: heading('点击右上角分享', { size: 22 }),
  }),
});
