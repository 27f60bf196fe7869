// Package "bossface": panel with the health bar of a boss. The bar has several layers on top of each other, in three
// colours.
import mask from '@iconify-icons/game-icons/oni';
import { bar, component, group, icon, loader, type Paint, pages, shape } from '#engine/ui/layout';
import { Glass } from '#layouts/kit';
import { bright, c, g, rarity } from '#layouts/lib';

const layer = (w: number, h: number, fill: Paint) => bar({ w, h, value: 100 })({ bar: shape({ cover: true, fill, radius: 4 }) })();
export const Bars = component({ w: 289, h: 14 })({
  m_hpBar0: layer(289, 14, g.red),
  m_hpBar1: layer(289, 14, g.fire),
  m_hpBar2: layer(289, 14, rarity[4]),
});
/**
 * Position of the boss's panel. If the hero has no other panels at the top, it moves up to the fight's clock, so that
 * it does not cover the boss's head.
 */
const place = pages('belowPanels', 'belowClock');
/** Panel of the boss, below the hero's panel and the icons of events, between the columns of buttons. */
export const BossFace = component({ w: 640, h: 1136 })({
  m_place: place,
  face: group({ center: 'x', y: place.pick(306, { belowClock: 202 }), w: 456, h: 88 })({
    plate: Glass({ x: 40, y: 6, right: 0, bottom: 6 }),
    rim: shape({ x: 0, y: 0, w: 88, h: 88, fill: g.red, line: g.rim, lineWidth: 4, round: true, shadow: 10 }),
    // Visible until the portrait has loaded, which covers it
    sign: icon(mask, { x: 18, y: 18, w: 52, h: 52, color: c.pale }),
    m_head: loader({ x: 5, y: 5, w: 78, h: 78 }),
    m_txtName: bright('', { x: 100, y: 8, w: 250, size: 24, color: c.pale }),
    groove: shape({ x: 94, y: 44, w: 297, h: 22, fill: c.ink, line: c.bronze, radius: 7 }),
    m_bars: Bars({ x: 98, y: 48 }),
    m_title: bright('', { x: 98, y: 41, w: 289, textAlign: 'center', size: 18 }),
    m_txt_repect: bright('', { x: 392, y: 36, w: 62, textAlign: 'center', size: 28, color: c.pale, edge: c.wine, edgeWidth: 5 }),
    m_nuqi: bar({ w: 290, h: 7, value: 100 })({ bar: shape({ cover: true, fill: g.fire, radius: 3 }) })({ x: 98, y: 70 }),
  }),
});
