// Package "mailgift": a mail with its attached items
import { component, list, shape } from '#engine/ui/layout';
import { body, CloseButton, c, GoldButton, heading, slotParts, title } from '#layouts/lib';
import { RewardBg } from '#layouts/parts/popups';

const Claimed = component({ w: 88, h: 88 })({
  veil: shape({ cover: true, fill: c.night, radius: 12, alpha: 0.55 }),
  word: heading('已领取', { center: true, size: 20, color: c.pale, rotation: -20 }),
});
export const GiftSlot = component({ w: 88, h: 88 })({ ...slotParts, m_got: Claimed({ cover: true, touch: false }) });

export const MailGift = component({ w: 560, h: 620 })({
  m_tipsBg: RewardBg({ cover: true }),
  m_txtTitle: title('', { center: 'x', y: 12, size: 30 }),
  m_btnClose: CloseButton({ right: 8, y: 8 }),
  m_txtContent: body('', { x: 44, right: 44, y: 98, wrap: true, leading: 10 }),
  line: shape({ x: 36, right: 36, y: 376, h: 2, fill: c.rim }),
  m_list: list(GiftSlot, { x: 44, right: 44, y: 396, h: 92, flow: 'row', gap: 14, justify: 'center' }),
  m_btnOk: GoldButton('领取', { center: 'x', bottom: 36, w: 220 }),
  m_done: heading('已领取', { center: 'x', bottom: 50, color: c.soft }),
});
