// Package "fubenwait": countdown before a fight, and the animation that announces the boss of a stage.
import { component, group, holder, loader, motion, shape } from '#engine/ui/layout';
import { c, title } from '#layouts/lib';

const strike = motion({ auto: true, ease: 'out' });
const cross = motion({ auto: true, ease: 'out' });
const picture = (name: string) => `resource/zhcn/p/result/${name}.png`;
const alpha = strike.keys([0, 0], [0.15, 1], [1.3, 1], [1.5, 0]);
const scale = strike.keys([0, 2.4], [0.2, 1], [1.3, 1], [1.5, 1.15]);

/** Animation that announces a boss: its figure moves in from the left, its name from the right. */
export const Lord = component({ w: 640, h: 300 })({
  cross,
  band: shape({
    // The band starts and ends beyond the edges of a tablet, which is wider than a phone.
    x: cross.keys([0, 900], [0.2, -230], [1.3, -230], [1.5, -1100]),
    y: 84,
    w: 1100,
    h: 172,
    fill: [0x8c1f3a, 0x2a1030],
    line: c.gold,
    lineWidth: 5,
  }),
  m_figure: holder({ x: cross.keys([0, -260], [0.3, 140], [1.3, 160], [1.5, 420]), y: 262, w: 1, h: 1 }),
  m_txtName: title('', {
    x: cross.keys([0, 640], [0.3, 306], [1.3, 290], [1.5, -60]),
    y: 178,
    w: 330,
    size: 44,
    spacing: 0,
    textAlign: 'center',
  }),
});

export const FubenWait = component({ w: 640, h: 1136 })({
  strike,
  // The boss's name is shown below the fighters, so that it does not cover the boss itself, which drops in from above.
  m_lord: Lord({ center: 'x', y: 700, touch: false, alpha }),
  word: group({ center: 'x', y: 736, w: 640, h: 148 })({
    m_bossfuben: loader({ x: 270, y: 0, w: 370, h: 148, touch: false, url: picture('boss'), scale, alpha }),
  }),
  m_tiaozhan: loader({ center: 'x', y: 330, w: 600, h: 240, touch: false, url: picture('challenge'), scale, alpha }),
});
