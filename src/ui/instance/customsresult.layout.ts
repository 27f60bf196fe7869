// Package "customsresult": result of a fight, with rewards or with ways to become stronger.
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { button, column, component, group, holder, icon, list, loader, motion, pages, row, shape } from '#engine/ui/layout';
import { glow } from '#layouts/kit';
import { bright, Card, c, GoldButton, Rays, Slot } from '#layouts/lib';

const end = pages('win', 'lose');
const enter = motion({ auto: true, ease: 'out' });
const turn = motion({ loop: true, auto: true });

/** Button that leads to a way of becoming stronger. `m_icon` is a picture with the name of this way. */
export const LoseItem = button({ w: 280, h: 68 })({
  plate: Card({ cover: true }),
  m_icon: loader({ x: 12, center: 'y', w: 216, h: 60 }),
  go: icon(arrow, { right: 14, center: 'y', w: 26, h: 26, color: c.pine, rotation: 270 }),
});

export const CustomsResult = component({ w: 640, h: 1136, opaque: true })({
  m_c1: end,
  enter,
  turn,
  night: shape({ cover: -240, fill: c.ink, alpha: 0.62 }),
  // The space above is left free for the message about gained combat power. On short phones everything moves up.
  stage: group({ center: 'x', w: 640, y: 286, bottom: 0, maxH: 836 })({
    // A cold moon after a defeat, in place of the golden rays
    moon: group({ center: 'x', y: -150, w: 620, h: 620, show: end.is('lose') })({
      halo: shape({ cover: -110, fill: { color: 0x9fc0ff, from: 'center' } }),
      disc: shape({ center: true, w: 380, h: 380, fill: [0xf2f6ff, 0x86a4d8], round: true, alpha: 0.92 }),
    }),
    rays: Rays({ center: 'x', y: -100, show: end.is('win'), rotation: turn.keys([0, 0], [30, 360]) }),
    light: glow({ center: 'x', y: -60, w: 640, h: 520, show: end.is('win') }),
    m_hero: loader({ center: 'x', y: end.pick(0, { lose: -64 }), w: 300, h: 360 }),
    m_pet: holder({ x: 470, y: 300, scale: 0.95 }),
    m_winner: holder({ x: 300, y: 330, scale: 1.42 }),
    m_verdict: loader({
      center: 'x',
      y: 256,
      w: 600,
      h: 240,
      scale: enter.keys([0, 2.2], [0.2, 1]),
      alpha: enter.keys([0, 0], [0.15, 1]),
    }),
    won: column({ x: 0, right: 0, y: 496, gap: 20, show: end.is('win') })({
      m_txtWon: bright('获得奖励', { size: 28, color: c.pale }),
      m_rewards: list(Slot, { w: 568, h: 184, flow: 'wrap', gap: 8, justify: 'center', pivot: [0.5, 0] }),
    }),
    // Chest with the rewards of a stage's boss.
    m_chest: loader({ center: 'x', y: 536, w: 140, h: 140, url: 'resource/zhcn/i/chest7.png', show: false }),
    lost: column({ x: 0, right: 0, y: 480, gap: 8, show: end.is('lose') })({
      word: bright('变强之路', { size: 28, color: c.pale }),
      m_ways: list(LoseItem, { w: 570, h: 224, flow: 'wrap', gap: 10, justify: 'center' }),
      m_btnBag: LoseItem({ show: false }),
    }),
    buttons: row({ center: 'x', bottom: 4, gap: 30 })({
      m_btnOk: GoldButton('确定(9)', { w: 260 }),
      m_btnNext: GoldButton('下一关(9)', { w: 260, show: false }),
    }),
  }),
});
