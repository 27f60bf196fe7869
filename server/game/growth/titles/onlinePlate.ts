import type { Game, ServerFeature } from '#server/Game';
import { HOUR, MINUTE, SECOND } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';

const TIME_TO_PLATE = 30 * MINUTE;
const PLATE_LASTS = HOUR;

const presence = roleRecord('onlinePlate', () => ({
  /** Time online today until the last update, in milliseconds. */
  online: 0,
  counted: 0,
  plateEnd: 0,
}));

/** Returns how long the player has been online today, in milliseconds. */
export function onlineToday(game: Game, player: Player): number {
  count(game, player);
  return presence(player).online;
}

/** Adds time online for a developer command. */
export function stayOnline(game: Game, player: Player, ms: number): void {
  const record = presence(player);
  const before = record.online;
  record.online += ms;
  if (before < TIME_TO_PLATE && record.online >= TIME_TO_PLATE) {
    showPlate(player, game.clock.now + PLATE_LASTS);
  }
}

/** Adds the time since the last update. Jumps of the clock by developer commands don't count. */
function count(game: Game, player: Player): void {
  if (!player.session) return;
  const record = presence(player);
  const { now } = game.clock;
  const passed = now - record.counted;
  record.counted = now;
  if (passed <= MINUTE) stayOnline(game, player, passed);
}

function showPlate(player: Player, end: number): void {
  presence(player).plateEnd = end;
  player.push(2247, { time: end });
}

/** Special nameplate for players who have been online for long enough, once a day. */
export const onlinePlate = (game: Game): ServerFeature => {
  const { clock, players } = game;

  clock.every(SECOND, () => {
    for (const player of players.online) {
      count(game, player);
      const { plateEnd } = presence(player);
      if (plateEnd > 0 && plateEnd <= clock.now) showPlate(player, 0);
    }
  });

  return {
    answers: {
      2247: (player) => ({ time: presence(player).plateEnd }),
    },

    entered(player) {
      presence(player).counted = clock.now;
    },

    left: (player) => count(game, player),

    newDay(player) {
      Object.assign(presence(player), { online: 0, counted: clock.now });
    },
  };
};
