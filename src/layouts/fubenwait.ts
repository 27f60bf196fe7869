// Package "fubenwait": a word over the fight that is about to begin.
import { component, loader, motion } from '#engine/ui/layout';

const strike = motion({ auto: true, ease: 'out' });
const word = (name: string) =>
  loader({
    center: 'x',
    y: 330,
    w: 600,
    touch: false,
    h: 240,
    url: `resource/zhcn/p/result/${name}.png`,
    scale: strike.keys([0, 2.4], [0.2, 1], [1.3, 1], [1.5, 1.15]),
    alpha: strike.keys([0, 0], [0.15, 1], [1.3, 1], [1.5, 0]),
  });

export const FubenWait = component({ w: 640, h: 1136 })({
  strike,
  m_bossfuben: word('boss'),
  m_tiaozhan: word('challenge'),
});
