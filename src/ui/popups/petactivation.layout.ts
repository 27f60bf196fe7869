// Package "petactivation": popup for a new skill, pet or mount
import { component, group, holder, loader, motion, shape } from '#engine/ui/layout';
import type { Motion } from '#engine/ui/Motion';
import { GainPlate, glow, sparks } from '#layouts/kit';
import { c, g, Rays, title } from '#layouts/lib';

const turn = motion({ loop: true });
const spin = motion({ loop: true, auto: true });
const rising = motion({ loop: true, auto: true });
const enter = motion({ auto: true, ease: 'out' });
const arrival = { scale: enter.keys([0, 0.2], [0.24, 1.16], [0.4, 1]) };

const rays = (run: Motion) => ({
  light: glow({ cover: -60, alpha: 0.7 }),
  far: Rays({ center: true, scale: 1.7, alpha: 0.5, rotation: run.keys([0, 360], [24, 0]) }),
  near: Rays({ center: true, scale: 1.25, rotation: run.keys([0, 0], [24, 360]) }),
});

/**
 * Popup for a new skill, pet or mount. The fight behind it is darkened, and rays of light rotate around the picture in
 * both directions.
 */
export const Petactivation = component({ w: 600, h: 600 })({
  m_t0: turn,
  spin,
  rising,
  enter,
  // Darkens everything around the popup, up to the edges of the largest screen.
  m_shade: group({ cover: -1000 })({
    dark: shape({ cover: true, fill: c.shade, alpha: enter.keys([0, 0], [0.3, 0.9]) }),
  }),
  m_bg1: group({ cover: true })(rays(turn)),
  /** Background of a new skill. */
  m_skillBg: group({ cover: true })({ ...rays(spin), plate: GainPlate({ center: 'x', y: 490 }) }),
  m_skill: holder({ x: 300, y: 300, w: 1, h: 1 }),
  /** Ground on which a figure stands. */
  m_bg2: group({ center: 'x', y: 340, w: 400, h: 92 })({
    halo: glow({ cover: -50 }),
    rim: shape({ cover: true, fill: g.gold, line: c.pale, lineWidth: 4, round: true, shadow: 12 }),
    ground: shape({ cover: 12, fill: g.dream, line: c.bronze, lineWidth: 3, round: true }),
    shine: glow({ cover: 6 }),
  }),
  m_icon: loader({ center: true, w: 240, h: 240, pivot: [0.5, 0.5], ...arrival }),
  m_figure: holder({ center: true, w: 240, h: 240, pivot: [0.5, 0.5], ...arrival }),
  m_bg3: GainPlate({ center: 'x', y: 490 }),
  m_txtTips: title('', { center: 'x', y: 502, size: 42 }),
  m_sparks: sparks(rising, 22, 1.6, { x: -10, y: 0, w: 600, h: 560 }),
  flash: glow({ cover: -200, alpha: enter.keys([0, 1], [0.14, 1], [0.7, 0]) }),
});
