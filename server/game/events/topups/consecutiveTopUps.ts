import { ScreenId } from '#framework/core/ScreenId';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok } from '#server/rules/refuse';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest, Gift } from '#tables/items/gifts';
import { describeGoods, type EventFeature, type Measure, TimedEvent } from '../TimedEvent';

/** Tiers of rewards by the daily payment in yuan, each with the companion that the screen shows. */
const tiers = [
  { yuan: 6, figure: 'pet_02', chests: 1 },
  { yuan: 30, figure: 'pet_04', chests: 3 },
  { yuan: 98, figure: 'pet_05', chests: 8 },
];
/** Numbers of days with a top-up that give a reward. A run is two days longer, so that players can miss two days. */
const days = [1, 2, 3, 4, 5];

/** Returns the number of days in a run with top-ups of at least this amount. */
const daysWith =
  (yuan: number): Measure =>
  (deeds, player, { first, last }) => {
    let count = 0;
    for (let day = first; day <= last; day++) {
      if (deeds.count(player, 'toppedUp', '', day, day) >= yuan) count++;
    }
    return count;
  };

export const consecutiveTopUps = (game: Game): EventFeature => {
  const { clock, actionCounter } = game;
  const event = new TimedEvent(game, ScreenId.MORE_CHARGE, () => ({
    name: '连充豪礼',
    targets: tiers.flatMap(({ yuan, figure, chests }) =>
      days.map((day) => ({
        measure: daysWith(yuan),
        goal: day,
        yuan,
        figure,
        reward: [
          [Currency.DIAMOND, 5 * yuan],
          [Chest.GOLD, chests],
          [Gift.SCROLL, day],
        ] satisfies ItemCount[],
      })),
    ),
  }));
  const paidToday = (player: Player) => actionCounter.count(player, 'toppedUp', '', clock.day);
  actionCounter.listen('toppedUp', (player) => player.push(2523, { money: paidToday(player) }));

  return {
    event,
    info: 2521,
    answers: {
      2521(player) {
        if (!event.shouldAnswer(player)) return undefined;
        const run = event.findRun(player);
        return {
          money: paidToday(player),
          start: run ? clock.startOf(run.first) : 0,
          end: event.endTime(player),
          config: event.targets(player).map(({ id, yuan, goal, figure, value, state, reward }) => ({
            id,
            money: yuan,
            day: goal,
            curDay: value,
            state,
            reward: describeGoods(reward),
            bg: 'bg',
            icon: `title${yuan}`,
            bg2: '',
            bg3: figure,
            type: 3,
            pos: '0:0:1',
            tj1: '',
            tj2: '',
          })),
        };
      },

      2522(player, { id }) {
        event.claim(player, id);
        return { ...ok, id };
      },
    },
  };
};
