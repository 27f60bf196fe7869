// Package "adventure": an encounter, shown as a letter with a large picture
import arrow from '@iconify-icons/game-icons/plain-arrow';
import { button, column, component, group, icon, list, loader, pages, row, shape } from '#engine/ui/layout';
import { Ribbon, shade } from '#layouts/kit';
import { body, bright, CloseButton, c, GoldButton, g, JadeButton, Slot, small, title } from '#layouts/lib';

const page = pages('question', 'reward', 'trade', 'fight', 'patron');

const mark = (color: number, rotation: number) =>
  component({ w: 28, h: 28 })({ arrow: icon(arrow, { cover: true, color, edge: c.night, rotation }) });
/** Arrows that mark equipment as better or worse than the worn piece */
export const up = mark(c.live, 180);
export const down = mark(c.red, 0);

export const QuestionBtn = button({ w: 460, h: 76 })({
  ground: shape({ cover: true, fill: g.jade, line: [c.white, c.leaf], lineWidth: 3, radius: 16, shadow: 6 }),
  title: bright('', { x: 24, right: 24, center: 'y', size: 24, textAlign: 'center', edge: c.pine }),
});

export const AdventureItem = component({ w: 128, h: 128 })({
  m_slot: Slot({ center: 'x', y: 0 }),
  m_mark: loader({ x: 84, y: 4, w: 28, h: 28 }),
  m_discount: Ribbon({ x: -4, y: -10, scale: 0.9 }),
  m_txtName: small('', { x: 0, right: 0, y: 94, size: 18, textAlign: 'center', color: c.ink }),
});

export const Adventure = component({ w: 580, flow: 'column' })({
  m_c1: page,
  letter: shape({ cover: true, fill: g.paper, line: g.rim, lineWidth: 6, radius: 20, shadow: 16 }),
  picture: group({ w: 'full', h: 330 })({
    m_icon: loader({ x: 12, y: 12, right: 12, bottom: 0, crop: true }),
    below: shade({ x: 12, right: 12, bottom: 0, h: 110 }),
    m_txtName: title('', { center: 'x', bottom: 10, size: 40 }),
    m_btnClose: CloseButton({ right: 14, y: 14 }),
  }),
  content: column({ w: 'full', pad: [22, 36, 24, 36], gap: 20, align: 'center' })({
    m_txtQuestion: body('', { w: 'full', wrap: true, leading: 8 }),
    m_txt_first: body('', { w: 'full', wrap: true, color: c.wine, show: page.is('patron') }),
    m_answerList: list(QuestionBtn, { w: 460, h: 168, gap: 16, selects: false, show: page.is('question') }),
    m_list: list(AdventureItem, {
      w: 508,
      h: 128,
      flow: 'row',
      gap: 0,
      justify: 'center',
      selects: false,
      show: page.is('reward', 'trade', 'patron'),
    }),
    price: row({ h: 48, pad: [0, 22], gap: 8, show: page.is('trade') })({
      pill: shape({ cover: true, fill: c.night, line: c.gold, radius: 24 }),
      m_costIcon: loader({ w: 34, h: 34 }),
      m_txtCost: bright('', { size: 26 }),
      m_txtDouble: bright('可双倍领取', { size: 22, color: c.pale }),
    }),
    buttons: row({ gap: 24, show: page.is('reward', 'trade', 'patron') })({
      m_btnLingqu: GoldButton('领取', { w: 210 }),
      m_btn_double: JadeButton('双倍领取', { w: 210 }),
    }),
    m_btnTiaozhan: GoldButton('挑战', { w: 260, show: page.is('fight') }),
    m_btn_giveup: button({ w: 200, h: 64 })({
      title: body('放弃奇遇', { center: true, size: 22, color: c.soft, underline: true }),
    })(),
    m_txtTips: small('', { w: 'full', wrap: true, markup: true, textAlign: 'center', size: 18 }),
  }),
});
