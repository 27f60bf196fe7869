// Package "itemgetway": where something is to be had
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { button, component, icon, list, loader, shape } from '#engine/ui/layout';
import { disc } from './kit';
import { CloseButton, c, g, heading, PopupBg, title } from './lib';

export const Way = button({ w: 476, h: 92, pressFactor: 1.03 })({
  ground: shape({ cover: true, fill: g.card, line: c.rim, radius: 14, shadow: 5 }),
  disc: shape({ x: 14, center: 'y', w: 72, h: 72, ...disc }),
  m_icon: loader({ x: 22, center: 'y', w: 56, h: 56 }),
  m_title: heading('', { x: 106, center: 'y', w: 300, size: 28 }),
  sign: icon(arrow, { right: 20, center: 'y', w: 34, h: 34, color: c.bronze, rotation: 270 }),
});

export const ItemGetWay = component({ w: 560, h: 560 })({
  m_tipsBg: PopupBg({ cover: true }),
  name: title('获取途径', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 4, y: 4 }),
  m_wayList: list(Way, { x: 42, y: 96, w: 476, h: 430, gap: 14 }),
});
