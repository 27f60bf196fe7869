// Package "fazhen": a formation of three treasures

import { button, component, group, loader, numbered, row, shape } from '#engine/ui/layout';
import { disc, glow, ownPower, turningCircle } from '#layouts/kit';
import { body, bright, CloseButton, c, GoldButton, g, JadeButton, PopupBg, Slot, small, title } from '#layouts/lib';

export const FazhenLight = component({ w: 34, h: 34 })({
  ring: shape({ cover: 4, fill: c.night, line: c.bronze, lineWidth: 2, round: true }),
  m_light: shape({ cover: 7, fill: g.fire, round: true, shadow: 8 }),
});
export const FazhenCost = component({ h: 64, flow: 'row', gap: 10, align: 'center' })({
  m_icon: loader({ w: 52, h: 52 }),
  m_txt_CostName: body('', { size: 26, bold: true }),
  m_btn_way: JadeButton('获取', { w: 110 }),
});
const Add = button({ w: 88, h: 88 })({
  plate: shape({ center: true, w: 44, h: 44, ...disc }),
  across: shape({ center: true, w: 22, h: 5, fill: c.pale, radius: 2 }),
  upright: shape({ center: true, w: 5, h: 22, fill: c.pale, radius: 2 }),
});
// ---- cards with the attributes of a formation
const card = { ground: shape({ cover: true, fill: g.card, line: c.rim, radius: 12 }) };
const caption = { x: 16, y: 8 } as const;

/** Positions of the three treasures: corners of a triangle, beginning at the top. */
const corners = [
  { x: 232, y: 40 },
  { x: 72, y: 216 },
  { x: 392, y: 216 },
] as const;
const line = (x: number, y: number, w: number, rotation: number) => shape({ x, y, w, h: 5, fill: c.gold, radius: 2, rotation, alpha: 0.8 });

export const Fazhen = component({ w: 580, h: 860 })({
  ground: PopupBg({ cover: true }),
  m_txtName: title('', { center: 'x', y: 12 }),
  m_btnClose: CloseButton({ right: 6, y: 4 }),
  stage: group({ x: 14, right: 14, y: 70, h: 364 })({
    night: shape({ cover: true, fill: g.dream, radius: 8 }),
    light: glow({ center: 'x', y: 0, w: 480, h: 364 }),
    circle: turningCircle({ y: -6, w: 376, h: 376 }),
    left: line(106, 170, 180, -49),
    right: line(266, 170, 180, 49),
    foot: line(150, 260, 252, 0),
    ...numbered('m_slot', 0, 2, (i) => Slot(corners[i]!)),
    ...numbered('m_add', 0, 2, (i) => Add(corners[i]!)),
    ...numbered('m_txt_jie', 0, 2, (i) =>
      bright('', { x: corners[i]!.x - 16, y: corners[i]!.y + 90, w: 120, textAlign: 'center', size: 22, color: c.pale }),
    ),
  }),
  lights: row({ center: 'x', y: 472, gap: 12 })(numbered('m_item', 1, 10, () => FazhenLight())),
  power: ownPower({ center: 'x', y: 402 }),
  values: row({ center: 'x', y: 512, gap: 16 })({
    m_cPro: group({ w: 240, h: 96 })({
      ...card,
      m_txtGains: small('', caption),
      m_txtShuxing1: body('', { x: 16, y: 42, size: 22, markup: true }),
    }),
    m_nextLevel: group({ w: 240, h: 96 })({
      ...card,
      label: small('下一阶', caption),
      m_txtShuxing2: body('', { x: 16, y: 42, size: 22, color: c.good, bold: true }),
    }),
  }),
  condition: group({ x: 30, right: 30, y: 622, h: 46 })({
    pane: shape({ cover: true, fill: g.brass, line: c.night, radius: 16 }),
    m_txt_jinjie: bright('', { center: true, size: 24, markup: true, spacing: 1 }),
    m_txtMax: bright('已达到最高阶', { center: true, color: c.live }),
  }),
  m_cost: FazhenCost({ center: 'x', y: 678 }),
  m_btnshengjie: GoldButton('激活', { center: 'x', bottom: 30, w: 260 }),
});
