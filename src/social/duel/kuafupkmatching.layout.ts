// Package "kuafupkmatching": the hero and its opponent side by side, before the fight.
import { component, group, loader, motion, shape } from '#engine/ui/layout';
import { disc, glow } from '#layouts/kit';
import { bright, c, g, RedButton, title } from '#layouts/lib';

const meet = motion({ ease: 'out' });
const roll = motion({ loop: true, auto: true });

const half = (fill: readonly [number, number]) => shape({ cover: true, fill, line: c.gold, lineWidth: 3, shadow: 12 });
const plate = shape({ center: 'x', y: 86, w: 148, h: 148, ...disc });
const head = { center: 'x', y: 96, w: 128, h: 128 } as const;
const name = { center: 'x', y: 254, w: 290, textAlign: 'center', size: 28, color: c.pale } as const;
const power = { center: 'x', y: 296, w: 290, textAlign: 'center', size: 22 } as const;

export const KuafuPkMatching = component({ w: 640, h: 1136 })({
  m_meet: meet,
  middle: group({ center: true, w: 640, h: 640 })({
    m_playerInfo: group({ x: 0, y: 120, w: 640, h: 370 })({
      m_left: group({ x: meet.keys([0, 0], [0.5, -330]), y: 0, w: 318, h: 370 })({
        sky: half(g.plate),
        plate,
        m_head1: loader(head),
        m_txtName1: bright('', name),
        m_txtZdl1: bright('', power),
      }),
      m_right: group({ x: meet.keys([0, 322], [0.5, 652]), y: 0, w: 318, h: 370 })({
        sky: half(g.red),
        plate,
        m_matchingRole: component({ w: 128, h: 128 })({
          roll,
          m_head1: loader({ cover: true, alpha: roll.keys([0, 1], [0.25, 1], [0.35, 0], [0.6, 0], [0.7, 1]) }),
          m_head2: loader({ cover: true, alpha: roll.keys([0, 0], [0.25, 0], [0.35, 1], [0.6, 1], [0.7, 0]) }),
        })(head),
        m_head2: loader(head),
        m_txtName2: bright('', name),
        m_txtZdl2: bright('', power),
      }),
      m_duijue: component({ w: 130, h: 130, pivot: [0.5, 0.5] })({
        light: glow({ cover: -40 }),
        word: title('对决', { center: true, size: 56, edgeWidth: 8 }),
      })({ x: 255, y: 120, scale: meet.keys([0, 1], [0.5, 2]) }),
    }),
    m_txtDesc: title('对手匹配中', { center: 'x', y: 44, size: 44 }),
    m_txtSuccess: title('匹配成功', { center: 'x', y: 44, size: 44, scale: meet.keys([0, 1.6], [0.5, 1]) }),
    m_clock: group({ center: 'x', bottom: 88, w: 150, h: 44 })({
      pill: shape({ cover: true, fill: c.night, radius: 22 }),
      m_txtTime: bright('', { center: true, size: 26, color: c.live }),
    }),
    m_btnCancel: RedButton('取消匹配', { center: 'x', bottom: 6 }),
  }),
});
