// Package "qte": the world goes dark around the ring that has to be tapped in time. Code plays the ring in the middle of `m_bg`.
import { component, group, loader, shape } from '#engine/ui/layout';
import { Glass, glow } from './kit';
import { bright, c } from './lib';

export const shadow = component({ w: 640, h: 1136 })({ dark: shape({ cover: true, fill: c.shade, alpha: 0.58 }) });

export const Qte = component({ w: 640, h: 1136 })({
  m_bgMask: loader({ cover: true, url: 'ui://qte/shadow' }),
  light: glow({ center: 'x', y: 430, w: 460, h: 460, alpha: 0.35 }),
  m_bg: loader({ center: 'x', y: 510, w: 300, h: 300 }),
  words: group({ center: 'x', y: 830, w: 400, h: 92 })({
    pane: Glass({ cover: true }),
    m_txtDesc: bright('', { center: true, w: 380, textAlign: 'center', size: 24, markup: true, leading: 6, color: c.pale }),
  }),
});
