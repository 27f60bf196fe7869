// Package "bossdamage2": ranking by damage to a boss. It is low and can be folded, to keep the view of the fight free
import { button, column, component, group, list, loader, row } from '#engine/ui/layout';
import { Glass, ToLeft, ToRight } from '#layouts/kit';
import { bright, c, JadeButton } from '#layouts/lib';

export const MembersItem = component({ w: 160, h: 46 })({
  m_txtRank: bright('1', { x: 0, y: 2, w: 20, size: 22, color: c.pale }),
  m_txtName: bright('', { x: 22, y: 0, w: 138 }),
  m_txtDamage: bright('', { x: 22, y: 22, w: 138, size: 18, color: c.pale }),
});

export const BossDamageTime = component({ h: 24, flow: 'row', gap: 6 })({
  label: bright('剩余时间', { size: 18 }),
  m_txtTime: bright('', { size: 18, color: c.live }),
});

const Call = button({ w: 140, h: 64 })({ face: JadeButton('召唤宗门', { cover: true, touch: false }) });

export const ground = component({ w: 508, h: 100 })({ pane: Glass({ cover: true }) });
const pane = loader({ cover: true, url: 'ui://bossdamage2/ground' });

export const BossDamage2 = component({ w: 640, h: 1136 })({
  m_show: column({ x: 6, y: 146, w: 508, pad: [4, 8], align: 'start' })({
    m_bg: pane,
    m_playList: list(MembersItem, { w: 492, h: 46, flow: 'row', gap: 6, virtual: true }),
    totals: row({ w: 492, h: 66, gap: 6, align: 'start' })({
      own: column({ w: 160, align: 'start' })({
        m_txtSelf: bright('我的伤害:0', { w: 160, size: 18, color: c.live }),
        m_fubenTime: BossDamageTime(),
        m_txtZhaohuan: bright('', { size: 18, color: c.pale }),
      }),
      m_txtCamp: bright('', { w: 180, size: 18, wrap: true, leading: 1 }),
      m_btnZhaohuan: Call(),
    }),
  }),
  m_btnHide: ToLeft({ x: 484, y: 141 }),
  m_hide: group({ x: 0, y: 146, w: 76, h: 64 })({
    m_bg2: pane,
    m_btnShow: ToRight({ x: 6, y: 0 }),
  }),
});
