/*
 * Runs an event with a single target: top-ups of at least 6 yuan earn a fixed set of gifts.
 * `TimedEvent` supplies the target with its state and handles the claim, and each top-up pushes
 * the current state to the client.
 */
import { ScreenId } from '#framework/core/ScreenId';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok } from '#server/rules/refuse';
import { RewardState } from '#tables/event/RewardState';
import { Currency } from '#tables/items/Currency';
import { Chest, Gift } from '#tables/items/gifts';
import { describeGoods, type EventFeature, sumOf, TimedEvent } from '../TimedEvent';

/** Minimum payment per day in yuan, which is the smallest top-up. */
const DAILY_MINIMUM = 6;

export const dailyTopUp = (game: Game): EventFeature => {
  const event = new TimedEvent(game, ScreenId.EVERY_CHARGE, () => ({
    name: '每日充值',
    targets: [
      {
        measure: sumOf('toppedUp'),
        goal: DAILY_MINIMUM,
        reward: [
          [Currency.DIAMOND, 30],
          [Chest.GOLD, 1],
          [Chest.BRONZE, 3],
          [Gift.SCROLL, 1],
        ],
      },
    ],
  }));
  // The list of targets can be empty, in which case the state is OPEN.
  const stateOf = (player: Player) => event.targets(player)[0]?.state ?? RewardState.OPEN;
  game.actionCounter.listen('toppedUp', (player) => player.push(2513, { state: stateOf(player) }));

  return {
    event,
    info: 2511,
    answers: {
      // Without a target, `config` is undefined and the client gets only the state.
      2511(player) {
        const [target] = event.targets(player);
        const reward = describeGoods(target?.reward ?? []);
        const config = { money: DAILY_MINIMUM, reward, bg: 'bg', icon: 'chest' };
        return { state: stateOf(player), config: target && config };
      },

      // Without a target, the claim is made for id 0, which leaves the answer to `event.claim`.
      2512: (player) => ({ ...ok, state: event.claim(player, event.targets(player)[0]?.id ?? 0) }),
    },
  };
};
