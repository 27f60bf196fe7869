import type { ItemCount } from './columns';

/** What the hero holds. Bag, treasures and spirits fill this in at start; until then the hero holds nothing. */
export const holdings = {
  itemCount(_id: string): number {
    return 0;
  },
  /** The advance level of an owned magic treasure; absent for one that the hero lacks. */
  treasureLevel(_id: number): number | undefined {
    return undefined;
  },
  /** The stage of a kind of spirit pets; absent for one that the hero lacks. */
  spiritStage(_kind: number): number | undefined {
    return undefined;
  },
};

export const canPay = ([id, count]: ItemCount): boolean => holdings.itemCount(id) >= count;
