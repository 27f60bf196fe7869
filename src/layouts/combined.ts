// Package "combined"
import { component, loader, motion, shape } from '#engine/ui/layout';
import { c, g } from './lib';

const strike = motion({ ease: 'out' });
const shows = strike.keys([0, 0], [0.1, 1], [0.85, 1], [1.05, 0]);

/** The pet dashes by and its skill is named, high enough to leave the blow itself to be seen. */
export const CombinedEffect = component({ w: 640, h: 1136 })({
  m_t0: strike,
  band: shape({ x: 0, right: 0, y: 136, h: 128, fill: c.night, alpha: strike.keys([0, 0], [0.1, 0.72], [0.85, 0.72], [1.05, 0]) }),
  upper: shape({ x: 0, right: 0, y: 133, h: 3, fill: g.rim, alpha: shows }),
  lower: shape({ x: 0, right: 0, y: 264, h: 3, fill: g.rim, alpha: shows }),
  m_avatar: loader({
    x: strike.keys([0, -300], [0.16, 14], [0.85, 34], [1.05, 640]),
    y: 74,
    w: 250,
    h: 202,
  }),
  m_name: loader({
    x: 282,
    y: 154,
    w: 336,
    h: 97,
    pivot: [0.5, 0.5],
    alpha: strike.keys([0, 0], [0.12, 0], [0.2, 1], [0.85, 1], [1, 0]),
    scale: strike.keys([0, 2], [0.12, 2], [0.28, 1]),
  }),
});
