import type { ChargeBagDTO } from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import type { Seller } from '#server/rules/Seller';
import { describeGoods, type Offer, type Plan, type TimedEvent } from '../TimedEvent';

/** Something that is sold once for real money. */
interface Pack extends Offer {
  name: string;
  explain: string;
  /** In yuan. */
  rmb: number;
  /** How long it is on sale from the first day of a run on. */
  days: number;
}

export type PackEvent = TimedEvent<Plan & { offers: readonly Pack[] }>;

/** The event's only way to a pack is the cash desk. */
export const paidOnly = { price: [], limit: 1 } as const;

function packsOnSale({ clock }: Game, event: PackEvent, player: Player) {
  const first = event.findRun(player)?.first ?? 0;
  return event
    .offers(player)
    .map((pack) => ({ ...pack, end: first + pack.days }))
    .filter(({ end }) => end > clock.day);
}

/** Those that are still to be had come first. */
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

/** Sells an event's packs by their prices, and tells the client which one has been handed over. */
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
      // The next run sells others for the same price: this one is still to be had there.
      if (!pack || pack.id !== offerId) return false;
      event.handOver(player, pack.id);
      tell(player, pack.id);
      return true;
    },
  };
}
