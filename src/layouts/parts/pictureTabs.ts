import { button, group, list, loader, shape } from '#engine/ui/layout';
import { choiceOnPicture } from '../kit';
import { g, RedDot } from '../lib';

/** Tab of a running event. Its name is part of the picture. */
export const ActivityTab = button({ w: 122, h: 112, mode: 'radio' })({
  ...choiceOnPicture,
  icon: loader({ x: 4, y: 6, w: 114, h: 102 }),
  m_badgeIcon: RedDot({ right: 4, y: 4 }),
});

/** Tabs at the bottom of a page, 130 high. */
export const pictureTabs = group({ x: 0, right: 0, bottom: 0, h: 130 })({
  wood: shape({ cover: true, fill: g.night }),
  edge: shape({ x: 0, y: 0, right: 0, h: 4, fill: g.rim }),
  m_tabList: list(ActivityTab, { x: 4, right: 4, y: 11, h: 112, flow: 'row', gap: 4, justify: 'center' }),
});
