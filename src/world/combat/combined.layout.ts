// Package "combined": effect of a joint skill of hero and pet
import { component, holder, loader, motion, shape } from '#engine/ui/layout';
import { g } from '#layouts/lib';

const strike = motion({ ease: 'out' });
const END = 1.3;
const shows = strike.keys([0, 0], [0.1, 1], [1.1, 1], [END, 0]);

const streak = (y: number, h: number, w: number, start: number) =>
  shape({
    x: strike.keys([0, start], [END, start - 1500]),
    y,
    w,
    h,
    fill: g.fire,
    alpha: strike.keys([0, 0], [0.1, 0.5], [1.1, 0.5], [END, 0]),
  });

/** Band across the screen on which hero and pet face each other, with the name of their joint skill */
export const CombinedEffect = component({ w: 640, h: 1136 })({
  m_t0: strike,
  band: shape({ x: 0, right: 0, y: 182, h: 218, fill: g.dream, alpha: shows }),
  streak1: streak(206, 4, 380, 500),
  streak2: streak(262, 7, 520, 900),
  streak3: streak(318, 3, 300, 640),
  streak4: streak(362, 5, 460, 1200),
  upper: shape({ x: 0, right: 0, y: 178, h: 5, fill: g.rim, alpha: shows }),
  m_hero: holder({ x: strike.keys([0, 860], [0.16, 500], [1.1, 486], [END, 860]), y: 569 }),
  m_avatar: loader({
    x: strike.keys([0, -330], [0.16, 0], [1.1, 14], [END, -330]),
    y: 152,
    w: 300,
    h: 253,
  }),
  lower: shape({ x: 0, right: 0, y: 399, h: 5, fill: g.rim, alpha: shows }),
  m_name: loader({
    x: 95,
    y: 332,
    w: 450,
    h: 130,
    pivot: [0.5, 0.5],
    alpha: strike.keys([0, 0], [0.12, 0], [0.2, 1], [1.1, 1], [END, 0]),
    scale: strike.keys([0, 2], [0.12, 2], [0.28, 1]),
  }),
});
