// Package "offtime": what the hero has earned while its player was away.
import tick from '@iconify-icons/game-icons/check-mark';
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { component, group, icon, loader, row, shape } from '#engine/ui/layout';
import { body, bright, Card, CloseButton, c, JadeButton, PopupBg, small, title } from './lib';

const PICTURES = 'resource/zhcn/p/offtime/';
const clock = { size: 40, color: c.pale, bold: true } as const;
const unit = (word: string) => bright(word, { size: 22 });
const earned = { w: 200, size: 28, bold: true } as const;
const bonus = { size: 24, bold: true, color: c.good } as const;

/** Something that makes the hero earn more: what it adds, and a tick or the way to get it. */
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
  gains: group({ w: 520, h: 168 })({
    m_bg2: loader({ cover: true, url: `${PICTURES}bg_02.png` }),
    experience: loader({ x: 24, y: 10, w: 44, h: 44, url: 'ui://libbasic/10301' }),
    coin: loader({ x: 24, y: 62, w: 44, h: 44, url: 'ui://libbasic/10201' }),
    things: loader({ x: 24, y: 114, w: 44, h: 44, url: 'resource/zhcn/i/chest1.png' }),
    m_txtExp: body('', { x: 84, y: 14, ...earned }),
    m_txtCoin: body('', { x: 84, y: 66, ...earned }),
    m_txtItems: body('', { x: 84, y: 118, ...earned }),
    label: small('加成', { x: 310, y: 20 }),
    label2: small('加成', { x: 310, y: 72 }),
    m_txtExpBonus: body('', { x: 364, y: 16, ...bonus }),
    m_txtCoinBonus: body('', { x: 364, y: 68, ...bonus }),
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
