// Package "mail": list of the hero's mails

import emblem from '@iconify-icons/game-icons/envelope';
import { component, group, list, loader, pages, shape } from '#engine/ui/layout';
import { footTabs, nobodyHere, rowDepth, scenic, sheet } from '#layouts/kit';
import { c, GoldButton, g, heading, JadeButton, small } from '#layouts/lib';

const Paper = sheet(g.wood, emblem);

const gift = pages('none', 'waiting', 'claimed');
const letter = (name: string) => loader({ cover: true, url: `resource/zhcn/p/mail/${name}.png` });

/** Row of a mail. `m_gift` shows whether items are attached and whether they are claimed. */
export const MailItem = component({ w: 608, h: 112 })({
  m_gift: gift,
  ground: shape({
    cover: true,
    fill: gift.pick(g.card, { waiting: g.ready, claimed: g.paper }),
    line: gift.pick(c.rim, { waiting: c.gold }),
    lineWidth: gift.pick(2, { waiting: 3 }),
    radius: 14,
    shadow: 5,
  }),
  ...rowDepth,
  plate: group({ x: 10, center: 'y', w: 92, h: 92 })({ m_m1: letter('sealed'), m_m2: letter('opened') }),
  m_txtTitle: heading('', { x: 114, y: 18, w: 300 }),
  m_txtTime: small('', { x: 114, y: 62 }),
  m_box1: loader({ right: 176, center: 'y', w: 64, h: 64, url: 'resource/zhcn/i/chest7.png', show: gift.is('waiting') }),
  m_box2: loader({ right: 176, center: 'y', w: 64, h: 64, url: 'resource/zhcn/i/chest1.png', alpha: 0.5, show: gift.is('claimed') }),
  m_btnClaim: GoldButton('领取', { right: 16, center: 'y', w: 150, show: gift.is('waiting') }),
  stamp: group({ right: 32, center: 'y', w: 118, h: 56, show: gift.is('claimed') })({
    frame: shape({ cover: true, line: c.red, lineWidth: 4, radius: 10, rotation: -8, alpha: 0.7 }),
    word: heading('已领取', { center: true, color: c.red, rotation: -8, alpha: 0.8 }),
  }),
});

/** Wooden shelves on which the mails seem to stand. They are visible without mails, too. */
const shelves = Object.fromEntries(
  Array.from({ length: 8 }, (_, index) => [
    `shelf${index}`,
    shape({ x: 8, right: 8, y: 422 + 122 * index, h: 10, fill: [0xe0ab6c, 0x5a2c14], radius: 4, shadow: 8 }),
  ]),
);
export const Mail = component({ w: 640, h: 1136 })({
  ...scenic('邮件', { y: -370, h: 900, url: 'resource/zhcn/p/mail/bg.jpg' }),
  sheet: Paper({ x: 0, right: 0, y: 290, bottom: 90 }),
  ...shelves,
  m_list: list(MailItem, { x: 16, right: 16, y: 312, bottom: 106, gap: 10, virtual: true }),
  m_txtEmpty: nobodyHere('信箱空空如也', { center: 'x', y: 480 }),
  foot: footTabs({ m_btn_delet: JadeButton('删除已读', { w: 220 }), m_btn_get: GoldButton('一键领取', { w: 220 }) }),
});
