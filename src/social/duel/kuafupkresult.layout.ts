// Package "kuafupkresult": result of a duel.
import { component, group, loader, motion, pages, row, shape } from '#engine/ui/layout';
import { glow } from '#layouts/kit';
import { bright, c, GoldButton, g, JadeButton, Rays, title } from '#layouts/lib';

const end = pages('win', 'lose');
const turn = motion({ loop: true, auto: true });

export const KuafuPkResult = component({ w: 640, h: 1136 })({
  m_state: end,
  turn,
  middle: group({ center: true, w: 640, h: 640 })({
    rays: Rays({ center: 'x', y: -160, show: end.is('win'), rotation: turn.keys([0, 0], [30, 360]) }),
    light: glow({ center: 'x', y: -40, w: 640, h: 460, alpha: end.pick(1, { lose: 0.25 }) }),
    m_bg: loader({ center: 'x', y: 40, w: 600, h: 240 }),
    score: row({ center: 'x', y: 310, h: 70, pad: [0, 40], gap: 14, align: 'center' })({
      pill: shape({ cover: true, fill: g.night, line: c.gold, radius: 35, alpha: 0.9 }),
      word: bright('积分', { size: 28, color: c.pale }),
      m_txtScore: title('', { size: 44 }),
    }),
    buttons: row({ center: 'x', y: 430, gap: 30 })({
      m_btnExit: JadeButton('离开', { w: 220 }),
      m_btnDouble: GoldButton('双倍积分', { w: 240 }),
    }),
    price: group({ x: 345, y: 500, w: 240, h: 40 })({
      cost: row({ center: true, h: 36, gap: 6, align: 'center' })({
        ingot: loader({ w: 32, h: 32, url: 'ui://libbasic/10101' }),
        m_txtNum: bright('', { size: 24 }),
      }),
    }),
    m_txtTime: bright('', { center: 'x', y: 556, size: 22, color: c.live }),
  }),
});
