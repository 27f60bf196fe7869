// Package "moneytree": a tree that drops coins when it is shaken
import emblem from '@iconify-icons/game-icons/coins';
import { column, component, group, loader, motion, row, shape } from '#engine/ui/layout';
import { Crit, scenic, sheet } from '#layouts/kit';
import { body, bright, c, GoldButton, g, heading, power, small } from '#layouts/lib';

const Paper = sheet(g.mint, emblem);

export { Crit as MoneyTreeBaoji };

/** Animation of a shake: the page trembles and coins fall. */
const shake = motion();
const coins = [
  [150, 300, 0],
  [420, 260, 0.1],
  [270, 340, 0.15],
  [500, 330, 0.25],
  [200, 240, 0.3],
  [350, 300, 0.4],
  [90, 340, 0.45],
  [450, 380, 0.5],
  [300, 250, 0.6],
  [230, 360, 0.7],
] as const;
const rain = coins.map(([x, y, from], index) => [
  `coin${index}`,
  loader({
    x,
    y: shake.keys([from, y], [from + 0.5, 800], [from + 0.6, 770], [from + 0.7, 800]),
    w: 52,
    h: 52,
    url: 'ui://libbasic/10201',
    alpha: shake.keys([0, 0], [from, 0], [from + 0.05, 1], [from + 0.8, 1], [from + 1, 0]),
  }),
]);

const { m_bg, ...head } = scenic('摇钱树', { y: -110, bottom: 40, url: 'resource/zhcn/p/moneytree/moenytreeBg.jpg' });

export const MoneyTree = component({ w: 640, h: 1136 })({
  m_shake: shake,
  place: group({
    cover: true,
    x: shake.keys([0, 0], [0.06, -10], [0.14, 10], [0.22, -8], [0.3, 8], [0.38, -4], [0.46, 0]),
  })({ m_bg }),
  rain: group({ cover: true })(Object.fromEntries(rain)),
  ...head,
  m_baoji: Crit({ center: 'x', y: 330, scale: 1.5, pivot: [0.5, 0.5], show: false }),
  sheet: Paper({ x: 0, right: 0, bottom: 0, h: 300 }),
  yield: row({ center: 'x', bottom: 262, h: 76, gap: 10, pad: [0, 34] })({
    ground: shape({ cover: true, fill: g.wine, line: g.rim, lineWidth: 3, radius: 38, shadow: 10 }),
    label: bright('可得', { size: 26, color: c.pale }),
    m_txtMoney: power(''),
    m_icon: loader({ w: 46, h: 46, url: 'ui://libbasic/10201' }),
  }),
  facts: row({ x: 34, right: 34, bottom: 186, h: 56, justify: 'between' })({
    left: row({ gap: 8 })({ label: small('今日次数', { size: 22 }), m_txtCount: body('', { size: 26, bold: true, markup: true }) }),
    m_clock: row({ gap: 8 })({ label: small('免费倒计时', { size: 22 }), m_txtTime: body('', { size: 26, bold: true, color: c.red }) }),
  }),
  shake: column({ center: 'x', bottom: 24, gap: 8, align: 'center' })({
    m_btnShake: GoldButton('摇一摇', { w: 320, h: 84 }),
    price: group({ w: 320, h: 44 })({
      m_free: heading('本次免费', { center: true, color: c.good }),
      m_cost: row({ center: true, gap: 6 })({
        m_costIcon: loader({ w: 40, h: 40, url: 'ui://libbasic/10101' }),
        m_txtCost: body('', { size: 28, bold: true }),
      }),
    }),
  }),
});
