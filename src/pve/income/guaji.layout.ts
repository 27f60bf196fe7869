// Package "guaji": banner that shows the higher income of a new field
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { component, group, icon, loader, row, shape } from '#engine/ui/layout';
import { body, c, g, heading } from '#layouts/lib';

const income = (picture: string) => loader({ w: 40, h: 40, url: `ui://libbasic/${picture}` });
const before = { size: 26, color: c.soft } as const;
const after = { size: 30, bold: true, color: c.good, markup: true } as const;
const better = () => icon(arrow, { w: 26, h: 26, color: c.good, rotation: 270 });

/** Income per hour on the new map, beside that on the old one. Unrolls from its left edge. */
export const Guaji = component({ w: 640, h: 170, opaque: true })({
  band: shape({ x: -10, right: -10, y: 20, bottom: 6, fill: g.ready, line: c.gold, lineWidth: 4, shadow: 12 }),
  head: group({ center: 'x', y: 0, w: 260, h: 44 })({
    plate: shape({ cover: true, fill: g.wine, line: g.rim, lineWidth: 3, radius: 22 }),
    word: heading('挂机收益提升', { center: true, color: c.pale }),
  }),
  coins: row({ x: 70, y: 52, h: 46, gap: 14 })({
    picture: income('10201'),
    m_txtCoin: body('', before),
    arrow: better(),
    m_txtNewCoin: body('', after),
  }),
  experience: row({ x: 70, y: 104, h: 46, gap: 14 })({
    picture: income('10301'),
    m_txtExp: body('', before),
    arrow: better(),
    m_txtNewExp: body('', after),
  }),
});
