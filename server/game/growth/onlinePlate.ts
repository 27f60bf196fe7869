/*
 * Counts the minutes that each online player spends in the game and shows a plate for an hour once
 * they reach 30. One timer adds a minute, another looks each second for plates that have run out.
 * An end time of 0 means no plate.
 */
import type { Game, ServerFeature } from '#server/Game';
import { HOUR, MINUTE, readSpan } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';

const SECOND = 1000;
const MINUTES_TO_PLATE = 30;
const PLATE_LASTS = HOUR;

const presence = roleRecord('onlinePlate', () => ({
  /** Today. */
  minutes: 0,
  plateEnd: 0,
}));

/** Whoever has been online for long enough wears a plate over the head for a while, once a day. */
export const onlinePlate = ({ clock, players }: Game): ServerFeature => {
  function stayOnline(player: Player, minutes: number): void {
    const record = presence(player);
    const before = record.minutes;
    record.minutes += minutes;
    // Holds only for the step that crosses the limit: 29 to 30 shows the plate, 30 to 31 doesn't
    // show it again.
    if (before < MINUTES_TO_PLATE && record.minutes >= MINUTES_TO_PLATE) {
      showPlate(player, clock.now + PLATE_LASTS);
    }
  }

  function showPlate(player: Player, end: number): void {
    presence(player).plateEnd = end;
    player.push(2247, { time: end });
  }

  clock.every(MINUTE, () => {
    for (const player of players.online) stayOnline(player, 1);
  });

  clock.every(SECOND, () => {
    for (const player of players.online) {
      const { plateEnd } = presence(player);
      // Ending a plate sets its end to 0, so the client is told once and not every second.
      if (plateEnd > 0 && plateEnd <= clock.now) showPlate(player, 0);
    }
  });

  return {
    answers: {
      2247: (player) => ({ time: presence(player).plateEnd }),
    },

    newDay(player) {
      // The end time is left alone, so a plate shown before the change of day lasts its full hour.
      presence(player).minutes = 0;
    },

    commands: {
      /** "@ online 30m" */
      online(player, span = '') {
        stayOnline(player, readSpan(span) / MINUTE);
      },
    },
  };
};
