// Package "mainui": the main screen.
import horn from '@iconify-icons/game-icons/megaphone';
import { component, icon, shape } from '#engine/ui/layout';
import { bright, c } from './lib';

export * from './menuIcons';

/** Runs from right to left. */
export const LabaBar = component({ w: 430, h: 40 })({
  m_txtNotice: bright('', { x: 0, center: 'y', size: 22, markup: true }),
});
/** The broadcasts of the server. */
export const Laba = component({ w: 640, h: 1136 })({
  ground: shape({ center: 'x', y: 232, w: 500, h: 44, fill: c.night, line: c.bronze, radius: 22, alpha: 0.85 }),
  sign: icon(horn, { x: 82, y: 238, w: 32, h: 32, color: c.gold }),
  m_laba: LabaBar({ x: 122, y: 234 }),
});

/** Over the hero's head, for as long as it wears the title. */
export const SpecialTitle = component({ w: 200, h: 100 })({
  ground: shape({ cover: 8, fill: [c.gold, c.bronze], line: c.pale, radius: 16 }),
  m_txt_alltime: bright('', { center: 'x', y: 18, size: 24 }),
  m_txt_time: bright('00:00:00', { center: 'x', y: 52, size: 22 }),
});
