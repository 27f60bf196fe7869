// Package "revive": popups after the hero's death in a fight.
import { column, component, loader, row } from '#engine/ui/layout';
import { body, c, GoldButton, JadeButton, small, title } from '#layouts/lib';
import { FallenBg } from '#layouts/parts/popups';

/** Text style of the seconds, which are the most important part. */
const seconds = { size: 34, markup: true, bold: true, color: c.ink } as const;

export const Revive2 = component({ w: 520, flow: 'column' })({
  m_bg: FallenBg({ cover: true }),
  name: title('胜败乃兵家常事', { center: 'x', y: 12 }),
  content: column({ w: 'full', pad: [110, 40, 40, 40], gap: 26, align: 'center' })({
    m_txtTime: body('', seconds),
    cost: row({ gap: 8 })({
      label: small('立即复活需要', { size: 22 }),
      m_txtNum: body('', { size: 26, bold: true }),
      picture: loader({ w: 34, h: 34, url: 'ui://libbasic/10101' }),
    }),
    m_btnOk: GoldButton('立即复活', { w: 240 }),
  }),
});
export const Revive = component({ w: 520, flow: 'column' })({
  m_bg: FallenBg({ cover: true }),
  name: title('胜败乃兵家常事', { center: 'x', y: 12 }),
  content: column({ w: 'full', pad: [110, 40, 40, 40], gap: 26, align: 'center' })({
    m_txtTime: body('', seconds),
    m_txtNum: small('', { size: 22 }),
    buttons: row({ gap: 24 })({ m_btnExit: JadeButton('离开', { w: 190 }), m_btnOk: GoldButton('立即复活', { w: 190 }) }),
  }),
});
