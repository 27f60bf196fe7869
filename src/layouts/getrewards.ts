// Package "getrewards"
import { component, group, list, shape } from '#engine/ui/layout';
import { bright, c, slotParts, title } from './lib';

export const Gain = component({ w: 124, h: 124 })({
  slot: group({ center: 'x', y: 0, w: 88, h: 88 })(slotParts),
  m_txtName: bright('', { center: 'x', y: 94, w: 120, textAlign: 'center', size: 18 }),
});

/** A strip across the screen with what the hero has just got. */
export const GetRewards = component({ w: 640, h: 208 })({
  ground: shape({ cover: true, fill: c.night, alpha: 0.82 }),
  top: shape({ x: 0, right: 0, y: 0, h: 3, fill: [c.pale, c.bronze] }),
  foot: shape({ x: 0, right: 0, bottom: 0, h: 3, fill: [c.gold, c.bronze] }),
  caption: title('恭喜获得', { center: 'x', y: 14, size: 30 }),
  m_list: list(Gain, { center: 'x', y: 68, w: 560, h: 124, flow: 'row', gap: 16, justify: 'center' }),
});
