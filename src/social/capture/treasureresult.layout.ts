// Package "treasureresult": result of the fights for a fragment.
import { column, component, list, pages, shape } from '#engine/ui/layout';
import { glow } from '#layouts/kit';
import { bright, c, g, Slot } from '#layouts/lib';

const result = pages('lost', 'consoled', 'won', 'both', 'list');

export const TreasureResult = component({ w: 600, flow: 'column', pad: [34, 30, 34, 30], align: 'center' })({
  m_c1: result,
  m_tipsBg: shape({
    cover: true,
    fill: result.pick(g.night, { won: g.red, both: g.red }),
    line: c.gold,
    lineWidth: 3,
    radius: 20,
    shadow: 14,
  }),
  light: glow({ center: 'x', y: 30, w: 320, h: 220, show: result.is('won', 'both') }),
  content: column({ w: 'full', gap: 20, align: 'center' })({
    m_txt_title: bright('', { size: 28, color: c.pale }),
    prize: column({ gap: 8, align: 'center', show: result.is('consoled', 'won', 'both') })({
      m_slot: Slot(),
      m_txt_name: bright('', { size: 22 }),
    }),
    m_list: list(Slot, { w: 480, h: 88, flow: 'row', gap: 8, justify: 'center', show: result.is('both', 'list') }),
  }),
});
