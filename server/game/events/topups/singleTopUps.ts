/*
 * Rewards purchases at certain exact prices, with one target per price. `TimedEvent` tracks and
 * claims the targets; top-ups, claims and new days only send a short notice, after which the
 * client fetches the list again.
 */
import { ScreenId } from '#framework/core/ScreenId';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok } from '#server/rules/refuse';
import { Currency } from '#tables/items/Currency';
import { Chest } from '#tables/items/gifts';
import { describeGoods, type EventFeature, sumOf, TimedEvent } from '../TimedEvent';

/** Exact prices in yuan that a single purchase must have. */
const prices = [30, 98, 198];

export const singleTopUps = (game: Game): EventFeature => {
  // The reward grows with the price, and chests are rounded up: 98 yuan give 294 diamonds, 4 gold
  // and 10 bronze chests.
  const event = new TimedEvent(game, ScreenId.VQ_SINGLE_CHARGE, () => ({
    name: '单笔充值',
    targets: prices.map((yuan) => ({
      measure: sumOf('toppedUp', yuan),
      goal: yuan,
      reward: [
        [Currency.DIAMOND, 3 * yuan],
        [Chest.GOLD, Math.ceil(yuan / 30)],
        [Chest.BRONZE, Math.ceil(yuan / 10)],
      ],
    })),
  }));
  /** Makes the client request the event's targets again. */
  const tellNews = (player: Player) => player.push(2962, { id: '', stat: 0 });
  game.actionCounter.listen('toppedUp', tellNews);

  return {
    event,
    info: 2960,
    newDay: tellNews,
    answers: {
      2960: (player) => ({
        list: event.targets(player).map(({ id, goal, state, reward }) => ({
          id: String(id),
          state,
          reward: describeGoods(reward),
          explain: `单笔充值${goal}元`,
          bagName: '',
          money: goal,
          endTime: event.endTime(player),
        })),
      }),

      // The list sends ids as strings, so the claim turns them back into numbers.
      2961(player, { id }) {
        event.claim(player, Number(id));
        player.after(() => tellNews(player));
        return { ...ok, id };
      },
    },
  };
};
