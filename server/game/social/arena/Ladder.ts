import type { Game } from '#server/Game';
import { botName } from '#server/game/social/bots';
import { DAY } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { worldRecord } from '#server/rules/records';
import { levelOfDay } from '#tables/balance/levels';
import { createOpponent } from '../createOpponent';

const PLACES = 1000;
/** Ids of generated opponents start here. Ids of players are far larger, those of other units smaller. */
const FIRST_STRANGER = 500_000_000;
/**
 * Levels of generated opponents, as days of play: `LEAST_DAYS` for the weakest one. For the strongest one, `MOST_SHARE`
 * of the days that bots have played.
 */
const LEAST_DAYS = 0.015;
const MOST_SHARE = 0.18;
/** Days that the bots have played before the server opened. */
const HEAD_START = 3;
/** Factor for the numbers of generated opponents, from which their outfits follow */
const SPREAD = 37;

/**
 * Holder of each place, beginning with the first: ids of players, or numbers of generated opponents, who only exist in
 * this ranking.
 */
const record = worldRecord('arena', (game) => ({ holders: settle(game) }));

/** Places each bot among generated opponents of the same strength. */
function settle(game: Game): number[] {
  const strangers = Array.from({ length: PLACES }, (_, index) => index + 1);
  const known = game.players.bots;
  const levelOf = (id: number) => game.players.get(id)?.role.level ?? levelOfStranger(game, id);
  return [...known.map(({ id }) => id), ...strangers]
    .map((id) => ({ id, level: levelOf(id) }))
    .sort((one, other) => other.level - one.level)
    .slice(0, PLACES)
    .map(({ id }) => id);
}

/**
 * Returns the level of a generated opponent. The last ones are weak enough for a new hero, the first ones become
 * stronger with the age of the server.
 */
function levelOfStranger({ clock }: Game, number: number): number {
  const longest = MOST_SHARE * (HEAD_START + (clock.now - clock.opening) / DAY);
  const share = (number - 1) / (PLACES - 1);
  return Math.max(1, levelOfDay(longest * (LEAST_DAYS / longest) ** share));
}

/** Returns the id of a player, or the number of a generated opponent. */
const numberOf = ({ id }: Player): number =>
  id > FIRST_STRANGER + PLACES ? id : id - FIRST_STRANGER;

/** The ranking of the arena. */
export class Ladder {
  /** Generated opponents created today, by number. */
  private strangers = new Map<number, Player>();
  private day = 0;

  constructor(private readonly game: Game) {}

  private get holders(): number[] {
    return record(this.game).holders;
  }

  /** Returns the player's place, counted from 1, or 0 without one. */
  placeOf(player: Player): number {
    return this.holders.indexOf(numberOf(player)) + 1;
  }

  holderOf(place: number): Player {
    const id = this.holders[place - 1]!;
    // Places of deleted roles go to generated opponents.
    return this.game.players.get(id) ?? this.strangerOf(id > PLACES ? place : id);
  }

  /** Swaps the places of the winner and the loser if the loser has the better place. */
  rise(winner: Player, loser: Player): void {
    const [own, place] = [this.placeOf(winner), this.placeOf(loser)];
    if (place > 0 && (own === 0 || own > place)) this.swap(winner, loser);
  }

  swap(one: Player, other: Player): void {
    const [first, second] = [this.placeOf(one), this.placeOf(other)];
    if (second > 0) this.holders[second - 1] = numberOf(one);
    if (first > 0) this.holders[first - 1] = numberOf(other);
  }

  /**
   * Returns five opponents that a player can challenge, the best one first. Their places are 60 to 95 % of the player's
   * own place. Near the top, some of them are below the player.
   */
  rivalsOf(player: Player): Player[] {
    const own = this.placeOf(player) || PLACES + 1;
    const places = new Set<number>();
    for (let band = 0; band < 5; band++) {
      const share = 0.6 + 0.07 * (band + this.game.random());
      places.add(Math.max(1, Math.floor(own * share)));
    }
    places.delete(own);
    for (let place = own > 5 ? own - 1 : 1; places.size < 5; place += own > 5 ? -1 : 1) {
      if (place !== own) places.add(place);
    }
    return [...places].sort((one, other) => one - other).map((place) => this.holderOf(place));
  }

  private strangerOf(number: number): Player {
    const { game } = this;
    if (this.day !== game.clock.day) this.strangers.clear();
    this.day = game.clock.day;
    let stranger = this.strangers.get(number);
    if (!stranger) {
      stranger = strangerOf(game, number);
      this.strangers.set(number, stranger);
    }
    return stranger;
  }
}

function strangerOf(game: Game, number: number): Player {
  const gender = number % 2;
  return createOpponent(game, {
    id: FIRST_STRANGER + number,
    // Skips the names that the bots have.
    name: botName(number + 100, gender),
    gender,
    level: levelOfStranger(game, number),
    // Opponents in neighbouring places shall not look the same.
    choice: SPREAD * number,
  });
}
