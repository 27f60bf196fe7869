// Package "master": dialogue of a mastery, a bonus for raising all gear
import { component, shape } from '#engine/ui/layout';
import { bright, c, g, title } from '#layouts/lib';

const lines = { w: 464, wrap: true, markup: true, size: 22, leading: 6 } as const;

/** Dialogue with the current and the next tier of a mastery. Its height depends on these two texts. */
export const Master = component({ w: 520, flow: 'column', pad: [80, 28, 28, 28], gap: 12 })({
  rim: shape({ cover: true, fill: [c.gold, c.bronze], radius: 20, shadow: 14 }),
  wood: shape({ cover: 4, fill: g.night, radius: 17 }),
  ground: shape({ x: 12, y: 62, right: 12, bottom: 12, fill: g.brass, line: c.pale, radius: 11 }),
  m_txtTitle: title('', { center: 'x', y: 9 }),
  m_txtNow: bright('', lines),
  line: shape({ w: 464, h: 2, fill: c.gold, alpha: 0.6 }),
  m_txtNext: bright('', lines),
});
