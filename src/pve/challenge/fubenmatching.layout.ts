// Package "fubenmatching": a party that is searching for members, with three places
import hourglass from '@iconify-icons/game-icons/sands-of-time';
import { component, icon, list, loader, motion, shape } from '#engine/ui/layout';
import { disc, Glass } from '#layouts/kit';
import { bright, c, g, JadeButton, PopupBg, RedButton, title } from '#layouts/lib';

const pop = motion({ auto: true, ease: 'out' });

/** Ring that rotates on an empty place of the party. */
const Halo = component({ w: 100, h: 100, pivot: [0.5, 0.5] })({
  ring: shape({ cover: true, line: c.gold, lineWidth: 4, round: true, alpha: 0.5 }),
  spark: shape({ center: 'x', y: -7, w: 16, h: 16, fill: c.pale, round: true }),
});

/** A party member, or an empty place. */
export const MembersItem = component({ w: 166, h: 230 })({
  m_bg: loader({ cover: true, url: 'ui://fubenmatching/ground' }),
  m_guanghuan: Halo({ center: 'x', y: 26 }),
  m_wait: component({ w: 84, h: 84 })({ sign: icon(hourglass, { center: true, w: 48, h: 48, color: c.pale }) })({ center: 'x', y: 34 }),
  m_head: loader({ center: 'x', y: 32, w: 88, h: 88 }),
  m_txtName: bright('', { center: 'x', y: 148, size: 22, color: c.pale }),
  m_txtZdl: bright('', { center: 'x', y: 182, size: 18 }),
});
export const ground = component({ w: 166, h: 230 })({
  pane: Glass({ cover: true }),
  plate: shape({ center: 'x', y: 28, w: 96, h: 96, ...disc }),
});

export const MatchingBtn = component({ w: 436, h: 64 })({
  m_btnCancel: JadeButton('取消匹配', { x: 0, y: 0 }),
  m_btnExit: RedButton('退出队伍', { x: 218, y: 0 }),
});

export const FubenMatching = component({ w: 580, h: 500 })({
  pop,
  m_bg: PopupBg({ cover: true, scale: pop.keys([0, 0.92], [0.16, 1]) }),
  sky: shape({ x: 18, y: 74, right: 18, h: 330, fill: g.night, radius: 10 }),
  m_txtState: title('小伙伴匹配中', { center: 'x', y: 12 }),
  m_txtTips: bright('00:00:10', { center: 'x', y: 92, size: 26, color: c.live }),
  m_list: list(MembersItem, { center: 'x', y: 142, w: 526, h: 230, flow: 'row', gap: 14, selects: false }),
  m_btn: MatchingBtn({ center: 'x', bottom: 24 }),
});
