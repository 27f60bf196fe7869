import type { Player } from './Player';

export interface Ware {
  name: string;
  /** Price in yuan. */
  rmb: number;
  /** Id of the offer. Needed if the key may stand for another offer later. */
  offerId?: string;
}

/** Sells goods of one kind for real money. A key identifies each offer. */
export interface Seller {
  /** Returns the offer that the player may buy under a key now, if any. */
  offer(player: Player, key: number): Ware | undefined;
  /**
   * Delivers a paid offer, possibly long after the order and to an offline player, and notifies the client. Returns
   * false if it can't be delivered any more: the player then gets its price in 元宝.
   */
  deliver(player: Player, key: number, ware: Ware): boolean;
}
