import type { ItemCount } from '../columns';

/** So many times as much of everything. */
export const multiplied = (goods: readonly ItemCount[], times = 1): ItemCount[] =>
  goods.map(([id, count]) => [id, times * count]);
