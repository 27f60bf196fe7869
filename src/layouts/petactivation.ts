// Package "petactivation"
import { component, holder, loader, motion, shape } from '#engine/ui/layout';
import { c, Medallion, Rays, title } from './lib';

const turn = motion({ loop: true });

/** Something new of the hero's: a skill, a pet, a mount. */
export const Petactivation = component({ w: 600, h: 600 })({
  m_t0: turn,
  m_bg1: Rays({ center: true, rotation: turn.keys([0, 0], [24, 360]) }),
  m_bg2: Medallion({ center: true, w: 300, h: 300 }),
  m_bg3: shape({ center: 'x', y: 452, w: 360, h: 56, fill: c.night, radius: 28, alpha: 0.6 }),
  m_skill: holder({ x: 300, y: 300, w: 1, h: 1 }),
  m_icon: loader({ center: true, w: 84, h: 84 }),
  m_figure: holder({ center: true, w: 200, h: 200, pivot: [0.5, 0.5] }),
  m_txtTips: title('', { center: 'x', y: 458 }),
});
