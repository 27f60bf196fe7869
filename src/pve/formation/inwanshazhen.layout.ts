// Package "inwanshazhen": remaining time of the kill formation, and a banner for each new wave
import { button, component, group, row } from '#engine/ui/layout';
import { Glass } from '#layouts/kit';
import { bright, c, title } from '#layouts/lib';

export const WanshazhenWave = component({ w: 196, h: 56 })({
  pane: Glass({ cover: true }),
  words: row({ center: true, gap: 6 })({ before: title('第'), m_txtBoci: title('1', { color: c.live }), after: title('波') }),
});

/** Button for the rewards of the fight. It has no picture, because the rewards are only known at the end. */
const Reward = button({ w: 64, h: 64 })({});

export const InWanshazhen = component({ w: 640, h: 1136 })({
  clock: group({ center: 'x', y: 146, w: 196, h: 48 })({
    plate: Glass({ cover: true }),
    m_txtTime: bright('', { center: true, size: 28, color: c.pale }),
  }),
  m_boci: WanshazhenWave({ center: 'x', y: 200 }),
  m_btnReward: Reward({ right: 16, y: 400 }),
});
