// Package "tianjige": the sky pavilion, where players draw cards of gods
import { component, group, holder, list, loader, motion, numbered, row } from '#engine/ui/layout';
import { DrawOnce, DrawTen, Glass, glow, itemDiscs, scenic, shade } from '#layouts/kit';
import { bright, power, Slot } from '#layouts/lib';

export const { itembg1, itembg2, itembg3, itembg4, itembg5, itembg6, itembg7 } = itemDiscs(116, { lineWidth: 4, shadow: 8 });
export const HotItem = component({ w: 116, h: 148 })({
  m_bg: loader({ x: 0, y: 0, w: 116, h: 116 }),
  m_icon: loader({ x: 20, y: 20, w: 76, h: 76 }),
  m_txtName: bright('', { x: 0, bottom: 0, w: 116, size: 18, textAlign: 'center' }),
});

const LAP = 17;
const middle = 270;
/** Position of one of the eight prizes on the inner ring. */
const star = (i: number) => ({
  x: middle - 44 + Math.sin((i * Math.PI) / 4) * 208,
  y: middle - 44 - Math.cos((i * Math.PI) / 4) * 208,
  pivot: [0.5, 0.5] as const,
});
const upright = motion({ loop: true, auto: true });
export const StarRing = component({ w: 540, h: 540, pivot: [0.5, 0.5] })({
  upright,
  ring: loader({ cover: 62, url: 'resource/zhcn/p/tianjige/orbit.png' }),
  ...numbered('m_item', 0, 7, (i) => Slot({ ...star(i), rotation: upright.keys([0, 0], [LAP, 360]) })),
});
export const HouseRing = component({ w: 700, h: 700, pivot: [0.5, 0.5] })({
  ring: loader({ cover: true, url: 'resource/zhcn/p/tianjige/mansions.png' }),
});

const turn = motion({ loop: true, auto: true });
/**
 * The background picture also covers the area behind the bar at the top. The bar is added later than the picture, so
 * that its buttons receive taps.
 */
const { m_panelTop, ...sky } = scenic('天机阁', { y: -80, bottom: 0, url: 'resource/zhcn/p/tianjige/bg.jpg' });
export const TianjiGe = component({ w: 640, h: 1136 })({
  turn,
  ...sky,
  middle: group({ x: 0, right: 0, y: 118, bottom: 366 })({
    sky: group({ center: true, w: 700, h: 652 })({
      light: glow({ center: true, w: 640, h: 640 }),
      m_houses: HouseRing({ center: true, rotation: turn.keys([0, 0], [LAP, 360]) }),
      m_stars: StarRing({ center: true, rotation: turn.keys([0, 0], [LAP, -360]) }),
      core: glow({ center: true, w: 330, h: 330 }),
      globe: loader({ center: true, w: 330, h: 330, url: 'resource/zhcn/p/tianjige/globe.png', touch: false }),
      m_core: holder({ center: true, w: 1, h: 1 }),
    }),
  }),
  below: shade({ x: 0, right: 0, bottom: 0, h: 460 }),
  bonus: group({ center: 'x', bottom: 348, w: 400, h: 60 })({
    plate: Glass({ cover: true }),
    words: row({ center: true, gap: 8 })({
      before: bright('再抽', { size: 24 }),
      m_txtBonus: power('10'),
      after: bright('次必得橙色神像', { size: 24 }),
    }),
  }),
  m_list: list(HotItem, { x: 14, right: 14, bottom: 180, h: 148, flow: 'row', gap: 46, virtual: true, loop: true }),
  buttons: row({ center: 'x', bottom: 34, gap: 28 })({ m_btn1: DrawOnce('抽一次'), m_btn2: DrawTen('抽十次') }),
  m_panelTop,
});
