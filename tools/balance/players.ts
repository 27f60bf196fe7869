import { MINUTES_A_DAY, MINUTES_A_NIGHT } from '#tables/balance/levels';

/** How much of a day somebody plays, and whether it pays. */
export interface Player {
  minutesOn(day: number): number;
  /** Which part of them the hero fights on the fields; the rest goes to duels, wars, towers and screens. */
  onFields: number;
  /** What the hours away bring, in minutes of watching. */
  minutesAway: number;
  /** The first card that costs money. */
  hasCard: boolean;
}

/** The one for whom the law of growth is made. */
export const activePlayer: Player = {
  minutesOn: () => MINUTES_A_DAY,
  onFields: 1,
  minutesAway: MINUTES_A_NIGHT,
  hasCard: false,
};

/** Comes as the tireless player of `npm run play` does: for an hour at first, then four times a day for some minutes. */
export const casualPlayer: Player = {
  minutesOn: (day) => (day === 1 ? 60 : 22),
  onFields: 0.35,
  minutesAway: 150,
  hasCard: false,
};
