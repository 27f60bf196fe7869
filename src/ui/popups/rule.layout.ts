// Package "rule": popup with the help text of a screen
import { component, list } from '#engine/ui/layout';
import { body, CloseButton, title } from '#layouts/lib';
import { ScrollBg } from '#layouts/parts/popups';

export const RuleText = component({ w: 464, flow: 'column' })({
  m_txtRule: body('强化可提升部位属性，更换装备后强化等级保留。', { w: 'full', wrap: true, markup: true, leading: 8 }),
});

export const Rule = component({ w: 560, flow: 'column', pad: [98, 48, 40, 48] })({
  m_bg1: ScrollBg({ cover: true }),
  name: title('玩法说明', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 8 }),
  m_desc: list(RuleText, { w: 464, maxH: 640 }),
});
