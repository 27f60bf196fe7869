// Package "campjob": popup for appointing deacons
import { component, list, loader, shape } from '#engine/ui/layout';
import { disc } from '#layouts/kit';
import { body, CloseButton, c, GoldButton, g, heading, RedButton, title } from '#layouts/lib';
import { PeopleBg } from '#layouts/parts/popups';

export const CampJobItem = component({ w: 532, h: 104 })({
  ground: shape({ cover: true, fill: g.card, line: c.rim, lineWidth: 2, radius: 14, shadow: 4 }),
  plate: shape({ x: 12, y: 12, w: 80, h: 80, ...disc }),
  m_head: loader({ x: 16, y: 16, w: 72, h: 72 }),
  m_txt_name: heading('', { x: 108, y: 18, w: 180, size: 24 }),
  m_txt_zdl: body('', { x: 108, y: 56, size: 22 }),
  m_txt_job: heading('', { x: 296, center: 'y', size: 24, color: 0x4545c8 }),
  m_btn_btn: RedButton('免职', { right: 16, center: 'y', w: 140 }),
  m_btn_renming: GoldButton('任命', { right: 16, center: 'y', w: 140 }),
  m_txt_shouyi: body('', { right: 20, center: 'y', size: 20, leading: 6, markup: true }),
});

export const CampJob = component({ w: 580, h: 880 })({
  m_bg: PeopleBg({ cover: true }),
  name: title('执事任命', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 6, y: 4 }),
  m_txt_jobnum: body('', { x: 34, right: 34, y: 88, size: 22, leading: 6, wrap: true, markup: true }),
  m_list: list(CampJobItem, { x: 24, right: 24, y: 164, bottom: 28, gap: 10, virtual: true, selects: false }),
});
