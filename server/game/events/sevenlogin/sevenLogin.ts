import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { claimRefusals } from '../TimedEvent';

const { OVER, OPEN, CLAIMED } = claimRefusals.brief;

const logins = roleRecord('logins', () => ({
  /** Number of days on which the player has logged in, and the last of these days. */
  days: 0,
  lastDay: 0,
  /** Indexes of the claimed presents, counted from 0. */
  claimed: [] as number[],
}));

/** Returns the number of days on which the player has logged in. */
export const loginDays = (player: Player): number => logins(player).days;

/** A present for each of a player's first days with a login, however far apart they are. Presents never expire. */
export const sevenLogin = (game: Game): ServerFeature => {
  const gifts = game.tables.FourteenLogin;

  const countDay = (player: Player) => {
    const record = logins(player);
    const { day } = game.clock;
    if (record.lastDay === day) return;
    record.lastDay = day;
    record.days++;
  };
  const describe = (player: Player) => {
    const { days: totalDay, claimed } = logins(player);
    const reached = Object.values(gifts).filter((row) => row!.day < totalDay);
    return { totalDay, infos: reached.map((row) => (claimed.includes(row!.day) ? 1 : 0)) };
  };

  return {
    answers: {
      2161: describe,

      2162: (player, { day }) => {
        const gift = gifts[day + 1] ?? refuse(OVER);
        const { days, claimed } = logins(player);
        if (claimed.includes(day)) refuse(CLAIMED);
        if (day >= days) refuse(OPEN);
        claimed.push(day);
        game.goods.give(player, gift.reward);
        return { ...ok, day };
      },
    },

    entered: countDay,

    /** Counts the new day for players who are online at midnight. */
    newDay(player) {
      if (player.session) countDay(player);
    },

    commands: {
      logins: {
        help: 'Set the number of login days: @ logins 7',
        run(player, days) {
          logins(player).days = Math.max(0, Math.trunc(Number(days)) || 0);
          player.push(2161, describe(player));
        },
      },
    },
  };
};
