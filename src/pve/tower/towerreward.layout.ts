// Package "towerreward": contents of a floor's chest
import { column, component, list } from '#engine/ui/layout';
import { body, JadeButton, Slot, title } from '#layouts/lib';
import { RewardBg } from '#layouts/parts/popups';

export const TowerReward = component({ w: 560, flow: 'column' })({
  m_bg: RewardBg({ cover: true }),
  name: title('洞天宝箱', { center: 'x', y: 12 }),
  content: column({ w: 'full', pad: [96, 36, 36, 36], gap: 24, align: 'center' })({
    m_txtDesc: body(''),
    m_list: list(Slot, { w: 480, h: 88, flow: 'row', gap: 8, justify: 'center' }),
    m_btnOk: JadeButton('知道了', { w: 240 }),
  }),
});
