import type { Game } from '#server/Game';
import { botName } from '#server/game/social/bots';
import { DAY } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { worldRecord } from '#server/rules/records';
import { levelOfDay } from '#tables/balance/levels';
import { createOpponent } from '../createOpponent';

const PLACES = 1000;
/** Ids of players are far larger, those of whatever else fights are smaller. */
const FIRST_STRANGER = 500_000_000;
/** How long the last stranger has played, in days, and which share of the server's time the first one. */
const LEAST_DAYS = 0.015;
const MOST_SHARE = 0.7;
/** The server's first people have come some days before the players. */
const HEAD_START = 3;

/** Who holds each place, from the first on: players by their ids, and strangers, who exist only here, by their numbers. */
const record = worldRecord('arena', (game) => ({ holders: settle(game) }));

/** Neighbours begin where they are as strong as the strangers around them. */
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

/** The last ones are no match for a hero who has just found the arena, the first ones grow with the server. */
function levelOfStranger({ clock }: Game, number: number): number {
  const longest = MOST_SHARE * (HEAD_START + (clock.now - clock.opening) / DAY);
  const share = (number - 1) / (PLACES - 1);
  return Math.max(1, levelOfDay(longest * (LEAST_DAYS / longest) ** share));
}

/** As the ladder knows somebody. */
const numberOf = ({ id }: Player): number =>
  id > FIRST_STRANGER + PLACES ? id : id - FIRST_STRANGER;

/** The ladder of the arena. */
export class Ladder {
  /** Those who have been seen today. */
  private strangers = new Map<number, Player>();
  private day = 0;

  constructor(private readonly game: Game) {}

  private get holders(): number[] {
    return record(this.game).holders;
  }

  /** From 1 on; 0 without a place. */
  placeOf(player: Player): number {
    return this.holders.indexOf(numberOf(player)) + 1;
  }

  holderOf(place: number): Player {
    const id = this.holders[place - 1]!;
    // The roles of a player who is gone leave their places to strangers.
    return this.game.players.get(id) ?? this.strangerOf(id > PLACES ? place : id);
  }

  /** Who has beaten somebody above takes its place, and leaves it the own one. */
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
   * Five whom somebody may challenge, the nearest last: from 60 to 95 % of its place. At the top some stand below it.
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
    // Past the names of the neighbours.
    name: botName(number + 100, gender),
    gender,
    level: levelOfStranger(game, number),
    choice: number,
  });
}
