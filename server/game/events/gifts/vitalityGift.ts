import { ScreenId } from '#framework/core/ScreenId';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { levelOfDay } from '#tables/balance/levels';
import { Currency } from '#tables/items/Currency';
import { Chest } from '#tables/items/gifts';
import { suppliesOf } from '../supplies';
import { describeGoods, type EventFeature, TimedEvent } from '../TimedEvent';

const BOUGHT = 5902;
const PRICE = 120;

/** Daily offer. Its price falls with each daily goal that the player reaches. */
export const vitalityGift = (game: Game): EventFeature => {
  const event = new TimedEvent(game, ScreenId.VITALITY_GIFT, ({ first }) => ({
    name: '活跃礼包',
    offers: [
      {
        goods: [
          suppliesOf('star', levelOfDay(first), 0.3),
          [Chest.BRONZE, 3],
          [Currency.COIN, 50_000],
        ],
        price: [[Currency.DIAMOND, PRICE]],
        limit: 1,
      },
    ],
  }));
  /** Returns the points that the player has earned with daily goals. */
  const pointsOf = (player: Player) => game.goods.count(player, Currency.ACTIVITY);
  const idsBought = (player: Player) =>
    event.offers(player).flatMap(({ id, bought }) => (bought > 0 ? [Number(id)] : []));

  return {
    event,
    info: 2851,
    answers: {
      2851(player) {
        const [offer] = event.offers(player);
        if (!offer) return { ...ok, endTime: 0 };
        return {
          ...ok,
          endTime: event.endTime(player),
          rewardList: idsBought(player),
          actId: Number(offer.id),
          activity: pointsOf(player),
          cost: PRICE,
          tip: '每1点活跃值抵扣1元宝',
          reward: describeGoods(offer.goods),
        };
      },

      2852(player, { actId }) {
        const offer = event.offers(player).find(({ id }) => Number(id) === actId);
        if (!offer || offer.bought > 0) refuse(BOUGHT);
        const extra = Math.max(0, PRICE - pointsOf(player));
        game.goods.take(player, [[Currency.DIAMOND, extra]]);
        event.handOver(player, offer.id);
        return { ...ok, rewardList: idsBought(player) };
      },
    },
  };
};
