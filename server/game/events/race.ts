import { clamp } from '#framework/values/numbers';
import type { Game } from '#server/Game';
import { type Clock, HOUR } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import type { ItemCount } from '#tables/columns';
import type { Run } from './calendar';
import type { Measure } from './TimedEvent';

export interface Race {
  measure: Measure;
  /** Score that a hero reaches in an hour of play. */
  anHour: number;
  /** Lowest score that gets a place in the race. By default, the score of an hour of play. */
  minimum?: number;
  /** Rewards by place. `to` is the last place that gets the same reward. */
  places: readonly { to: number; reward: readonly ItemCount[] }[];
}

export interface Standing {
  player: Player;
  value: number;
}

/** Number of bots in a race. */
const RIVALS = 20;
/** Bots play from 10:00 to midnight. */
const BEGINS = 10 * HOUR;
const PLAYS = 14 * HOUR;
/** Days of play that bots are ahead when a race begins, so that ten of them have a place at once. It shrinks over the first day. */
const HEAD_START = 0.35;
/**
 * Step from one chosen bot to the next in the list of all bots. It shares no divisor with their number, so that none is
 * chosen twice.
 */
const STRIDE = 7;

/** Returns the share of a day's play that bots have finished by now, from 0 to 1. */
export const shareOfDay = (clock: Clock, day: number): number =>
  clamp((clock.now - clock.startOf(day) - BEGINS) / PLAYS, 0, 1);

/** Returns the number of days that bots have played in a run so far, including a part of today. */
export function daysPlayed(clock: Clock, { first, last }: Run): number {
  let days = 0;
  for (let day = first; day <= last; day++) days += shareOfDay(clock, day);
  return days;
}

/**
 * Returns all players and bots with the minimum score, the best first. There may be more of them than places with a
 * reward.
 */
export const standingsOf = (
  game: Game,
  race: Race,
  run: Run,
  scoreOf: (player: Player) => number,
): Standing[] =>
  competitorsIn(game, race, run, scoreOf)
    .filter(({ value }) => value >= (race.minimum ?? race.anHour))
    .sort((one, other) => other.value - one.value);

/** Returns all players, and the bots that take part, including those whose score is too low for a place. */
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

/**
 * Returns the bots in a race with their scores. The best one plays about five hours a day, the last one a single hour.
 * The scores are calculated from the time since the start of the run, so nothing is stored.
 */
function rivalsOf({ players, clock }: Game, anHour: number, run: Run): Standing[] {
  if (clock.day < run.first) return [];
  const { bots } = players;
  const days = daysPlayed(clock, run) + HEAD_START * (1 - shareOfDay(clock, run.first));
  return bots.slice(0, RIVALS).map((_, index) => {
    // The kind of the race also decides who leads, or the same bots would win all races of a day.
    const player = bots[(run.first + Math.round(anHour) + STRIDE * index) % bots.length]!;
    // The distances between the scores differ, as those of real players do.
    const delay = 0.5 * Math.abs(Math.sin(player.id + run.first));
    const hours = 5 - (index + 1 + delay) / 5;
    return { player, value: Math.round(hours * days * anHour) };
  });
}

/** Returns the reward of a place, counted from 1. Place 0 and places beyond the last reward get nothing. */
export const rewardOfPlace = ({ places }: Race, place: number): readonly ItemCount[] =>
  (place > 0 && places.find(({ to }) => place <= to)?.reward) || [];
