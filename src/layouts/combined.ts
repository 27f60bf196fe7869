// Package "combined"
import { component, loader, motion, shape } from '#engine/ui/layout';
import { c } from './lib';

const strike = motion({ ease: 'out' });

/** Hero and pet rush in from both sides while their skill is named. */
export const CombinedEffect = component({ w: 640, h: 1136 })({
  m_t0: strike,
  band: shape({
    x: 0,
    right: 0,
    y: 250,
    h: 330,
    fill: c.night,
    alpha: strike.keys([0, 0], [0.15, 0.75], [1.3, 0.75], [1.6, 0]),
  }),
  m_avatar: loader({
    x: strike.keys([0, -520], [0.2, 60], [1.3, 80], [1.6, 640]),
    y: 160,
    w: 520,
    h: 420,
  }),
  m_name: loader({
    center: 'x',
    y: 480,
    w: 520,
    h: 150,
    alpha: strike.keys([0, 0], [0.25, 0], [0.35, 1], [1.3, 1], [1.5, 0]),
    scale: strike.keys([0, 2.4], [0.25, 2.4], [0.45, 1]),
  }),
});
