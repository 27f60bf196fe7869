import type { ChargeBagDTO } from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import type { Seller } from '#server/rules/Seller';
import { describeGoods, type Offer, type Plan, type TimedEvent } from '../TimedEvent';

/** An offer that each player can buy once for real money. */
interface Pack extends Offer {
  name: string;
  explain: string;
  /** Price in yuan. */
  rmb: number;
  /** Number of days from the start of the run on which the pack is sold. */
  days: number;
}

export type PackEvent = TimedEvent<Plan & { offers: readonly Pack[] }>;

/** Terms of offers that are only sold for real money. */
export const paidOnly = { price: [], limit: 1 } as const;

function packsOnSale({ clock }: Game, event: PackEvent, player: Player) {
  const first = event.findRun(player)?.first ?? 0;
  return event
    .offers(player)
    .map((pack) => ({ ...pack, end: first + pack.days }))
    .filter(({ end }) => end > clock.day);
}

/** Returns the packs of an event, available ones first. */
export const describePacks = (game: Game, event: PackEvent, player: Player): ChargeBagDTO[] =>
  packsOnSale(game, event, player)
    .map(({ id, name, explain, rmb, goods, bought, end }) => ({
      id,
      bagName: name,
      explain,
      money: rmb,
      reward: describeGoods(goods),
      state: Math.min(1, bought),
      endTime: game.clock.startOf(end),
    }))
    .sort((one, other) => one.state - other.state);

/**
 * Creates the seller of an event's packs, which are identified by their price. It notifies the client of each delivery.
 */
export function packSeller(
  game: Game,
  event: PackEvent,
  tell: (player: Player, id: string) => void,
): Seller {
  const find = (player: Player, price: number) =>
    packsOnSale(game, event, player).find(({ rmb, bought }) => rmb === price && bought === 0);
  return {
    offer(player, price) {
      const pack = find(player, price);
      return pack && { name: pack.name, rmb: pack.rmb, offerId: pack.id };
    },
    deliver(player, price, { offerId }) {
      const pack = find(player, price);
      // The next run may sell another pack at the same price. An older order must not deliver that one.
      if (!pack || pack.id !== offerId) return false;
      event.handOver(player, pack.id);
      tell(player, pack.id);
      return true;
    },
  };
}
