import type { Player } from './Player';

export interface Ware {
  name: string;
  /** Price in yuan. */
  rmb: number;
  /** Identifies the offer if its key is used for another one later. */
  offerId?: string;
}

/** Sells one kind of goods for real money. Each has a key of its own. */
export interface Seller {
  /** Returns the offer that the player may buy under a key now, if any. */
  offer(player: Player, key: number): Ware | undefined;
  /**
   * Delivers a paid offer, possibly long after the order and to an offline player, and notifies the client. Returns
   * false if it can't be delivered any more: the player then gets its price in 元宝.
   */
  deliver(player: Player, key: number, ware: Ware): boolean;
}
