// Package "lunxun": the daily race for the highest score
import emblem from '@iconify-icons/game-icons/podium';
import { component, group, list, loader, row, shape } from '#engine/ui/layout';
import { duskAbove, SideButton, shade, sheet } from '#layouts/kit';
import { body, bright, c, GoldButton, g, heading, PanelTop, Slot, title } from '#layouts/lib';
import { RankItem } from '../openingweek/sevenactivity.layout';

const Paper = sheet(g.clay, emblem);

export { RankItem } from '../openingweek/sevenactivity.layout';

export const LunXun = component({ w: 640, h: 1136 })({
  m_titlePicture: loader({ x: 0, right: 0, y: -80, h: 440, crop: true }),
  above: duskAbove(150, 80),
  below: shade({ x: 0, right: 0, y: 180, h: 180 }),
  m_panelTop: PanelTop(),
  m_txtLabel: title('', { x: 84, y: 36, size: 26, spacing: 0 }),
  m_btnGift: SideButton('特惠', { right: 14, y: 116, icon: 'resource/zhcn/p/main/firstcharge.png' }),
  next: row({ x: 20, y: 272, h: 40, pad: [0, 16], gap: 8 })({
    pill: shape({ cover: true, fill: c.night, line: c.rim, radius: 20, alpha: 0.85 }),
    word: bright('明日'),
    m_txtNext: bright('', { color: c.pale }),
  }),
  clock: row({ right: 20, y: 272, h: 40, pad: [0, 16] })({
    pill: shape({ cover: true, fill: c.night, line: c.gold, radius: 20, alpha: 0.85 }),
    m_txtTime: bright('', { size: 22, color: c.live }),
  }),
  sheet: Paper({ x: 0, right: 0, y: 322, bottom: 0 }),
  m_txtRule: body('', { center: 'x', y: 340, size: 22 }),
  target: group({ x: 16, right: 16, y: 378, h: 152 })({
    ground: shape({ cover: true, fill: g.ready, line: c.gold, lineWidth: 3, radius: 14, shadow: 5 }),
    m_txtTarget: heading('', { x: 18, y: 12, size: 24 }),
    m_txtScore: body('', { right: 20, y: 14, size: 22, bold: true }),
    m_rewardList: list(Slot, { x: 16, y: 52, w: 380, h: 88, flow: 'row', gap: 8, selects: false }),
    m_btnGet: GoldButton('领取', { right: 16, y: 66, w: 150 }),
    m_finished: group({ right: 30, y: 66, w: 130, h: 60 })({
      frame: shape({ cover: true, line: c.red, lineWidth: 4, radius: 10, rotation: -8, alpha: 0.7 }),
      word: heading('已完成', { center: true, color: c.red, rotation: -8, alpha: 0.8 }),
    }),
  }),
  own: group({ x: 16, right: 16, y: 542, h: 48 })({
    plate: shape({ cover: true, fill: [c.jade, c.pine], line: [c.white, c.leaf], radius: 14 }),
    m_txtRank: bright('', { x: 20, center: 'y', size: 22 }),
    m_txtLimit: bright('', { right: 20, center: 'y', color: c.pale }),
  }),
  m_rankList: list(RankItem, { x: 16, right: 16, y: 602, bottom: 0, gap: 10, virtual: true, selects: false }),
});
