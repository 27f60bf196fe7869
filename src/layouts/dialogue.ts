// Package "dialogue": who speaks, at the foot of the stage or over a unit's head.
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { component, icon, loader, motion, row, shape } from '#engine/ui/layout';
import { body, c, g, title } from './lib';

const nod = motion({ loop: true, auto: true });

/** The speaker stands 438 high behind the upper edge of `m_bg`. */
export const Dialogue = component({ w: 640, h: 1136, opaque: true })({
  nod,
  m_npcIcon: loader({ w: 290, h: 438 }),
  m_bg: component({ w: 640, h: 250 })({
    rim: shape({ x: -10, y: 0, right: -10, bottom: -30, fill: g.rim, shadow: 20 }),
    paper: shape({ x: -10, y: 5, right: -10, bottom: -30, fill: g.paper }),
  })({ x: 0, right: 0, bottom: 0 }),
  name: row({ center: 'x', bottom: 226, h: 50, pad: [0, 15] })({
    m_txtBg: shape({ cover: true, fill: g.wine, line: g.rim, lineWidth: 3, radius: 25, shadow: 8 }),
    m_txtName: title('', { size: 28 }),
  }),
  m_txtDesc: body('', { x: 50, right: 50, bottom: 44, h: 154, size: 28, leading: 12, wrap: true }),
  next: icon(arrow, { right: 24, bottom: nod.keys([0, 18], [0.5, 10], [1, 18]), w: 28, h: 28, color: c.bronze }),
});

/** The tail points to the speaker; code turns it round near the stage's right edge. */
const Bubble = component({ w: 250, h: 100, pivot: [0.5, 0.5] })({
  tail: shape({ x: 24, bottom: 12, w: 22, h: 22, fill: c.sand, line: c.rim, rotation: 45 }),
  plate: shape({ x: 0, y: 0, right: 0, bottom: 22, fill: g.paper, line: c.rim, radius: 16, shadow: 8 }),
});
export const Dialogue2 = component({ w: 250, flow: 'column', pad: [20, 16, 42, 16] })({
  m_bg: Bubble({ cover: true }),
  m_txtTalk: body('', { w: 'full', size: 24, leading: 10, wrap: true }),
});
