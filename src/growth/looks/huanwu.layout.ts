// Package "huanwu": weapon skins

import sign from '@iconify-icons/game-icons/crossed-swords';
import { g, JadeButton } from '#layouts/lib';
import { lookPage } from '#layouts/parts/lookPage';

export const Huanwu = lookPage(
  '幻武',
  { paper: g.steel, velvet: [0x3a5a86, 0x14233c], sign },
  {},
  {
    m_btnJingjie: JadeButton('进阶', { w: 170 }),
    m_btnCuiti: JadeButton('淬炼', { w: 170 }),
  },
);
