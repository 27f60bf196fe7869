// Package "customs": popups with the next stage and with the ranking by stages
import { column, component, group, list, loader, row, shape } from '#engine/ui/layout';
import { Glass, glow, shade } from '#layouts/kit';
import { body, bright, CloseButton, c, GoldButton, g, heading, JadeButton, PopupBg, Slot, small, Tab, title } from '#layouts/lib';
import { FameBg } from '#layouts/parts/popups';

export const RankLine = component({ w: 190, h: 30 })({
  m_txtName: bright('', { x: 0, right: 0, center: 'y', size: 20 }),
});

export const Customs = component({ w: 580, h: 820 })({
  ground: PopupBg({ cover: true }),
  name: title('关卡', { center: 'x', y: 12 }),
  // Closes the popup and returns to the screen that led here, if any.
  m_btnBack: CloseButton({ right: 8, y: 4 }),
  m_TabList: list(Tab, { x: 30, y: 86, w: 300, h: 64, flow: 'row', gap: 8 }),
  picture: group({ x: 14, y: 160, right: 14, h: 330 })({
    m_bg: loader({ cover: true, crop: true }),
    light: glow({ right: -30, y: 0, w: 360, h: 330, alpha: 0.7 }),
    m_foe: loader({ right: 14, bottom: 8, w: 270, h: 300 }),
    below: shade({ x: 0, right: 0, bottom: 0, h: 110 }),
    m_txt_guanka: title('', { x: 22, bottom: 14, size: 52 }),
    best: group({ x: 14, y: 14, w: 226, h: 212 })({
      pane: Glass({ cover: true }),
      word: bright('通关排行', { x: 18, y: 10, size: 22, color: c.pale }),
      m_ranklist: list(RankLine, { x: 18, y: 42, w: 190, h: 96, gap: 2 }),
      m_btn_rank: JadeButton('更多', { center: 'x', bottom: 2, w: 140 }),
    }),
  }),
  rewards: column({ x: 14, right: 14, y: 504, gap: 8 })({
    word: heading('通关奖励', { size: 24 }),
    m_rewardlist: list(Slot, { w: 472, h: 88, flow: 'row', gap: 8, justify: 'center' }),
  }),
  m_txt_code: body('', { x: 30, right: 30, y: 652, size: 22, wrap: true, textAlign: 'center' }),
  m_btn_start: GoldButton('挑战', { center: 'x', bottom: 34, w: 260 }),
});

export const CustomsRankItem = component({ w: 500, h: 60 })({
  ground: shape({ cover: true, fill: g.card, line: c.rim, radius: 10 }),
  m_txtRank: heading('', { x: 18, center: 'y', size: 22 }),
  m_txtName: body('', { x: 140, center: 'y', size: 22 }),
  m_txtLevel: body('', { right: 22, center: 'y', bold: true }),
});

export const CustomsRank = component({ w: 560, h: 720 })({
  ground: FameBg({ cover: true }),
  name: title('通关排行', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 4 }),
  head: row({ x: 48, right: 48, y: 78, h: 32, justify: 'between' })({ who: small('名次'), how: small('通关') }),
  m_list: list(CustomsRankItem, { x: 30, right: 30, y: 112, bottom: 94, gap: 8, virtual: true }),
  own: row({ x: 30, right: 30, bottom: 26, h: 56, pad: [0, 22], justify: 'between' })({
    ground: shape({ cover: true, fill: g.jade, line: c.white, radius: 10 }),
    m_txt_rank: bright('', { size: 24 }),
    m_txt_level: bright('', { size: 24 }),
  }),
});
