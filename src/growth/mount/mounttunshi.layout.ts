// Package "mounttunshi": pills for the mount

import { component } from '#engine/ui/layout';
import { pillDialog } from '#layouts/kit';
import { body, title } from '#layouts/lib';

export const MountTunshi = component({ w: 580, h: 600 })({
  ...pillDialog('吞噬一颗', '一键吞噬'),
  m_txtTitle: title('', { center: 'x', y: 12 }),
  m_txtShuxing: body('', { x: 34, right: 34, y: 420, size: 22, textAlign: 'center', markup: true, wrap: true }),
});
