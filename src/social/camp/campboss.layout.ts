// Package "campboss": the three leaders of the camp
import { component, group, holder, loader, row, shape } from '#engine/ui/layout';
import { duskAbove, Glass, glow, SideButton } from '#layouts/kit';
import { bright, c, GoldButton, g, JadeButton, PanelTop, title } from '#layouts/lib';
import { Head, Second } from '#layouts/parts/campMembers';

export { Head, Second };

/** Seat of a leader, with the member who holds it. */
export const CampSeat = component({ w: 206, h: 420 })({
  seat: loader({ center: 'x', y: 24, w: 180, h: 220, url: 'resource/zhcn/p/camp/bg_08.png' }),
  m_roleCon: holder({ x: 103, y: 232, w: 1, h: 1 }),
  board: group({ x: 0, right: 0, y: 244, h: 102 })({
    ground: shape({ cover: true, fill: g.wine, line: g.rim, lineWidth: 3, radius: 14, shadow: 8 }),
    m_txt_name: bright('', { center: 'x', y: 8, w: 190, size: 24, color: c.pale, edge: c.wine, textAlign: 'center' }),
    m_txt_zdl: bright('', { center: 'x', y: 40 }),
    m_txt_count: bright('', { center: 'x', y: 68, color: c.pale }),
  }),
  m_btn_btn: GoldButton('膜拜', { center: 'x', y: 352, w: 160 }),
});

const line = { x: 158, size: 22, markup: true } as const;
export const CampBoss = component({ w: 640, h: 1136 })({
  m_bg: loader({ x: 0, right: 0, y: -80, bottom: 0, crop: true, url: 'resource/zhcn/p/camp/bg_02.jpg' }),
  above: duskAbove(190, 80),
  m_panelTop: PanelTop(),
  name: title('宗门领袖', { x: 84, y: 36, size: 26, spacing: 0 }),
  leaders: group({ center: 'x', y: 112, w: 640, h: 640 })({
    light: glow({ center: 'x', y: -20, w: 420, h: 420 }),
    m_btn1: CampSeat({ x: 8, y: 190 }),
    m_btn2: CampSeat({ right: 8, y: 190 }),
    m_btn0: CampSeat({ center: 'x', y: 16 }),
  }),
  m_btnHelp: SideButton('说明', { right: 16, y: 116, icon: 'resource/zhcn/p/main/master.png' }),
  foot: group({ x: 16, right: 16, bottom: 24, h: 308 })({
    plate: Glass({ cover: true }),
    m_txt_time: bright('', { center: 'x', y: 18, size: 24, color: c.live }),
    head: Head({ x: 24, y: 64 }),
    m_txt_tip0: bright('', { ...line, y: 72 }),
    second: Second({ x: 24, y: 116 }),
    m_txt_tip1: bright('', { ...line, y: 124 }),
    m_txt_count: bright('', { center: 'x', y: 176, size: 22, color: c.pale }),
    buttons: row({ center: 'x', bottom: 18, gap: 24 })({
      m_btn_job: JadeButton('执事任命', { w: 230 }),
      m_btn_fight: JadeButton('声望排行', { w: 230 }),
    }),
  }),
});
