import { $DD } from '#tables/DD';
import type { TreasureHuntCfg } from '#tables/event/TreasureHuntCfg';
import type { ItemVO } from '#tables/items/ItemVO';
import { purse } from '#tables/purse';

/** What messages call a hunt. */
export const HuntId = { TREASURE: 0, PAVILION: 1 } as const;

/** Each so many draws there surely is something rare. */
const EVERY = 10;

/** One of the hunts, as far as the server has told of it. */
class Hunt {
  /** All draws ever. */
  buyTotalCount = 0;
  /** The best of its pool; nothing until the server has told. */
  listHotReward: ItemVO[] | undefined;

  constructor(private readonly id: number) {}

  get row(): TreasureHuntCfg {
    return $DD.TreasureHunt[this.id + 1]!;
  }

  /** With this draw something rare comes. */
  get drawsToRare(): number {
    return EVERY - (this.buyTotalCount % EVERY);
  }

  hasRedPoint(): boolean {
    return purse.canPay(this.row.itemCost);
  }
}

export class TreasureHuntModel {
  private readonly hunts = [new Hunt(HuntId.TREASURE), new Hunt(HuntId.PAVILION)] as const;

  /** Whatever isn't the treasure hunt is the pavilion. */
  hunt(id: number | undefined): Hunt {
    return this.hunts[id ? HuntId.PAVILION : HuntId.TREASURE];
  }
}
