// Package "campbattle": entrance to the war of the camps
import { component, group, holder, loader, row, shape } from '#engine/ui/layout';
import { duskAbove, Glass, glow, shade } from '#layouts/kit';
import { bright, c, GoldButton, g, PanelTop, title } from '#layouts/lib';

const PICTURES = 'resource/zhcn/p/campbattle/';

/** The best fighter of the last war, under the gate. */
export const CampBattleRole = component({ w: 360, h: 420 })({
  m_roleCon: holder({ x: 180, y: 344, w: 1, h: 1 }),
  board: row({ center: 'x', bottom: 0, h: 56, pad: [0, 30], align: 'center' })({
    ground: shape({ cover: true, fill: g.wine, line: g.rim, lineWidth: 3, radius: 28, shadow: 8 }),
    m_txtName: bright('', { size: 28, color: c.pale, edge: c.wine }),
  }),
});
const Vacancy = component({ w: 360, h: 420 })({
  m_picture: loader({ center: 'x', y: 36, w: 200, h: 310, url: `${PICTURES}roleIcon.png` }),
  word: bright('虚位以待', { center: 'x', bottom: 10, size: 28, color: c.pale }),
});

export const CampBattle = component({ w: 640, h: 1136 })({
  m_bg: loader({ x: 0, right: 0, center: 'y', h: 1500, crop: true, url: `${PICTURES}bg.jpg` }),
  below: shade({ x: 0, right: 0, bottom: 0, h: 420 }),
  gate: group({ x: 0, center: 'y', w: 640, h: 1500 })({
    light: glow({ center: 'x', y: 634, w: 460, h: 460 }),
    m_vacancy: Vacancy({ center: 'x', y: 634 }),
    m_role: CampBattleRole({ center: 'x', y: 634 }),
  }),
  above: duskAbove(190, 80),
  m_panelTop: PanelTop(),
  head: group({ center: 'x', y: 122, w: 560, h: 118 })({
    name: title('宗门战争', { center: 'x', y: 0, size: 56 }),
    promise: bright('三宗争锋，胜者为尊', { center: 'x', y: 84, size: 24, color: c.pale }),
  }),
  rules: group({ center: 'x', bottom: 222, w: 580, h: 92 })({
    plate: Glass({ cover: true }),
    points: bright('采集灵脉和击败对手都能得积分', { center: 'x', y: 14, size: 22, color: c.pale }),
    prizes: bright('奖励按宗门名次发放，人人有份', { center: 'x', y: 50, size: 22 }),
  }),
  time: row({ center: 'x', bottom: 148, h: 60, pad: [0, 34], align: 'center' })({
    plate: Glass({ cover: true }),
    m_txtTime: bright('', { size: 26, color: c.live }),
  }),
  m_btnTiaozhan: GoldButton('进入战场', { center: 'x', bottom: 42, w: 320, h: 84 }),
});
