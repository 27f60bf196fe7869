// Package "activitytime": times of all activities
import padlock from '@iconify-icons/game-icons/padlock';
import { component, icon, list, loader, pages, shape } from '#engine/ui/layout';
import { disc } from '#layouts/kit';
import { CloseButton, c, GoldButton, g, heading, small, title } from '#layouts/lib';
import { HoursBg } from '#layouts/parts/popups';

const state = pages('waiting', 'open');
const lock = pages('open', 'locked');
/** Row of an activity. Activities that are open now are bright. */
export const ActivityItem = component({ w: 532, h: 112 })({
  m_state: state,
  m_lock: lock,
  ground: shape({
    cover: true,
    fill: state.pick(g.card, { open: g.ready }),
    line: state.pick(c.rim, { open: c.gold }),
    lineWidth: state.pick(2, { open: 4 }),
    radius: 14,
    shadow: 4,
  }),
  plate: shape({ x: 14, y: 14, w: 84, h: 84, ...disc }),
  m_icon: loader({ x: 20, y: 20, w: 72, h: 72 }),
  m_txtName: heading('', { x: 114, y: 18, size: 26 }),
  m_txtTime: small('', { x: 114, y: 62, size: 20, color: state.pick(0x344b6d, { open: 0x019041 }) }),
  m_btnGo: GoldButton('前往', { right: 16, center: 'y', w: 130, show: lock.is('open') }),
  padlock: icon(padlock, { right: 52, center: 'y', w: 52, h: 52, color: c.soft, show: lock.is('locked') }),
});

export const ActivityTime = component({ w: 580, h: 800 })({
  ground: HoursBg({ cover: true }),
  name: title('限时活动', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 6, y: 4 }),
  m_list: list(ActivityItem, { x: 24, right: 24, y: 88, bottom: 28, gap: 10, virtual: true, selects: false }),
});
