// Package "master"
import { component, shape } from '#engine/ui/layout';
import { bright, c, g, title } from './lib';

const lines = { w: 464, wrap: true, markup: true, size: 22, leading: 6 } as const;

/** What a mastery gives now and next, as small as these two texts. */
export const Master = component({ w: 520, flow: 'column', pad: [74, 28, 22, 28], gap: 12 })({
  rim: shape({ cover: true, fill: g.rim, radius: 20, shadow: 14 }),
  ground: shape({ cover: 4, fill: g.steel, radius: 17 }),
  m_txtTitle: title('', { center: 'x', y: 14 }),
  m_txtNow: bright('', lines),
  line: shape({ w: 464, h: 2, fill: c.gold, alpha: 0.6 }),
  m_txtNext: bright('', lines),
});
