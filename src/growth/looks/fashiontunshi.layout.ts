// Package "fashiontunshi": dialogue that feeds pills to a look, such as an outfit

import { component, list } from '#engine/ui/layout';
import { Power, pillDialog } from '#layouts/kit';
import { body, title } from '#layouts/lib';

export { Power as FashionTunshiZdl };

export const FashionTunshiProItem = component({ w: 236, h: 38 })({
  m_txtShuxing: body('', { center: true, size: 22, markup: true }),
});

export const FashionTunshi = component({ w: 580, h: 640 })({
  ...pillDialog('淬炼一次', '一键淬炼'),
  name: title('淬炼', { center: 'x', y: 12 }),
  m_shuxingList: list(FashionTunshiProItem, { center: 'x', y: 420, w: 492, h: 90, flow: 'wrap', gap: 4, justify: 'center', touch: false }),
});
