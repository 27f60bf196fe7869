// Package "fashion": robes.

import { JadeButton } from './lib';
import { lookPage } from './parts/lookPage';

export const Fashion = lookPage(
  '时装',
  {},
  {
    m_btnJingjie: JadeButton('进阶', { w: 170 }),
    m_btnCuiti: JadeButton('淬炼', { w: 170 }),
  },
);
