// Package "mail"

import envelope from '@iconify-icons/game-icons/envelope';
import openLetter from '@iconify-icons/game-icons/scroll-unfurled';
import { component, group, icon, list, loader, pages, row, shape } from '#engine/ui/layout';
import { body, c, GoldButton, g, heading, JadeButton, PanelBg, PanelTop, small, title } from './lib';

const gift = pages('none', 'waiting', 'claimed');
const seal = { center: true, w: 48, h: 48 } as const;

/** `m_gift` tells whether something came with the mail, and whether the hero has it. */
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
  plate: group({ x: 16, y: 18, w: 76, h: 76 })({
    disc: shape({ cover: true, fill: g.night, line: g.rim, lineWidth: 3, round: true }),
    m_m1: icon(envelope, { ...seal, color: c.pale }),
    m_m2: icon(openLetter, { ...seal, color: c.soft }),
  }),
  m_txtTitle: heading('', { x: 108, y: 18, w: 300 }),
  m_txtTime: small('', { x: 108, y: 62 }),
  m_box1: loader({ right: 176, center: 'y', w: 64, h: 64, url: 'resource/zhcn/i/chest7.png', show: gift.is('waiting') }),
  m_box2: loader({ right: 176, center: 'y', w: 64, h: 64, url: 'resource/zhcn/i/chest1.png', alpha: 0.5, show: gift.is('claimed') }),
  m_btnClaim: GoldButton('领取', { right: 16, center: 'y', w: 150, show: gift.is('waiting') }),
  stamp: group({ right: 32, center: 'y', w: 118, h: 56, show: gift.is('claimed') })({
    frame: shape({ cover: true, line: c.red, lineWidth: 4, radius: 10, rotation: -8, alpha: 0.7 }),
    word: heading('已领取', { center: true, color: c.red, rotation: -8, alpha: 0.8 }),
  }),
});

export const Mail = component({ w: 640, h: 1136 })({
  ground: PanelBg({ cover: true }),
  m_panelTop: PanelTop(),
  name: title('邮件', { x: 90, y: 30 }),
  m_list: list(MailItem, { x: 16, right: 16, y: 134, bottom: 118, gap: 10, virtual: true }),
  m_txtEmpty: body('信箱空空如也', { center: true, color: c.soft }),
  line: shape({ x: 16, right: 16, bottom: 104, h: 2, fill: c.rim }),
  buttons: row({ center: 'x', bottom: 22, gap: 24 })({
    m_btn_delet: JadeButton('删除已读', { w: 220 }),
    m_btn_get: GoldButton('一键领取', { w: 220 }),
  }),
});
