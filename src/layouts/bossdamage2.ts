// Package "bossdamage2": who hurts the boss how much, at the right edge of the fight. It folds away.
import { button, column, component, group, list, loader } from '#engine/ui/layout';
import { Glass, ToLeft, ToRight } from './kit';
import { bright, c, JadeButton } from './lib';

export const MembersItem = component({ w: 206, h: 46 })({
  m_txtRank: bright('1', { x: 0, y: 4, w: 26, size: 22, color: c.pale }),
  m_txtName: bright('', { x: 30, y: 0, w: 176 }),
  m_txtDamage: bright('', { x: 30, y: 22, w: 176, size: 18, color: c.pale }),
});

export const BossDamageTime = component({ h: 30, flow: 'row', gap: 6 })({
  label: bright('剩余时间'),
  m_txtTime: bright('', { size: 22, color: c.live }),
});

const Call = button({ w: 206, h: 64 })({ face: JadeButton('召唤宗门', { cover: true, touch: false }) });

export const ground = component({ w: 226, h: 100 })({ pane: Glass({ cover: true }) });
const pane = loader({ cover: true, url: 'ui://bossdamage2/ground' });

export const BossDamage2 = component({ w: 640, h: 1136 })({
  m_show: column({ right: 6, y: 404, w: 226, pad: 10, gap: 4, align: 'start' })({
    m_bg: pane,
    m_fubenTime: BossDamageTime(),
    m_playList: list(MembersItem, { w: 206, h: 138, virtual: true }),
    m_txtSelf: bright('我的伤害:0', { w: 206, color: c.live }),
    m_txtCamp: bright('', { w: 206, size: 18, wrap: true, leading: 3 }),
    m_btnZhaohuan: Call(),
    m_txtZhaohuan: bright('', { size: 18, color: c.pale }),
  }),
  m_btnHide: ToRight({ right: 202, y: 364 }),
  m_hide: group({ right: 0, y: 404, w: 76, h: 64 })({
    m_bg2: pane,
    m_btnShow: ToLeft({ x: 6, y: 0 }),
  }),
});
