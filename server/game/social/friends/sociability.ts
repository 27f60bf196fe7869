import type { Game, ServerFeature } from '#server/Game';
import { clearedStages } from '#server/game/pve/stages/stageLadder';
import { MINUTE } from '#server/rules/Clock';
import { nearestInLevel } from '#server/rules/levels';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import {
  agree,
  applicantsOf,
  apply,
  areFriends,
  isOnline,
  obstacleTo,
  owedGifts,
  sendGift,
} from './friends';

const ANSWER_MS = 20_000;
/**
 * Stage from which players can invite friends to parties. Bots apply a few times before, so that players have friends
 * by then.
 */
const PARTY_STAGE = 36;

/** Record of applications for friendship that a player has received from bots. */
const attention = roleRecord('attention', () => ({
  minutes: 0,
  minutesToday: 0,
  /**
   * Number of applications before the player could invite friends to parties. `today` counts those of the current day.
   */
  first: 0,
  today: 0,
}));

/** Lets bots make friends: they accept applications, return gifts, and sometimes apply by themselves. */
export const sociability = (game: Game): ServerFeature => {
  const { players, clock } = game;

  const answer = (neighbour: Player) => {
    for (const applicant of applicantsOf(game, neighbour)) agree(game, neighbour, applicant);
    for (const id of owedGifts(neighbour).to.splice(0)) {
      const friend = players.get(id);
      if (friend && areFriends(neighbour, friend)) sendGift(game, neighbour, friend);
    }
  };
  clock.every(ANSWER_MS, () => players.bots.forEach(answer));

  const approach = (player: Player) => {
    const [nearest] = players.bots
      .filter((each) => isOnline(game, each) && obstacleTo(each, player) === undefined)
      .sort(nearestInLevel(player.role.level));
    if (nearest) apply(nearest, player);
  };

  const notice = (player: Player) => {
    const record = attention(player);
    record.minutes++;
    record.minutesToday++;
    const stage = clearedStages(player);
    const isDueFirst = countTrue(record.minutes >= 15, stage >= 12, stage >= 24) > record.first;
    const isDueToday =
      stage >= PARTY_STAGE &&
      countTrue(record.minutesToday >= 20, record.minutesToday >= 90) > record.today;
    if (isDueFirst) record.first++;
    else if (isDueToday) record.today++;
    if (isDueFirst || isDueToday) approach(player);
  };
  clock.every(MINUTE, () => players.online.forEach(notice));

  return {
    newDay(player) {
      if (!player.isBot) Object.assign(attention(player), { minutesToday: 0, today: 0 });
    },

    commands: {
      apply: {
        help: 'Let bots ask the player to be friends: @ apply 3',
        run(player, count = '1') {
          for (let left = Number(count) || 1; left > 0; left--) approach(player);
        },
      },
    },
  };
};

const countTrue = (...conditions: boolean[]): number => conditions.filter(Boolean).length;
