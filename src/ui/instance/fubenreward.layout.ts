// Package "fubenreward": rewards of a fight, while it goes on.
import { column, component, list } from '#engine/ui/layout';
import { body, CloseButton, c, Slot, title } from '#layouts/lib';
import { RewardBg } from '#layouts/parts/popups';

export const FubenReward = component({ w: 560, flow: 'column' })({
  m_bg: RewardBg({ cover: true }),
  name: title('副本奖励', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 8 }),
  content: column({ w: 'full', pad: [96, 36, 36, 36], gap: 20, align: 'center' })({
    m_txtDesc: body('', { w: 'full', wrap: true, markup: true, textAlign: 'center' }),
    m_list: list(Slot, { w: 480, h: 290, flow: 'wrap', gap: 8, justify: 'center' }),
  }),
  m_txtEmpty: body('还没有收获', { center: true, color: c.soft }),
});
