import type { Game } from '#server/Game';
import { drawFrom } from '#server/rules/drawFrom';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { refuse } from '#server/rules/refuse';
import { openingWeek } from '#tables/balance/eventGifts';
import { levelOfDay } from '#tables/balance/levels';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest, Gift } from '#tables/items/gifts';
import type { Run } from '../calendar';
import { suppliesOf } from '../supplies';
import { sumOf } from '../TimedEvent';

const YUAN_PER_SPIN = 6;
const NO_SPIN = 2611;
const toppedUp = sumOf('toppedUp');

const spins = roleRecord('wheel', () => ({
  /** First day of the event's run in which the numbers of spins below were counted. */
  run: 0,
  used: 0,
  /** Spins added by developer commands. */
  given: 0,
}));

/**
 * Lucky wheel with ten fields. Each has a different prize, because clients find the field by its prize. Later fields
 * are rarer.
 */
export class Wheel {
  constructor(
    private readonly game: Game,
    /** Returns the number of event rewards that a player has claimed in a run. Each gives a spin. */
    private readonly countClaimed: (player: Player, run: Run) => number,
  ) {}

  private record(player: Player, { first }: Run) {
    const record = spins(player);
    if (record.run !== first) Object.assign(record, { run: first, used: 0, given: 0 });
    return record;
  }

  paid(player: Player, run: Run): number {
    return toppedUp(this.game.actionCounter, player, run);
  }

  spinsLeft(player: Player, run: Run): number {
    const { used, given } = this.record(player, run);
    const bought = Math.floor(this.paid(player, run) / YUAN_PER_SPIN);
    return Math.max(0, this.countClaimed(player, run) + bought + given - used);
  }

  addSpins(player: Player, run: Run, count: number): void {
    this.record(player, run).given += count;
  }

  prizes({ first }: Run): readonly ItemCount[] {
    const level = levelOfDay(first);
    const some = (place: number, days: number) =>
      suppliesOf(openingWeek[(first + place) % openingWeek.length]!, level, days);
    return [
      [Chest.BRONZE, 5],
      [Currency.COIN, 50_000],
      [Chest.SILVER, 3],
      some(0, 0.05),
      [Gift.SCROLL, 3],
      some(1, 0.08),
      [Chest.GOLD, 2],
      some(2, 0.12),
      [Chest.GOLD, 10],
      some(3, 0.5),
    ];
  }

  /** Draws a prize, or refuses if no spin is left. */
  spin(player: Player, run: Run): ItemCount {
    if (this.spinsLeft(player, run) <= 0) refuse(NO_SPIN);
    const prize = this.draw(run);
    this.record(player, run).used++;
    this.game.goods.give(player, [prize], { waitsForShow: true });
    return prize;
  }

  /** Draws the prizes of all spins that are left at the end of a run. */
  drawRest(player: Player, run: Run): ItemCount[] {
    const length = this.spinsLeft(player, run);
    return Array.from({ length }, () => this.draw(run));
  }

  private draw(run: Run): ItemCount {
    const prizes = this.prizes(run);
    const pool = prizes.map((goods, index) => ({ goods, weight: prizes.length - index }));
    return drawFrom(pool, this.game.random()).goods;
  }

  describe(player: Player, run: Run) {
    return {
      availableCount: this.spinsLeft(player, run),
      rechargeMoney: this.paid(player, run),
    };
  }

  readonly price = YUAN_PER_SPIN;
}
