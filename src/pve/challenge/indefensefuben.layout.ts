// Package "indefensefuben": panel above a party's fight. It can be folded, to keep the view free
import { button, column, component, group, list, loader, row, shape } from '#engine/ui/layout';
import { disc, Glass, ToLeft, ToRight } from '#layouts/kit';
import { bright, c, heading, title } from '#layouts/lib';

export const MembersItem3 = component({ w: 160, h: 48 })({
  plate: shape({ x: 0, y: 4, w: 40, h: 40, ...disc, shadow: 0 }),
  m_head: loader({ x: 3, y: 7, w: 34, h: 34 }),
  m_txtName: bright('', { x: 44, y: 0, w: 116 }),
  m_txtZdl: bright('', { x: 44, y: 24, w: 116, size: 18, color: c.pale }),
});

export const BuffItem = button({ w: 80, h: 88 })({
  plate: shape({ center: 'x', y: 4, w: 74, h: 74, ...disc }),
  m_icon: loader({ center: 'x', y: 12, w: 58, h: 58 }),
  m_txtTime: bright('', { center: 'x', y: 24, size: 26 }),
  m_txtNum: bright('0', { right: 4, bottom: 4, size: 22, color: c.pale }),
});

export const BuffTips = component({ w: 300, h: 124 })({
  pane: Glass({ cover: true }),
  m_txtName: heading('', { x: 18, y: 10, color: c.pale, size: 24 }),
  m_txtBuffDesc: bright('', { x: 18, y: 46, w: 264, wrap: true, size: 18 }),
});

/** Banner that announces a wave for a few seconds. */
export const DefenseWave = component({ w: 230, h: 56 })({
  pane: Glass({ cover: true }),
  words: row({ center: true, gap: 6 })({
    before: title('第'),
    m_txtBoci: title('1', { color: c.live }),
    after: title('波'),
    m_txtTime2: bright('', { size: 22, color: c.pale }),
  }),
});

export const InDefenseFuben = component({ w: 640, h: 1136 })({
  m_show: column({ x: 6, y: 146, w: 508, pad: 8, gap: 4, align: 'start' })({
    pane: Glass({ cover: true }),
    clock: row({ gap: 6 })({ label: bright('剩余时间'), m_txtTime: bright('', { size: 20, color: c.live }) }),
    m_playList: list(MembersItem3, { w: 492, h: 48, flow: 'row', gap: 6, selects: false }),
  }),
  m_btnHide: ToLeft({ x: 484, y: 141 }),
  m_hide: group({ x: 0, y: 146, w: 76, h: 64 })({
    pane: Glass({ cover: true }),
    m_btnShow: ToRight({ x: 6, y: 0 }),
  }),
  m_boci: DefenseWave({ x: 176, y: 246 }),
  m_buffSp: group({ right: 8, y: 526, w: 84, h: 290 })({
    m_buffList: list(BuffItem, { x: 0, y: 0, w: 84, h: 290, gap: 12, selects: false }),
  }),
  m_buffTips: BuffTips({ x: 240, y: 526 }),
});
