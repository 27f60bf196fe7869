import { $DD } from '#tables/DD';
import type { TreasureHuntCfg } from '#tables/event/TreasureHuntCfg';
import type { ItemVO } from '#tables/items/ItemVO';
import { purse } from '#tables/purse';

/** Ids of the treasure hunt and of the sky pavilion in messages. */
export const HuntId = { TREASURE: 0, PAVILION: 1 } as const;

/** Number of draws after which a rare prize is guaranteed. */
const GUARANTEED_DRAWS = 10;

/** State of the treasure hunt or of the sky pavilion, as the server last sent it. */
class Hunt {
  /** Total number of draws that the player has made. */
  buyTotalCount = 0;
  /** Best possible prizes. Undefined until the server has sent them. */
  listHotReward: ItemVO[] | undefined;

  constructor(private readonly id: number) {}

  get row(): TreasureHuntCfg {
    return $DD.TreasureHunt[this.id + 1]!;
  }

  /** Number of draws until the next guaranteed rare prize. */
  get drawsToRare(): number {
    return GUARANTEED_DRAWS - (this.buyTotalCount % GUARANTEED_DRAWS);
  }

  hasRedPoint(): boolean {
    return purse.canPay(this.row.itemCost);
  }
}

export class TreasureHuntModel {
  private readonly hunts = [new Hunt(HuntId.TREASURE), new Hunt(HuntId.PAVILION)] as const;

  /** Returns the state of the treasure hunt for id 0 or no id, and that of the sky pavilion for all other ids. */
  hunt(id: number | undefined): Hunt {
    return this.hunts[id ? HuntId.PAVILION : HuntId.TREASURE];
  }
}
