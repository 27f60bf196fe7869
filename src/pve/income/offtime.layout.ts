// Package "offtime": report of the offline income
import tick from '@iconify-icons/game-icons/check-mark';
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { component, group, icon, loader, row, shape } from '#engine/ui/layout';
import { body, bright, Card, CloseButton, c, JadeButton, PopupBg, small, title } from '#layouts/lib';

const PICTURES = 'resource/zhcn/p/offtime/';
const clock = { size: 40, color: c.pale, bold: true } as const;
const unit = (word: string) => bright(word, { size: 22 });
const earned = { w: 230, size: 40, bold: true } as const;
const bonus = { size: 24, bold: true, color: c.good } as const;

/**
 * Box for something that increases the income: its name and share. A tick shows that the hero has it, otherwise a
 * button leads to it.
 */
export const Bonus = component({ w: 170, h: 138 })({
  plate: Card({ cover: true }),
  m_txtName: small('', { center: 'x', y: 10 }),
  m_txtShare: body('', { center: 'x', y: 36, size: 26, bold: true, color: c.good }),
  m_mark: icon(tick, { center: 'x', y: 78, w: 44, h: 44, color: c.good }),
  m_btnGet: JadeButton('获取', { center: 'x', y: 70, w: 130 }),
});

export const Offtime = component({ w: 600, flow: 'column', pad: [74, 18, 36, 18], gap: 16 })({
  ground: PopupBg({ cover: true }),
  head: title('离线收益', { center: 'x', y: 12 }),
  scene: group({ w: 564, h: 250 })({
    m_bg1: loader({ cover: true, crop: true, url: `${PICTURES}bg_01.png` }),
    time: row({ x: 26, bottom: 14, h: 56, gap: 6, align: 'end' })({
      m_txtHours: bright('0', clock),
      hours: unit('时'),
      m_txtMinutes: bright('0', clock),
      minutes: unit('分'),
      m_txtSeconds: bright('0', clock),
      seconds: unit('秒'),
    }),
    line: shape({ x: 0, bottom: -3, right: 0, h: 3, fill: c.gold }),
  }),
  gains: group({ w: 520, h: 204 })({
    m_bg2: loader({ cover: true, crop: true, url: `${PICTURES}bg_02.png` }),
    experience: loader({ x: 18, y: 8, w: 58, h: 58, url: 'ui://libbasic/10301' }),
    m_coin: loader({ x: 18, y: 72, w: 58, h: 58, url: 'ui://libbasic/10201' }),
    things: loader({ x: 18, y: 136, w: 58, h: 58, url: 'resource/zhcn/i/chest1.png' }),
    m_txtExp: body('', { x: 92, y: 14, ...earned }),
    m_txtCoin: body('', { x: 92, y: 78, ...earned }),
    m_txtItems: body('', { x: 92, y: 142, ...earned }),
    label: small('加成', { x: 336, y: 28 }),
    label2: small('加成', { x: 336, y: 92 }),
    m_txtExpBonus: body('', { x: 390, y: 24, ...bonus }),
    m_txtCoinBonus: body('', { x: 390, y: 88, ...bonus }),
  }),
  levels: row({ h: 36, gap: 16 })({
    m_txtLevel: body('', { size: 26 }),
    m_arrow: icon(arrow, { w: 26, h: 26, color: c.good, rotation: 270 }),
    m_txtNewLevel: body('', { size: 26, bold: true, color: c.wine }),
    m_txtRise: body('', { size: 26, bold: true, color: c.good }),
  }),
  bonuses: row({ gap: 10 })({ m_card1: Bonus(), m_card2: Bonus(), m_camp: Bonus() }),
  m_txtVip: small('', { w: 520, textAlign: 'center', wrap: true, leading: 4 }),
  m_txtBag: small('', { w: 520, textAlign: 'center', wrap: true, leading: 4 }),
  m_btnClose: CloseButton({ right: -4, y: -4 }),
});
