// Package "huanwu": weapons of light.

import { JadeButton } from './lib';
import { lookPage } from './parts/lookPage';

export const Huanwu = lookPage(
  '幻武',
  {},
  {
    m_btnJingjie: JadeButton('进阶', { w: 170 }),
    m_btnCuiti: JadeButton('淬炼', { w: 170 }),
  },
);
