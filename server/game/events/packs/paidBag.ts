/*
 * Sells one bag for real money during each run of the event. The plan computes the offer from the
 * days of the run, `describePacks` lists it, and `packSeller` delivers it when the payment
 * arrives.
 */
import { ScreenId } from '#framework/core/ScreenId';
import type { Game } from '#server/Game';
import { redGearChest } from '#tables/balance/gear';
import { bagPrice } from '#tables/balance/sales';
import { Currency } from '#tables/items/Currency';
import { Chest, Gift } from '#tables/items/gifts';
import { DIAMONDS_PER_YUAN, PayType } from '#tables/shop/PayType';
import { type EventFeature, TimedEvent } from '../TimedEvent';
import { describePacks, type PackEvent, packSeller, paidOnly } from './packs';

/** An event that sells a single bag of items for real money. Clients also offer it after victories. */
export const paidBag = (game: Game): EventFeature => {
  // `days` covers the whole run: from day 10 to 12 it is 3, so the sale ends as day 13 begins. The
  // diamonds are twice what the price is worth at the usual rate.
  const event: PackEvent = new TimedEvent(game, ScreenId.VQ_CHARGE_BAG, ({ first, last }) => ({
    name: '特惠福袋',
    offers: [
      {
        ...paidOnly,
        name: '特惠福袋',
        explain: '每期限购一次',
        rmb: bagPrice,
        days: last - first + 1,
        goods: [
          [Currency.DIAMOND, 2 * DIAMONDS_PER_YUAN * bagPrice],
          [redGearChest, 2],
          [Chest.GOLD, 2],
          [Chest.BRONZE, 5],
          [Gift.SCROLL, 2],
          [Currency.COIN, 100_000],
        ],
      },
    ],
  }));
  // The seller finds the bag by its price, and 2959 is pushed only after a delivery.
  return {
    event,
    info: 2958,
    sells: {
      [PayType.PAID_BAG]: packSeller(game, event, (player, id) => player.push(2959, { id })),
    },
    answers: { 2958: (player) => ({ list: describePacks(game, event, player) }) },
  };
};
