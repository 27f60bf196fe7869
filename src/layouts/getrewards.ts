// Package "getrewards"
import { component, group, list, motion, shape } from '#engine/ui/layout';
import { glow, sparks } from './kit';
import { bright, c, g, Rays, slotParts, title } from './lib';

const turn = motion({ loop: true, auto: true });
const rising = motion({ loop: true, auto: true });

export const Gain = component({ w: 124, h: 124 })({
  slot: group({ center: 'x', y: 0, w: 88, h: 88 })(slotParts),
  m_txtName: bright('', { center: 'x', y: 94, w: 120, textAlign: 'center', size: 18 }),
});

/** A strip across the screen with what the hero has just got. */
export const GetRewards = component({ w: 640, h: 208 })({
  turn,
  rising,
  rays: Rays({ center: true, rotation: turn.keys([0, 0], [24, 360]), alpha: 0.8 }),
  ground: shape({ cover: true, fill: g.wine, alpha: 0.9 }),
  light: glow({ center: 'x', y: -70, w: 760, h: 300, alpha: 0.8 }),
  sparks: sparks(rising, 14, 0.9, { x: 10, y: 0, w: 600, h: 190 }),
  top: shape({ x: 0, right: 0, y: 0, h: 3, fill: [c.pale, c.bronze] }),
  foot: shape({ x: 0, right: 0, bottom: 0, h: 3, fill: [c.gold, c.bronze] }),
  caption: title('恭喜获得', { center: 'x', y: 8, size: 40 }),
  m_list: list(Gain, { center: 'x', y: 68, w: 560, h: 124, flow: 'row', gap: 16, justify: 'center' }),
});
