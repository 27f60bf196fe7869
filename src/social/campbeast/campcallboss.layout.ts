// Package "campcallboss": the fight against the camp's beast, and the damage bonuses for it
import emblem from '@iconify-icons/game-icons/dragon-head';
import { component, group, list, loader, row, shape } from '#engine/ui/layout';
import { duskAbove, Glass, SideButton, sheet } from '#layouts/kit';
import { body, bright, Card, CloseButton, c, GoldButton, g, heading, JadeButton, PanelTop, PopupBg, Slot, title } from '#layouts/lib';

const Paper = sheet(g.clay, emblem);

export { kuafupvprank1, kuafupvprank2, kuafupvprank3 } from '#layouts/parts/placeMedals';

export const CampCallBoss = component({ w: 640, h: 1136 })({
  m_bg: loader({ x: 0, right: 0, center: 'y', h: 1500, crop: true, url: 'resource/zhcn/p/camp/bossbg_01.jpg' }),
  above: duskAbove(190, 80),
  m_panelTop: PanelTop(),
  title: title('神兽', { x: 90, y: 30 }),
  m_btn_reward: SideButton('奖励', { right: 14, y: 128, icon: 'resource/zhcn/i/chest7.png' }),
  sheet: Paper({ x: 0, right: 0, bottom: -30, h: 320 }),
  board: row({ center: 'x', bottom: 258, h: 66, pad: [0, 44], align: 'center' })({
    ground: shape({ cover: true, fill: g.wine, line: g.rim, lineWidth: 3, radius: 33, shadow: 10 }),
    m_txt_name: title('', { size: 38 }),
  }),
  rewards: group({ x: 16, right: 16, bottom: 124, h: 122 })({
    word: heading('可能掉落', { center: 'x', y: 0, size: 22 }),
    m_rewardlist: list(Slot, { x: 0, right: 0, y: 32, h: 88, flow: 'row', gap: 12, justify: 'center' }),
  }),
  m_txt_cost: heading('', { center: 'x', bottom: 46, size: 34 }),
  m_btn_enter: GoldButton('点击进入', { center: 'x', bottom: 28, w: 300, h: 80 }),
});

// ---- damage bonuses
export const BufferCard = component({ w: 264, h: 392 })({
  ground: Card({ cover: true }),
  m_bg: loader({ center: 'x', y: 12, w: 240, h: 170 }),
  m_txt_target: body('', { x: 16, y: 196, size: 20 }),
  m_txt_effect: body('', { x: 16, y: 228, size: 20, markup: true }),
  m_txt_count: body('', { x: 16, y: 260, size: 20, markup: true }),
  cost: row({ center: 'x', y: 290, h: 32, gap: 6, align: 'center' })({
    m_costIcon: loader({ w: 30, h: 30 }),
    m_txt_cost: body('', { size: 22, bold: true }),
  }),
});
export const CampBuffer = component({ w: 590, h: 510 })({
  ground: PopupBg({ cover: true }),
  title: title('鼓舞', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 4 }),
  m_buffer_0: BufferCard({ x: 26, y: 90 }),
  m_buffer_1: BufferCard({ right: 26, y: 90 }),
  m_btn_yellow: GoldButton('鼓舞', { x: 58, bottom: 36 }),
  m_btn_blue: JadeButton('鼓舞', { right: 58, bottom: 36 }),
});

/** Panel at the edge of the screen, which leaves the view of the fight free. */
export const InCampCallBoss = component({ w: 640, h: 1136 })({
  bonus: group({ x: 8, y: 400, w: 96, h: 124 })({
    pane: Glass({ cover: true }),
    m_btn_buff: SideButton('鼓舞', { center: 'x', y: 4, icon: 'resource/zhcn/i/chest7.png' }),
    m_txt_effect: bright('', { center: 'x', bottom: 6, size: 18, color: c.live }),
  }),
});
