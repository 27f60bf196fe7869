// Package "campreputation": prestige of the camp's members
import { component, list, row, shape } from '#engine/ui/layout';
import { body, bright, CloseButton, c, title } from '#layouts/lib';
import { Head, MemberRow, Second, Third } from '#layouts/parts/campMembers';
import { FameBg } from '#layouts/parts/popups';

export { Head, Second, Third };
export const CampReputationItem = MemberRow;

export const CampReputation = component({ w: 636, h: 900 })({
  m_bg: FameBg({ cover: true }),
  name: title('宗门声望', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 6, y: 4 }),
  m_txt_rankRule: body('', { center: 'x', y: 86, w: 580, size: 22, textAlign: 'center' }),
  m_list: list(CampReputationItem, { x: 18, right: 18, y: 128, bottom: 100, gap: 10, virtual: true, selects: false }),
  own: row({ x: 14, right: 14, bottom: 14, h: 76, pad: [0, 24], justify: 'between', align: 'center' })({
    ground: shape({ cover: true, fill: [c.jade, c.pine], radius: 10 }),
    m_txt_job: bright('', { size: 24 }),
    m_txt_prestige: bright('', { size: 24, color: c.pale }),
  }),
});
