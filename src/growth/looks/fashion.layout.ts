// Package "fashion": outfits

import sign from '@iconify-icons/game-icons/hanger';
import { g, JadeButton } from '#layouts/lib';
import { lookPage } from '#layouts/parts/lookPage';

export const Fashion = lookPage(
  '时装',
  { paper: g.rose, velvet: [0x9a3a5c, 0x4a1430], sign },
  {},
  {
    m_btnJingjie: JadeButton('进阶', { w: 170 }),
    m_btnCuiti: JadeButton('淬炼', { w: 170 }),
  },
);
