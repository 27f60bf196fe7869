// Package "vqsinglecharge": rewards for single purchases of a certain price
import coins from '@iconify-icons/game-icons/coins';
import { component, group, list, loader, shape } from '#engine/ui/layout';
import { glow, goal, goalButtons, goalPaper, goalRewards, sheet } from '#layouts/kit';
import { c, g, heading } from '#layouts/lib';
import { offerHead, timeLeft } from '#layouts/parts/offers';

/** Plain colour of the background, which is also visible through the holes in the tickets. */
const LACQUER = 0x7a1f2a;
const STUB = 150;
const HEIGHT = 222;
const hole = (y: number, size: number) => shape({ x: STUB - size / 2, y: y - size / 2, w: size, h: size, fill: LACQUER, round: true });

/** Ticket with the reward for a purchase. The picture at its left depends on the price. */
export const ChargeItem = component({ w: 608, h: HEIGHT })({
  m_state: goal,
  ground: goalPaper({ cover: true }),
  stub: group({ x: 0, y: 0, w: STUB, h: HEIGHT })({
    cloth: shape({ x: 5, y: 5, right: 0, bottom: 5, fill: g.amber, radius: 10 }),
    light: glow({ cover: -10 }),
    m_icon: loader({ center: true, w: 144, h: 144 }),
  }),
  holes: group({ cover: true })({
    above: hole(0, 34),
    below: hole(HEIGHT, 34),
    ...Object.fromEntries([36, 61, 86, 111, 136, 161, 186].map((y) => [`hole${y}`, hole(y, 10)])),
  }),
  m_txtName: heading('', { x: 172, right: 20, y: 24, size: 32, markup: true }),
  m_list: goalRewards({ x: 168, y: 102, w: 280 }),
  ...goalButtons(114, 6),
});

const Lacquer = sheet(LACQUER, coins, c.pale);
export const VQSingleCharge = component({ w: 640, h: 1136 })({
  ...offerHead('单笔充值', '一次充够，好礼到手', 346),
  clock: timeLeft({ right: 20, y: 290 }),
  sheet: Lacquer({ x: 0, right: 0, y: 346, bottom: 0 }),
  m_list: list(ChargeItem, { x: 16, right: 16, y: 376, bottom: 0, gap: 16, virtual: true, selects: false }),
});
