// Package "qte": darkens everything except the boss and the ring that has to be tapped in time. Code places `m_bgMask`
// and `m_bg` above the boss, plays the ring in the centre of `m_bg`, and keeps `m_words` right below it.
import { component, group, loader, shape } from '#engine/ui/layout';
import { body, Card, c } from '#layouts/lib';

/**
 * Dark shade around the boss, larger than any screen. Its picture is small and enlarged, because its edge is never
 * visible.
 */
export const shadow = component({ w: 2400, h: 2400 })({
  ring: shape({ center: true, w: 400, h: 400, scale: 6, pivot: [0.5, 0.5], round: true, line: c.shade, lineWidth: 165, alpha: 0.65 }),
});

export const Qte = component({ w: 640, h: 1136 })({
  m_bgMask: loader({ center: 'x', y: -540, w: 2400, h: 2400, url: 'ui://qte/shadow' }),
  m_bg: loader({ center: 'x', y: 510, w: 300, h: 300 }),
  m_words: group({ center: 'x', y: 820, w: 400, h: 92 })({
    pane: Card({ cover: true }),
    m_txtDesc: body('', { center: true, w: 380, textAlign: 'center', markup: true, leading: 6, bold: true }),
  }),
});
