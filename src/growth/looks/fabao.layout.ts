// Package "fabao": magic treasures that float beside the hero

import sign from '@iconify-icons/game-icons/magic-lamp';
import { SideButton } from '#layouts/kit';
import { g, JadeButton } from '#layouts/lib';
import { lookPage } from '#layouts/parts/lookPage';

export const Fabao = lookPage(
  '法宝',
  { paper: g.lilac, velvet: [0x5a3a94, 0x24124a], sign },
  { m_btn_fazhen: SideButton('法阵', { right: 14, y: 20, icon: 'resource/zhcn/i/arrayflag.png' }) },
  {
    m_btn_jinjie: JadeButton('进阶', { w: 170 }),
    m_btn_cuiti: JadeButton('淬炼', { w: 170 }),
  },
);
