// Package "kuafupkdayreward": contents of a chest for the daily score.
import { component, list } from '#engine/ui/layout';
import { body, CloseButton, GoldButton, Slot, title } from '#layouts/lib';
import { RewardBg } from '#layouts/parts/popups';

export const KuafuPkDayReward = component({ w: 500, h: 390 })({
  m_bg: RewardBg({ cover: true }),
  name: title('积分宝箱', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 4 }),
  m_txtDesc: body('', { center: 'x', y: 96 }),
  m_list: list(Slot, { center: 'x', y: 150, w: 420, h: 92, flow: 'row', justify: 'center', gap: 14 }),
  m_btnLingqu: GoldButton('领取', { center: 'x', bottom: 38 }),
});
