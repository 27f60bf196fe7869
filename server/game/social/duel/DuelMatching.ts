import type { Game, Matching } from '#server/Game';
import { describeMember } from '#server/game/pve/challenge/Party';
import { MINUTE } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { keepOnline } from '../bots';

const Refusal = { NO_OPPONENT: 3703, NOT_THE_FIRST: 3704 } as const;
/** Time after which a player without an opponent meets a bot, in milliseconds. */
const SEARCH_MS = { least: 3000, more: 5000 };
const RETRY_MS = 1000;
/** Number of bots with the closest strength from which an opponent is drawn. */
const NEAREST = 3;
/** Time for which a matched bot stays online: long enough for the duel. */
const DUEL_MS = 3 * MINUTE;
/** Time for which clients show the two opponents. Then the first one's client requests the fight. */
const MEETING_MS = 10_000;

export interface Pair {
  readonly first: Player;
  readonly second: Player;
}

interface Plan {
  dungeon: { mapType: number; fubenId: number };
  requireEntry(player: Player): void;
}

/** Finds opponents: other players who search at the same time, or else a bot of similar strength. */
export class DuelMatching implements Matching {
  /** Searching players, with functions that end their search. */
  private readonly waiting = new Map<Player, () => void>();
  private readonly pairs = new Map<Pair, () => void>();
  /** The last opponent of each player, who does not come twice in a row. */
  private readonly lastRivals = new WeakMap<Player, Player>();
  private lastId = 0;

  constructor(
    private readonly game: Game,
    private readonly plan: Plan,
  ) {}

  search(player: Player): void {
    this.plan.requireEntry(player);
    if (this.waiting.has(player) || this.pairOf(player)) return;
    player.after(() => {
      const other = [...this.waiting.keys()].find((each) => this.game.maps.isOnField(each));
      if (other) this.join(other, player);
      else this.wait(player, SEARCH_MS.least + SEARCH_MS.more * this.game.random());
    });
  }

  stop(player: Player): void {
    this.forget(player);
    const pair = this.pairOf(player);
    if (pair) this.part(pair);
  }

  /** Ends all searches when the time for duels is over. */
  stopAll(): void {
    for (const player of [...this.waiting.keys()]) {
      this.forget(player);
      tellOfEnd(player);
    }
  }

  /** Returns the player's pair, whose fight is about to start. Refuses if the player is not the first of the two. */
  take(player: Player): Pair {
    const pair = this.pairOf(player) ?? refuse(Refusal.NO_OPPONENT);
    if (pair.first !== player) refuse(Refusal.NOT_THE_FIRST);
    const isFree = [pair.first, pair.second].every(
      (each) => each.isBot || this.game.maps.isOnField(each),
    );
    if (!isFree) {
      player.after(() => this.part(pair));
      this.game.maps.requireField(pair.first);
      refuse(Refusal.NO_OPPONENT);
    }
    this.release(pair);
    return pair;
  }

  private wait(player: Player, ms: number): void {
    const meet = () => {
      // The player may be fighting elsewhere at the moment. In this case, the search is repeated.
      const rival = this.game.maps.isOnField(player) && this.neighbourFor(player);
      if (rival) this.join(player, rival);
      else this.wait(player, RETRY_MS);
    };
    this.waiting.set(player, this.game.clock.after(ms, meet));
  }

  private forget(player: Player): void {
    this.waiting.get(player)?.();
    this.waiting.delete(player);
  }

  /** Returns a bot of similar strength, which comes online for the duel, or undefined while all bots are fighting. */
  private neighbourFor(player: Player): Player | undefined {
    const { clock, maps, players, strength } = this.game;
    const last = this.lastRivals.get(player);
    const free = players.bots.filter(
      (each) => each !== last && !maps.instanceOf(each) && !this.pairOf(each),
    );
    const rival = this.game.pick(free.sort(strength.nearestTo(player)).slice(0, NEAREST));
    if (!rival) return undefined;
    this.lastRivals.set(player, rival);
    keepOnline(this.game, rival, clock.now + DUEL_MS);
    return rival;
  }

  // ---- pairs of opponents

  private pairOf(player: Player): Pair | undefined {
    return [...this.pairs.keys()].find((pair) => pair.first === player || pair.second === player);
  }

  private join(first: Player, second: Player): void {
    const pair = { first, second };
    for (const player of [first, second]) this.forget(player);
    this.pairs.set(
      pair,
      this.game.clock.after(MEETING_MS, () => this.part(pair)),
    );
    const playList = [first, second].map((player) => describeMember(this.game, player));
    const team = { id: ++this.lastId, state: 0, playList, ...this.plan.dungeon };
    for (const player of [first, second]) player.push(1972, team);
  }

  private release(pair: Pair): void {
    this.pairs.get(pair)?.();
    this.pairs.delete(pair);
  }

  private part(pair: Pair): void {
    this.release(pair);
    for (const player of [pair.first, pair.second]) tellOfEnd(player);
  }
}

function tellOfEnd(player: Player): void {
  player.push(1975, ok);
  player.push(1976, ok);
}
