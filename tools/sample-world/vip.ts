import type { World } from './World';

const levels = [
  { rmb: 0, des: '', gift: 0 },
  { rmb: 6, des: '材料副本每日可多购买1次', gift: 50 },
  { rmb: 30, des: '材料副本每日可多购买2次', gift: 100 },
  { rmb: 98, des: '装备背包将满时自动熔炼', gift: 200 },
];

/** How many frames there are for heads in the chat. */
const FRAMES = 7;
const UNLIMITED = -1;
/** Free lines a day in each channel. */
const linesAt = (level: number): number =>
  level === levels.length - 1 ? UNLIMITED : 10 + 10 * level;

export function addVip(world: World): void {
  levels.forEach(({ rmb, des, gift }, id) => {
    world.add('VIP', {
      id,
      rmb,
      des,
      vipitem: gift > 0 ? [['10101', gift]] : [],
      offlineIncome: [Math.min(24, 8 + 2 * id)],
      materialsBuy: id,
      sevenTreasuresTowerCount: 1 + id,
      headFrame: String(1 + Math.floor((id * FRAMES) / levels.length)),
      channel1: linesAt(id),
      channel2: linesAt(id),
      channel3: linesAt(id),
      channelCost1: 5,
      channelCost2: 5,
      channelCost3: 5,
      isAutoRecover: id === levels.length - 1,
      personalSweep: Number(id >= 3),
    });
  });
}
