// Package "fabao": treasures that float beside the hero.

import { SideButton } from './kit';
import { JadeButton } from './lib';
import { lookPage } from './parts/lookPage';

export const Fabao = lookPage(
  '法宝',
  { m_btn_fazhen: SideButton('法阵', { right: 14, y: 20, icon: 'resource/zhcn/i/arrayflag.png' }) },
  {
    m_btn_jinjie: JadeButton('进阶', { w: 170 }),
    m_btn_cuiti: JadeButton('淬炼', { w: 170 }),
  },
);
