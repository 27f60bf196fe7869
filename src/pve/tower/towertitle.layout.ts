// Package "towertitle": name of a floor during its fight
import { component } from '#engine/ui/layout';
import { Glass } from '#layouts/kit';
import { title } from '#layouts/lib';

export const TowerTitle = component({ w: 640, h: 1136 })({
  plate: Glass({ center: 'x', y: 166, w: 300, h: 56 }),
  m_txtName: title('', { center: 'x', y: 172, size: 30 }),
});
