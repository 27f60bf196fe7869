import type { ItemCount } from '../columns';

/** Multiplies the count of each item. */
export const multiplied = (goods: readonly ItemCount[], times = 1): ItemCount[] =>
  goods.map(([id, count]) => [id, times * count]);
