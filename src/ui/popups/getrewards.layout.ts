// Package "getrewards": strip that shows new items
import { component, group, list, loader, motion, shape } from '#engine/ui/layout';
import { GainPlate, glow, sparks } from '#layouts/kit';
import { bright, c, Rays, title } from '#layouts/lib';

const turn = motion({ loop: true, auto: true });
const rising = motion({ loop: true, auto: true });
const dark = { color: c.shade, from: 'center' } as const;

/** A new item. Four of them fill the width of the page. */
export const Gain = component({ w: 150, h: 188 })({
  m_itemBg: loader({ x: 1, y: 0, w: 148, h: 148, url: 'ui://lib/itembg1' }),
  m_icon: loader({ x: 15, y: 14, w: 120, h: 120 }),
  m_txtCount: bright('', { x: 11, y: 110, w: 128, textAlign: 'right', size: 26 }),
  m_txtName: bright('', { x: 0, y: 154, w: 150, textAlign: 'center', size: 22 }),
});

/** Strip of new items: a red plate with golden rays behind it. */
export const GetRewards = component({ w: 640, h: 300 })({
  turn,
  rising,
  m_halo: group({ cover: true })({
    // Darkens the background, because the pale rays would be invisible on a bright field.
    dusk: shape({ cover: -320, fill: dark, touch: false }),
    night: shape({ cover: -240, fill: dark, touch: false }),
    light: glow({ cover: -40, alpha: 0.4 }),
    far: Rays({ center: true, scale: 1.6, alpha: 0.6, rotation: turn.keys([0, 360], [24, 0]), touch: false }),
    near: Rays({ center: true, scale: 1.2, rotation: turn.keys([0, 0], [24, 360]), touch: false }),
    sparks: sparks(rising, 14, 0.9, { x: 10, y: 0, w: 600, h: 280 }),
  }),
  m_plate: GainPlate({ center: 'x', y: 0, touch: false }),
  m_caption: title('恭喜获得', { center: 'x', y: 12, size: 42, touch: false }),
  m_list: list(Gain, { center: 'x', y: 100, w: 640, h: 188, flow: 'row', gap: 6, justify: 'center' }),
});
