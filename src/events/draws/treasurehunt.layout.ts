// Package "treasurehunt": a chest from which players draw prizes
import { component, group, holder, list, loader, motion, row, shape } from '#engine/ui/layout';
import { DrawOnce, DrawTen, Glass, glow, itemDiscs, scenic, shade } from '#layouts/kit';
import { bright, c, g, Medallion, Rays, Slot } from '#layouts/lib';

export const { itembg1, itembg2, itembg3, itembg4, itembg5, itembg6, itembg7 } = itemDiscs(104, { lineWidth: 3 });
export const HotItem = component({ w: 104, h: 104 })({ m_bg: loader({ cover: true }), m_icon: loader({ cover: 18 }) });

/** Area of the whole screen, including the part under the notch. */
const behind = { x: 0, right: 0, y: -80, bottom: 0 };
/** Picture of the chest's surroundings at night. */
const { m_bg, ...head } = scenic('寻宝', behind);
const turn = motion({ loop: true, auto: true });
/** The treasure hunt: seven prizes in a ring around the chest. */
export const TreasureHunt = component({ w: 640, h: 1136 })({
  turn,
  m_bg,
  night: shape({ ...behind, fill: g.dream, alpha: 0.66 }),
  ...head,
  bonus: group({ center: 'x', y: 128, w: 480, h: 56 })({
    plate: Glass({ cover: true }),
    m_txtBonus: bright('', { center: true, size: 24, markup: true }),
  }),
  middle: group({ x: 0, right: 0, y: 190, bottom: 350 })({
    ring: group({ center: true, w: 600, h: 540 })({
      rays: Rays({ center: true, rotation: turn.keys([0, 0], [30, 360]) }),
      light: glow({ center: true, w: 520, h: 520 }),
      disc: Medallion({ center: true, w: 260, h: 260 }),
      m_sparks: holder({ center: true, w: 1, h: 1 }),
      chest: loader({ center: true, w: 210, h: 210, url: 'resource/zhcn/p/draw/treasurehunt.png' }),
      m_item0: Slot({ center: 'x', y: 6 }),
      m_item1: Slot({ x: 428, y: 66 }),
      m_item2: Slot({ x: 492, y: 226 }),
      m_item3: Slot({ x: 400, y: 396 }),
      m_item4: Slot({ x: 112, y: 396 }),
      m_item5: Slot({ x: 20, y: 226 }),
      m_item6: Slot({ x: 84, y: 66 }),
    }),
  }),
  below: shade({ x: 0, right: 0, bottom: 0, h: 420 }),
  hot: group({ x: 0, right: 0, bottom: 176, h: 164 })({
    word: bright('大奖预览', { center: 'x', y: 0, size: 26, color: c.pale }),
    m_list: list(HotItem, { x: 20, right: 20, y: 46, h: 104, flow: 'row', gap: 14, virtual: true, loop: true }),
  }),
  buttons: row({ center: 'x', bottom: 34, gap: 28 })({ m_btn1: DrawOnce('寻宝一次'), m_btn2: DrawTen('寻宝十次') }),
});
