// Package "campfubenrank": damage of the members to a boss of the camp's dungeon.
import { component, list, loader, shape } from '#engine/ui/layout';
import { nobodyHere } from '#layouts/kit';
import { body, CloseButton, c, g, heading, title } from '#layouts/lib';
import { FameBg } from '#layouts/parts/popups';

export { kuafupvprank1, kuafupvprank2, kuafupvprank3 } from '#layouts/parts/placeMedals';

export const DamageRankItem = component({ w: 520, h: 68 })({
  ground: shape({ cover: true, fill: g.card, line: c.rim, radius: 12 }),
  m_rankIcon: loader({ x: 16, center: 'y', w: 54, h: 54 }),
  m_txtRank: body('', { x: 14, center: 'y', w: 58, textAlign: 'center', bold: true }),
  m_txtName: heading('', { x: 90, center: 'y', size: 24 }),
  m_txtDamage: body('', { right: 24, center: 'y', bold: true }),
});

export const CampFubenRank = component({ w: 580, h: 760 })({
  m_bg: FameBg({ cover: true }),
  name: title('伤害排行', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 4 }),
  m_list: list(DamageRankItem, { x: 30, right: 30, y: 88, bottom: 90, gap: 8, virtual: true, selects: false }),
  m_txtEmpty: nobodyHere('还没有人出手，去抢个头名吧'),
  m_txtMyRank: body('', { center: 'x', bottom: 34, size: 24, bold: true }),
});
