// Package "itemuse2": question whether the hero should pay to open a box
import { column, component, group, loader, row } from '#engine/ui/layout';
import { Glass } from '#layouts/kit';
import { bright, GoldButton, JadeButton, Slot } from '#layouts/lib';
import { ground } from './itemtip.layout';

/** Backgrounds of the popup with an item's description, repeated here because its package may not be loaded */
export {
  itemtipsBg1,
  itemtipsBg2,
  itemtipsBg3,
  itemtipsBg4,
  itemtipsBg5,
  itemtipsBg6,
  itemtipsBg7,
} from './itemtip.layout';

export const ItemUse2 = component({ w: 548, flow: 'column', opaque: true })({
  m_bg1: ground({ cover: true }),
  head: group({ w: 540, h: 172 })({
    m_bg2: loader({ x: 0, y: 4, w: 540, h: 168 }),
    m_item: Slot({ x: 32, y: 36, scale: 1.22, pivot: [0, 0] }),
    m_txtName: bright('', { x: 164, y: 42, w: 350, size: 34, edgeWidth: 5 }),
    m_txt1: bright('', { x: 164, y: 96, w: 350, size: 22 }),
  }),
  content: column({ w: 'full', pad: [34, 34, 36, 34], gap: 36 })({
    // Code colours the price yellow, which needs a dark background.
    question: column({ w: 'full', pad: [20, 16] })({
      pane: Glass({ cover: true }),
      m_txt2: bright('', { w: 'full', wrap: true, markup: true, textAlign: 'center', size: 26 }),
    }),
    buttons: row({ gap: 32 })({
      m_btn_cancel: JadeButton('取消'),
      m_btn_ok: GoldButton('开启'),
    }),
  }),
});
