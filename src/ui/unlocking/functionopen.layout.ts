// Package "functionopen": popup with the icon of a feature that was just unlocked
import { component, loader } from '#engine/ui/layout';
import { bright, c, Medallion, Rays, title } from '#layouts/lib';

export const Glow = component({ w: 600, h: 600 })({
  rays: Rays({ center: true }),
  ground: Medallion({ center: true }),
  caption: title('新功能开启', { center: 'x', y: 424 }),
});

/** Popup with the icon and the name of the feature that was just unlocked. */
export const FunctionOpen = component({ w: 640, h: 1136, opaque: true })({
  m_bg: loader({ center: true, w: 600, h: 600, url: 'ui://functionopen/Glow' }),
  m_icon: loader({ center: true, w: 96, h: 96 }),
  m_name: bright('', { center: 'x', y: 792, w: 600, textAlign: 'center', size: 36, bold: true, color: c.pale }),
});
