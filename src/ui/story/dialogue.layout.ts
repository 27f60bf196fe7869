// Package "dialogue": dialogues at the bottom of the page, and speech bubbles above units.
import cloud from '@iconify-icons/game-icons/fluffy-cloud';
import lotus from '@iconify-icons/game-icons/lotus-flower';
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { component, icon, loader, motion, row, shape } from '#engine/ui/layout';
import { body, c, g, title } from '#layouts/lib';

const nod = motion({ loop: true, auto: true });
const faint = { color: c.bronze, alpha: 0.1 } as const;

/**
 * Dialogue at the bottom of the page. The speaker's picture is 438 pixels high and ends behind the upper edge of
 * `m_bg`.
 */
export const Dialogue = component({ w: 640, h: 1136, opaque: true })({
  nod,
  m_npcIcon: loader({ w: 290, h: 438 }),
  m_bg: component({ w: 640, h: 226 })({
    rim: shape({ x: 8, y: 0, right: 8, bottom: 8, fill: g.rim, radius: 24, shadow: 20 }),
    lacquer: shape({ x: 12, y: 4, right: 12, bottom: 12, fill: g.lacquer, radius: 20 }),
    paper: shape({ x: 22, y: 14, right: 22, bottom: 22, fill: g.card, line: c.gold, lineWidth: 3, radius: 14 }),
    seam: shape({ x: 30, y: 22, right: 30, bottom: 30, line: c.rim, lineWidth: 2, cut: 14, alpha: 0.7 }),
    leftCloud: icon(cloud, { x: 40, bottom: 32, w: 120, h: 120, ...faint }),
    flower: icon(lotus, { center: 'x', bottom: 34, w: 150, h: 150, ...faint }),
    rightCloud: icon(cloud, { right: 40, bottom: 32, w: 120, h: 120, ...faint }),
  })({ x: 0, right: 0, bottom: 0 }),
  name: row({ center: 'x', bottom: 198, h: 54, pad: [0, 22] })({
    m_txtBg: shape({ cover: true, fill: g.wine, line: g.rim, lineWidth: 3, radius: 27, shadow: 8 }),
    m_txtName: title('', { size: 32 }),
  }),
  m_txtDesc: body('', { x: 46, right: 46, bottom: 30, h: 152, size: 39, leading: 10, bold: true, wrap: true }),
  next: icon(arrow, { right: 38, bottom: nod.keys([0, 36], [0.5, 28], [1, 36]), w: 32, h: 32, color: c.red }),
});

/** Speech bubble with a tail that points to the speaker. Code mirrors the bubble near the right edge of the page. */
const Bubble = component({ w: 250, h: 100, pivot: [0.5, 0.5] })({
  tail: shape({ x: 24, bottom: 12, w: 22, h: 22, fill: c.sand, line: c.rim, rotation: 45 }),
  plate: shape({ x: 0, y: 0, right: 0, bottom: 22, fill: g.paper, line: c.rim, radius: 16, shadow: 8 }),
});
export const Dialogue2 = component({ w: 250, flow: 'column', pad: [20, 16, 42, 16] })({
  m_bg: Bubble({ cover: true }),
  m_txtTalk: body('', { w: 'full', size: 24, leading: 10, wrap: true }),
});
