import { HUNT_CHEST } from '#content/items';
import type { ItemCount } from '#tables/columns';
import { PoolShare } from '#tables/event/PoolShare';

interface Slot {
  goods: ItemCount;
  /** Chance of this prize in percent. */
  weight: number;
}

interface Group {
  name: string;
  rule: string;
  cost: number;
  /** Price of ten draws, or 0 if only single draws are sold. */
  cost10: number;
  /** Prizes, in the order of the ring on the screen. */
  slots: readonly Slot[];
}

/** Price of a single draw in 元宝. */
export const COST = 20;
const COST_OF_TEN = 190;
/** Id of the cards whose payments fill the prize pool, and whose prizes include shares of this pool. */
export const POOL_GROUP = '1';

const slot = (weight: number, id: string, count = 1): Slot => ({ goods: [id, count], weight });

/** Groups of scratch cards, by id. */
export const cardGroups: Readonly<Record<string, Group>> = {
  0: {
    name: '霓裳',
    rule: '可抽到时装、幻武、法宝、红颜与坐骑的进阶材料。',
    cost: COST,
    cost10: 0,
    slots: [
      slot(1, '12034'),
      slot(14, '12031'),
      slot(14, '12032'),
      slot(14, '12033'),
      slot(2, '12031', 3),
      slot(20, '12012'),
      slot(2, '10004'),
      slot(20, '12022'),
      slot(2, '12032', 3),
      slot(4, '12012', 3),
      slot(2, '12033', 3),
      slot(5, '12022', 3),
    ],
  },
  1: {
    name: '聚宝',
    rule: '抽奖使奖池增长，更可赢取半池！',
    cost: COST,
    cost10: COST_OF_TEN,
    slots: [
      slot(0.2, PoolShare.HALF),
      slot(13, '12001', 3),
      slot(13, '12004', 4),
      slot(4, '12006'),
      slot(13, '12051', 2),
      slot(13, '12011', 3),
      slot(1, PoolShare.SMALL),
      slot(13, '12005', 6),
      slot(13, '12021', 3),
      slot(0.3, HUNT_CHEST),
      slot(13.5, '12061', 3),
      slot(3, '12035'),
    ],
  },
};
