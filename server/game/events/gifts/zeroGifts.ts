/*
 * Sells three bundles for diamonds and pays each price back through an event target whose reward
 * equals that price. Offers and targets are both mapped from one list in the same order, and that
 * shared index is what links a purchase to its refund. TimedEvent keeps the purchases, message
 * 2891 describes the offers, and 2892 buys one.
 */
import { ScreenId } from '#framework/core/ScreenId';
import type { Game } from '#server/Game';
import { ok, refuse } from '#server/rules/refuse';
import type { GrowthName } from '#tables/balance/growth';
import { levelOfDay } from '#tables/balance/levels';
import { Currency } from '#tables/items/Currency';
import { Chest } from '#tables/items/gifts';
import { suppliesOf } from '../supplies';
import { describeGoods, type EventFeature, TimedEvent } from '../TimedEvent';

const Refusal = { VIP: 1010, BOUGHT: 5902 } as const;

const gifts: readonly { price: number; vip: number; line: GrowthName; days: number }[] = [
  { price: 100, vip: 0, line: 'pet', days: 0.1 },
  { price: 300, vip: 1, line: 'mount', days: 0.3 },
  { price: 680, vip: 3, line: 'star', days: 0.6 },
];

/** Offers whose price is refunded by mail at the end of the event. */
export const zeroGifts = (game: Game): EventFeature => {
  // The material is chosen by the level for the first day of the run, so a bundle stays the same
  // however late it is bought. Chests grow with the position: 1, 2 and 3.
  const event = new TimedEvent(game, ScreenId.ZERO_GIFT, ({ first }) => ({
    name: '零元购返还',
    offers: gifts.map(({ price, vip, line, days }, index) => ({
      goods: [suppliesOf(line, levelOfDay(first), days), [Chest.BRONZE, index + 1]],
      price: [[Currency.DIAMOND, price]],
      limit: 1,
      vip,
      yuanbao: price,
    })),
    // The refund is the reward of a target that players can't claim. So it comes with the mail at the end of the event.
    targets: gifts.map(({ price }, index) => ({
      // With a limit of 1, bought is 0 or 1, so a single purchase reaches the goal of 1.
      measure: (_, player, run) => event.offers(player, run)[index]!.bought,
      goal: 1,
      reward: [[Currency.DIAMOND, price]],
    })),
  }));

  return {
    event,
    info: 2891,
    answers: {
      2891(player) {
        const run = event.findRun(player);
        return {
          startTime: run ? game.clock.startOf(run.first) : 0,
          endTime: event.endTime(player),
          gifts: event.offers(player).map(({ id, goods, yuanbao, vip, bought }, index) => ({
            id: Number(id),
            icon: `gift${index + 1}`,
            price: yuanbao,
            gift: describeGoods(goods),
            vipLevel: vip,
            linkPanel: '',
            reward: yuanbao,
            state: bought,
          })),
        };
      },

      2892(player, { id }) {
        const gift = event.offers(player).find((each) => Number(each.id) === id);
        // The VIP level is checked before earlier purchases. For example, VIP 2 is refused the
        // offer for 680, which needs VIP 3. An unknown id falls through to the refusal for bought
        // offers.
        if (gift && player.role.vipLevel < gift.vip) refuse(Refusal.VIP);
        if (!gift || gift.bought > 0) refuse(Refusal.BOUGHT);
        event.buy(player, gift.id);
        return { ...ok, id };
      },
    },
  };
};
