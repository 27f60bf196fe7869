// Package "shuxinginfo": popup with the attributes of the hero, a mount or another companion
import { component, list, shape } from '#engine/ui/layout';
import { body, CloseButton, c, title } from '#layouts/lib';
import { ScrollBg } from '#layouts/parts/popups';

export const ShuxingInfoItem = component({ w: 232, h: 52 })({
  m_txtShuxing: body('', { x: 8, w: 220, center: 'y', markup: true }),
});
/** Line below each row of two attributes except the last. */
export const ShuxingInfoLine = component({ w: 464, h: 52 })({
  line: shape({ x: 0, right: 0, bottom: 0, h: 2, fill: c.rim, alpha: 0.6 }),
});

export const ShuxingInfo = component({ w: 560, flow: 'column', pad: [98, 48, 40, 48] })({
  m_bg: ScrollBg({ cover: true }),
  m_txtTitle: title('角色属性', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 8 }),
  m_shuxingList: list(ShuxingInfoItem, { w: 464, flow: 'wrap' }),
  m_lineList: list(ShuxingInfoLine, { x: 48, y: 98, w: 464, touch: false }),
});
