import { clamp } from '#framework/values/numbers';
import type { Game } from '#server/Game';
import { type Clock, HOUR } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import type { ItemCount } from '#tables/columns';
import type { Run } from './calendar';
import type { Measure } from './TimedEvent';

export interface Race {
  measure: Measure;
  /** What a hero brings together in an hour of play. Whoever has less gets no place. */
  anHour: number;
  /** Each with the last of those that get the same. */
  places: readonly { to: number; reward: readonly ItemCount[] }[];
}

export interface Standing {
  player: Player;
  value: number;
}

const RIVALS = 20;
/** Neighbours play from then to midnight. */
const BEGINS = 10 * HOUR;
const PLAYS = 14 * HOUR;
/** Has no divisor in common with the number of neighbours, so that no two rivals are the same. */
const STRIDE = 7;

/** Which share of a day's play the neighbours have behind them. */
export const shareOfDay = (clock: Clock, day: number): number =>
  clamp((clock.now - clock.startOf(day) - BEGINS) / PLAYS, 0, 1);

/** How many days of play the neighbours have behind them in a run. */
export function daysPlayed(clock: Clock, { first, last }: Run): number {
  let days = 0;
  for (let day = first; day <= last; day++) days += shareOfDay(clock, day);
  return days;
}

/**
 * Everybody with a place, the first one first. Twenty neighbours take part, of whom the best one plays nearly five hours a
 * day and the last one a single hour. All that they do follows from the run, so nothing of it is kept.
 */
export const standingsOf = (
  game: Game,
  race: Race,
  run: Run,
  scoreOf: (player: Player) => number,
): Standing[] =>
  competitorsIn(game, race, run, scoreOf)
    .filter(({ value }) => value >= race.anHour)
    .sort((one, other) => other.value - one.value)
    .slice(0, race.places.at(-1)!.to);

/** Persons and neighbours, also those who have too little for a place. */
export function competitorsIn(
  game: Game,
  { anHour }: Race,
  run: Run,
  scoreOf: (player: Player) => number,
): Standing[] {
  return [
    ...game.players.persons.map((player) => ({ player, value: scoreOf(player) })),
    ...rivalsOf(game, anHour, run),
  ];
}

function rivalsOf(game: Game, anHour: number, run: Run): Standing[] {
  const { bots } = game.players;
  const days = daysPlayed(game.clock, run);
  return bots.slice(0, RIVALS).map((_, index) => {
    const player = bots[(run.first + STRIDE * index) % bots.length]!;
    const hours = 5 - (index + 1) / 5;
    return { player, value: Math.round(hours * days * anHour) };
  });
}

export const rewardOfPlace = ({ places }: Race, place: number): readonly ItemCount[] =>
  places.find(({ to }) => place <= to)?.reward ?? [];
