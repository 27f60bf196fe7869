// Package "functionopen"
import { component, loader, shape } from '#engine/ui/layout';
import { c, title } from './lib';

/** Light behind the icon. */
export const Glow = component({ w: 360, h: 360 })({
  halo: shape({ cover: true, fill: c.gold, round: true, alpha: 0.25 }),
  core: shape({ cover: 50, fill: c.pale, round: true, alpha: 0.35 }),
  disc: shape({ center: true, w: 168, h: 168, fill: [c.dusk, c.night], line: [c.pale, c.bronze], lineWidth: 5, round: true }),
  caption: title('新功能开启', { center: 'x', y: 292 }),
});

/** What the hero has just unlocked. */
export const FunctionOpen = component({ w: 640, h: 1136 })({
  m_bg: loader({ center: true, w: 360, h: 360, url: 'ui://functionopen/Glow' }),
  m_icon: loader({ center: true, w: 96, h: 96 }),
});
