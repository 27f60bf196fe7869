// Package "towerchoose": choice between two roads. The centre stays free for the hero
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { button, component, group, icon, shape } from '#engine/ui/layout';
import { disc, Glass, glow } from '#layouts/kit';
import { bright, c, title } from '#layouts/lib';

const road = (name: string, rotation: number) =>
  button({ w: 150, h: 190 })({
    light: glow({ cover: -30 }),
    plate: shape({ x: 5, y: 0, w: 140, h: 140, ...disc }),
    sign: icon(arrow, { x: 30, y: 25, w: 90, h: 90, color: c.pale, edge: c.wine, rotation }),
    title: title(name, { center: 'x', bottom: 0, size: 30 }),
  });

export const TowerChoose = component({ w: 640, h: 1136 })({
  words: group({ center: 'x', y: 252, w: 500, h: 92 })({
    plate: Glass({ cover: true }),
    m_txtDesc: bright('', { center: 'x', y: 12, size: 24, color: c.pale }),
    m_txtTime: bright('', { center: 'x', y: 50, size: 24 }),
  }),
  m_btnLeft: road('左路', 90)({ x: 24, y: 350 }),
  m_btnRight: road('右路', 270)({ right: 24, y: 350 }),
});
