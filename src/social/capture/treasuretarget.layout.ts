// Package "treasuretarget": players who may have a fragment that the hero lacks.
import { component, list, loader, row, shape } from '#engine/ui/layout';
import { disc } from '#layouts/kit';
import { AddButton, body, CloseButton, c, GoldButton, g, heading, JadeButton, PopupBg, small, title } from '#layouts/lib';

export const TreasureTargetItem = component({ w: 560, h: 108 })({
  ground: shape({ cover: true, fill: g.card, line: c.rim, radius: 12 }),
  plate: shape({ x: 12, center: 'y', w: 82, h: 82, ...disc }),
  m_head: loader({ x: 18, center: 'y', w: 70, h: 70 }),
  m_txtName: heading('', { x: 108, y: 14, w: 170, size: 22 }),
  m_txt_zdl: small('', { x: 108, y: 42, w: 170 }),
  m_tipIcon: loader({ x: 106, y: 68, w: 110, h: 30 }),
  buttons: row({ right: 10, center: 'y', gap: 8 })({
    m_btn_five: JadeButton('夺5次', { w: 128 }),
    m_btn_one: GoldButton('抢夺', { w: 122 }),
  }),
});

export const TreasureTarget = component({ w: 620, h: 830 })({
  m_bg: PopupBg({ cover: true }),
  name: title('抢夺目标', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 4 }),
  m_list: list(TreasureTargetItem, { x: 30, right: 30, y: 90, h: 580, gap: 8, selects: false }),
  energy: row({ x: 36, bottom: 74, h: 64, gap: 8, align: 'center' })({
    word: body('精力', { size: 22 }),
    m_txt_count: body('', { size: 26, bold: true }),
    m_btn_add: AddButton(),
  }),
  m_txt_time: small('', { x: 36, bottom: 40, markup: true }),
  m_btn_ok: JadeButton('换一批', { right: 36, bottom: 58 }),
});
