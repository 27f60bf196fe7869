// Package "itemusetip": small popup on the main screen that offers to wear or use a new item
import { component, group, shape } from '#engine/ui/layout';
import { glow } from '#layouts/kit';
import { bright, CloseButton, c, GoldButton, g, Slot } from '#layouts/lib';

/** The popup is between the column of icons and the main task, where it covers nothing of the fight. */
export const ItemUseTip = component({ w: 640, h: 1136 })({
  card: group({ right: 10, bottom: 376, w: 156, h: 172 })({
    ground: shape({ cover: true, fill: g.night, line: g.rim, lineWidth: 3, radius: 18, shadow: 12, alpha: 0.94, touch: true }),
    light: glow({ center: 'x', y: -30, w: 150, h: 150 }),
    m_item: Slot({ x: 34, y: -6, scale: 0.98 }),
    m_txtName: bright('', { center: 'x', y: 82, w: 148, textAlign: 'center', color: c.pale }),
    m_btnUse: GoldButton('穿戴', { center: 'x', bottom: 3, w: 136 }),
    m_btnClose: CloseButton({ right: -6, y: -14 }),
  }),
});
