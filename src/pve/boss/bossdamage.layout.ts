// Package "bossdamage": damage of the camps to a boss, and nearby players who can be attacked
import { column, component, list } from '#engine/ui/layout';
import { Glass } from '#layouts/kit';
import { bright, c, RedButton } from '#layouts/lib';

export const BossDamageItem = component({ w: 220, h: 64 })({
  m_txtRank: bright('1', { x: 0, center: 'y', w: 24, color: c.pale }),
  m_txtName: bright('', { x: 28, center: 'y', w: 108 }),
  m_btnAttack: RedButton('攻击', { right: -6, y: 0, w: 84 }),
});

export const BossDamage = component({ w: 640, h: 1136 })({
  content: column({ right: 6, y: 404, w: 240, pad: 10, gap: 6, align: 'start' })({
    pane: Glass({ cover: true }),
    m_txtSelf: bright('我的伤害:', { w: 220, color: c.live }),
    m_txtCamp: bright('', { w: 220, size: 18, wrap: true, leading: 3 }),
    m_list: list(BossDamageItem, { w: 220, h: 200, virtual: true }),
  }),
});
