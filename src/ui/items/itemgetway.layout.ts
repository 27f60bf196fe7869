// Package "itemgetway": ways to get an item
import padlock from '@iconify-icons/game-icons/padlock';
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { button, component, icon, list, loader, row, shape } from '#engine/ui/layout';
import { disc } from '#layouts/kit';
import { CloseButton, c, g, heading, PopupBg, Slot, title } from '#layouts/lib';

export const Way = button({ w: 476, h: 92, pressFactor: 1.03 })({
  ground: shape({ cover: true, fill: g.card, line: c.rim, radius: 14, shadow: 5 }),
  disc: shape({ x: 14, center: 'y', w: 72, h: 72, ...disc }),
  m_icon: loader({ x: 22, center: 'y', w: 56, h: 56 }),
  m_title: heading('', { x: 106, center: 'y', w: 300, size: 28 }),
  m_arrow: icon(arrow, { right: 20, center: 'y', w: 34, h: 34, color: c.bronze, rotation: 270 }),
  m_lock: icon(padlock, { right: 18, center: 'y', w: 38, h: 38, color: c.bronze }),
});

export const ItemGetWay = component({ w: 560, flow: 'column', pad: [92, 42, 40, 42], gap: 18, align: 'center' })({
  m_tipsBg: PopupBg({ cover: true }),
  name: title('获取途径', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 4, y: 4 }),
  m_wanted: row({ h: 88, gap: 18, align: 'center' })({
    m_item: Slot(),
    m_txtName: heading('', { size: 30 }),
  }),
  m_wayList: list(Way, { w: 476, maxH: 620, gap: 14 }),
});
