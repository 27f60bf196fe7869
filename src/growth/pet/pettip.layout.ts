// Package "pettip": description of a pet's skill
import { column, component, group, loader } from '#engine/ui/layout';
import { bright, Slot, small } from '#layouts/lib';

export { ground, itemtipsBg4 } from '#ui/items/itemtip.layout';

export const PetTip = component({ w: 548, flow: 'column', opaque: true })({
  ground: loader({ cover: true, url: 'ui://pettip/ground' }),
  head: group({ w: 540, h: 172 })({
    m_bg2: loader({ x: 0, y: 4, w: 540, h: 168, url: 'ui://pettip/itemtipsBg4' }),
    m_item: Slot({ x: 32, y: 36, scale: 1.22, pivot: [0, 0] }),
    m_txtName: bright('', { x: 164, y: 40, w: 350, size: 34, edgeWidth: 5 }),
    m_txt1: bright('', { x: 164, y: 96, w: 350, size: 22 }),
  }),
  content: column({ w: 'full', pad: [22, 34, 34, 34], align: 'start' })({
    m_txtDesc: small('', { w: 480, wrap: true, size: 24, leading: 9 }),
  }),
});
