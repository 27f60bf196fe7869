import type { Player } from './Player';

export interface Ware {
  name: string;
  /** Its price in yuan. */
  rmb: number;
  /** Names it where something else may be sold under the same key later. */
  offerId?: string;
}

/** Sells one kind of things for real money, each by a key of its own. */
export interface Seller {
  /** What the player may buy under a key now, if anything. */
  offer(player: Player, key: number): Ware | undefined;
  /**
   * Gives what is paid for, perhaps long after the offer and to somebody who is away, and tells the client. With `false`
   * it can't be had any more: the player gets its price in 元宝.
   */
  deliver(player: Player, key: number, ware: Ware): boolean;
}
