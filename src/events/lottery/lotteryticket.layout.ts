// Package "lotteryticket": lotteries with a ring of prizes
import { component, group, list, loader, motion, numbered, row, shape } from '#engine/ui/layout';
import { DrawOnce, DrawTen, Glass, glow, scenic, shade } from '#layouts/kit';
import { bright, c, g, power, Rays, slotParts, small, Tab } from '#layouts/lib';

/** A prize on the ring. `m_light` is visible while the light of a draw is on it. */
export const PrizeSlot = component({ w: 88, h: 88 })({
  m_light: group({ cover: -9, show: false })({
    glow: glow({ cover: -40 }),
    frame: shape({ cover: true, fill: g.fire, radius: 18 }),
  }),
  ...slotParts,
});
export const WinLine = component({ w: 560, h: 30 })({ m_txtWin: small('', { cover: true, color: c.white, markup: true }) });

const [MIDDLE, REACH] = [310, 233];
const onRim = (i: number) => ({
  x: MIDDLE - 44 + Math.sin((i * Math.PI) / 6) * REACH,
  y: MIDDLE - 44 - Math.cos((i * Math.PI) / 6) * REACH,
});
const turn = motion({ loop: true, auto: true });
export const LotteryTicket = component({ w: 640, h: 1136 })({
  turn,
  ...scenic('刮刮乐', { y: -80, bottom: 0, url: 'resource/zhcn/p/allactivity/letou.jpg' }),
  below: shade({ x: 0, right: 0, bottom: 0, h: 480 }),
  m_tabList: list(Tab, { x: 20, right: 20, y: 112, h: 64, flow: 'row', gap: 8, justify: 'center' }),
  middle: group({ x: 0, right: 0, y: 178, bottom: 318 })({
    ring: group({ center: true, w: 620, h: 620 })({
      rays: Rays({ center: true, w: 760, h: 760, rotation: turn.keys([0, 0], [40, 360]) }),
      hole: shape({ center: true, w: 380, h: 380, fill: g.wine, round: true }),
      light: glow({ center: true, w: 400, h: 400 }),
      coin: loader({ cover: true, url: 'resource/zhcn/p/allactivity/coin.png' }),
      bowl: loader({ center: 'x', y: 158, w: 268, h: 268, url: 'resource/zhcn/p/allactivity/bowl.png' }),
      ...numbered('m_slot', 0, 11, (i) => PrizeSlot(onRim(i))),
      m_pool: row({ center: 'x', y: 398, h: 62, gap: 10, pad: [0, 24] })({
        plate: shape({ cover: true, fill: g.wine, line: g.rim, lineWidth: 4, radius: 31, shadow: 12 }),
        word: bright('奖池', { size: 24, color: c.pale }),
        m_txtPool: power('0'),
      }),
    }),
  }),
  wins: group({ x: 20, right: 20, bottom: 164, h: 148 })({
    plate: Glass({ cover: true }),
    m_txtRule: bright('', { x: 20, right: 20, y: 12, color: c.pale }),
    time: row({ right: 14, y: -26, h: 36, pad: [0, 16], align: 'center' })({
      pill: shape({ cover: true, fill: c.night, line: c.gold, radius: 18 }),
      m_txtTime: bright('', { color: c.live }),
    }),
    line: shape({ x: 16, right: 16, y: 42, h: 2, fill: c.gold, alpha: 0.5 }),
    m_noWins: small('大奖静候有缘人', { center: 'x', y: 80, size: 22, color: c.white, alpha: 0.7 }),
    m_winList: list(WinLine, { x: 20, right: 20, y: 48, bottom: 6, selects: false }),
  }),
  buttons: row({ center: 'x', bottom: 30, gap: 28 })({ m_btn1: DrawOnce('抽一次'), m_btn10: DrawTen('抽十次') }),
});
