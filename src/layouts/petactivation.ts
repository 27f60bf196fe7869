// Package "petactivation"
import { component, group, holder, loader, motion, shape } from '#engine/ui/layout';
import { glow, sparks } from './kit';
import { c, g, Rays, title } from './lib';

const turn = motion({ loop: true });
const rising = motion({ loop: true, auto: true });
const enter = motion({ auto: true, ease: 'out' });

/** Something new of the hero's: a skill, a pet, a mount. Light turns both ways behind it. */
export const Petactivation = component({ w: 600, h: 600 })({
  m_t0: turn,
  rising,
  enter,
  m_bg1: group({ cover: true })({
    light: glow({ cover: -20 }),
    far: Rays({ center: true, scale: 1.25, alpha: 0.5, rotation: turn.keys([0, 360], [24, 0]) }),
    near: Rays({ center: true, rotation: turn.keys([0, 0], [24, 360]) }),
  }),
  sparks: sparks(rising, 18, 1.4, { x: 20, y: 40, w: 540, h: 500 }),
  m_bg2: component({ w: 320, h: 320, pivot: [0.5, 0.5] })({
    halo: glow({ cover: -40 }),
    rim: shape({ cover: true, fill: g.gold, line: c.pale, lineWidth: 4, round: true, shadow: 16 }),
    ground: shape({ cover: 14, fill: g.dream, line: c.bronze, lineWidth: 4, round: true }),
    shine: glow({ cover: 14 }),
  })({ center: true, scale: enter.keys([0, 0.3], [0.22, 1.1], [0.36, 1]) }),
  m_bg3: group({ center: 'x', y: 446, w: 420, h: 72 })({
    ends: shape({ x: 0, right: 0, y: 14, h: 52, fill: c.wine, line: c.bronze, lineWidth: 2, radius: 6 }),
    band: shape({ x: 26, right: 26, y: 0, h: 64, fill: g.red, line: g.rim, lineWidth: 4, radius: 12, shadow: 8 }),
  }),
  m_skill: holder({ x: 300, y: 300, w: 1, h: 1 }),
  m_icon: loader({ center: true, w: 200, h: 200, pivot: [0.5, 0.5] }),
  m_figure: holder({ center: true, w: 200, h: 200, pivot: [0.5, 0.5] }),
  m_txtTips: title('', { center: 'x', y: 456 }),
  flash: glow({ cover: -60, alpha: enter.keys([0, 1], [0.12, 1], [0.6, 0]) }),
});
