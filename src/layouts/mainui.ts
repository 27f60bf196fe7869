// Package "mainui": the main screen.
import { component, shape } from '#engine/ui/layout';
import { bright, c } from './lib';

export * from './menuIcons';

/** The strip in which a broadcast runs from right to left. */
export const LabaBar = component({ w: 480, h: 40 })({
  ground: shape({ cover: true, fill: c.night, line: c.bronze, radius: 20, alpha: 0.85 }),
  m_txtNotice: bright('', { x: 0, center: 'y', size: 22, markup: true }),
});
