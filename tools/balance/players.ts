import { MINUTES_A_DAY, MINUTES_A_NIGHT } from '#tables/balance/levels';

/** Daily time and privileges of a player. */
export interface Player {
  minutesOn(day: number): number;
  /** Share of the time in which the hero fights on the fields. The rest belongs to duels, wars, towers and screens. */
  onFields: number;
  /** Income of a night offline, expressed as the minutes of play in which a player would earn as much */
  minutesAway: number;
  /** Whether the player has bought the cheapest privilege card, which makes the hero stronger. */
  hasCard: boolean;
}

/** The player for whom the growth is balanced. */
export const activePlayer: Player = {
  minutesOn: () => MINUTES_A_DAY,
  onFields: 1,
  minutesAway: MINUTES_A_NIGHT,
  hasCard: false,
};

/** A player with the habits of `npm run play`: an hour on the first day, then four short visits a day. */
export const casualPlayer: Player = {
  minutesOn: (day) => (day === 1 ? 60 : 22),
  onFields: 0.35,
  minutesAway: 150,
  hasCard: false,
};
