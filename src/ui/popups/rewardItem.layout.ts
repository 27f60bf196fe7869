// Package "rewardItem": popup with the contents of a reward
import { component, group, list } from '#engine/ui/layout';
import { body, CloseButton, slotParts, title } from '#layouts/lib';
import { RewardBg } from '#layouts/parts/popups';

export const Reward = component({ w: 108, h: 124 })({
  slot: group({ center: 'x', y: 0, w: 88, h: 88 })(slotParts),
  m_txtName: body('', { center: 'x', y: 94, w: 108, textAlign: 'center', size: 18 }),
});

export const RewardItem = component({ w: 560, flow: 'column', pad: [98, 40, 36, 40] })({
  m_bg: RewardBg({ cover: true }),
  name: title('奖励预览', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 8 }),
  m_list: list(Reward, { w: 480, maxH: 544, flow: 'wrap', gap: 16 }),
});
