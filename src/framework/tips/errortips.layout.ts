// Package "errortips": short messages that rise in the middle of the screen
import { component, shape } from '#engine/ui/layout';
import { bright, c } from '#layouts/lib';

/** One of the short messages that rise in the middle of the screen. */
export const ErrorTips = component({ h: 38, flow: 'row', pad: [0, 30] })({
  m_bg: shape({ cover: true, fill: c.night, line: c.bronze, radius: 19, alpha: 0.88 }),
  m_txtTips: bright('很抱歉,所需物品不足', { size: 22, markup: true }),
});
