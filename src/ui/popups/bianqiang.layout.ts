// Package "bianqiang": popup with ways to become stronger
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { button, component, icon, list, loader, shape } from '#engine/ui/layout';
import { CloseButton, c, JadeButton, title } from '#layouts/lib';
import { StrengthBg } from '#layouts/parts/popups';

export const Way = button({ w: 464, h: 96 })({
  ground: shape({ cover: true, fill: [c.paper, c.sand], line: c.rim, lineWidth: 2, radius: 12 }),
  icon: loader({ x: 20, y: 8, w: 288, h: 80 }),
  go: icon(arrow, { right: 20, center: 'y', w: 40, h: 40, color: c.gold, edge: c.wine, rotation: 270 }),
});

/** Popup with ways to become stronger. */
export const Bianqiang = component({ w: 560, flow: 'column', pad: [98, 48, 36, 48], gap: 24, align: 'center' })({
  m_bg: StrengthBg({ cover: true }),
  m_txt_title: title('我要变强', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 8, y: 8 }),
  m_bianqianglist: list(Way, { w: 464, gap: 10, selects: false }),
  m_btn_ok: JadeButton('知道了', { w: 240 }),
});
