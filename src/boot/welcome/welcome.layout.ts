// Package "welcome": the first screen on the map for a new player
import { component, group, holder, loader, motion, shape } from '#engine/ui/layout';
import { glow, sparks } from '#layouts/kit';
import { bright, c, GoldButton, g, Rays, title } from '#layouts/lib';

const turn = motion({ loop: true, auto: true });
const rising = motion({ loop: true, auto: true });
const breath = motion({ loop: true, auto: true });
const picture = { cover: 6, crop: true, url: 'resource/zhcn/p/createrole/terrace.jpg' };

export const Welcome = component({ w: 640, h: 900 })({
  turn,
  rising,
  breath,
  rays: Rays({ center: 'x', y: -10, scale: 1.5, rotation: turn.keys([0, 0], [50, 360]) }),
  scene: group({ x: 40, y: 96, w: 560, h: 500 })({
    rim: shape({ cover: true, fill: g.rim, radius: 10, shadow: 20 }),
    m_bg_0: loader(picture),
    m_bg_1: loader(picture),
    light: glow({ center: 'x', y: 90, w: 420, h: 420, alpha: breath.keys([0, 0.5], [1.6, 0.9], [3.2, 0.5]) }),
  }),
  m_hero: holder({ x: 320, y: 524, w: 1, h: 1 }),
  air: sparks(rising, 20, 3.2, { x: 50, y: 120, w: 540, h: 480 }),
  head: title('踏上仙途', { center: 'x', y: 24, size: 88, edgeWidth: 10, spacing: 14 }),
  ribbon: group({ x: 20, right: 20, y: 556, h: 84 })({
    band: shape({ cover: true, fill: g.wine, line: g.rim, lineWidth: 4, radius: 42, shadow: 14 }),
    m_txtName: title('云无尘，欢迎你！', { center: true, size: 40, spacing: 2 }),
  }),
  m_txtWords: bright('山门之外，妖兽横行。握紧手中的剑，从这里开始你的修行之路吧！', {
    x: 60,
    y: 662,
    w: 520,
    size: 26,
    color: c.pale,
    wrap: true,
    textAlign: 'center',
    leading: 8,
  }),
  m_btnStart: GoldButton('开始冒险', {
    center: 'x',
    y: 776,
    w: 300,
    pivot: [0.5, 0.5],
    scale: breath.keys([0, 1.1], [1.6, 1.2], [3.2, 1.1]),
  }),
});
