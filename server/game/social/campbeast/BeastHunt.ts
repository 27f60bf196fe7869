/*
 * Sets up and keeps one shared boss fight of a camp. The constructor first picks bots, then
 * derives the boss's hit points from the damage that they and the connected members can do, then
 * builds the SharedFight and calls the bots to it. Bonus counters live here, and the fight reads
 * them through a callback whenever it asks for a hero's bonus. Prices and limits are checked by
 * the caller before inspire, which just counts.
 */
import type { Hero } from '#server/fight/Hero';
import { damagePerSecond } from '#server/fight/harm';
import type { Game } from '#server/Game';
import { SharedFight } from '#server/game/pve/boss/SharedFight';
import { keepOnline } from '#server/game/social/bots';
import { MINUTE, SECOND } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { bossAt } from '#tables/balance/curve';
import { InspireKind } from '#tables/boss/InspireCfg';
import type { FactionsBossCfg } from '#tables/camp/FactionsBossCfg';
import { membersOf } from '../camp/campMembers';

const ENDURES = 5 * MINUTE;
const NEIGHBOURS = 10;
const ARRIVAL_MS = 20_000;
/** Higher than any bot's level, to call the bots with the highest levels first. */
const STRONGEST = 1000;

/** Fight of a camp against its beast. */
export class BeastHunt {
  readonly fight: SharedFight;
  /** Number of attack bonuses that were bought for the whole camp, and by each player for itself. */
  whole = 0;
  readonly own = new Map<Player, number>();

  constructor(
    private readonly game: Game,
    readonly camp: string,
    private readonly row: FactionsBossCfg,
    overAt: number,
    won: () => void,
  ) {
    // The table may hold one number or none; a missing one counts as 0.
    const [seconds = 0, moreSeconds = 0] = row.revivecd.map(Number);
    // Has to run before measure, which adds the damage of these bots.
    const neighbours = this.wakeNeighbours(overAt);
    this.fight = new SharedFight(game, {
      map: row.map,
      boss: { id: row.bossid, hp: this.measure(neighbours) },
      cost: row.cost,
      seconds,
      moreSeconds,
      won,
      // The client gets milliseconds: 10 seconds in the table become a reviveTime of 10000.
      died: (player) => player.push(2179, { reviveTime: SECOND * seconds }),
      // A function instead of a number, so that bonuses bought during the fight are included.
      harmBonus: (hero) => this.bonusOf(hero),
    });
    // Calls as many bots as were found, which is fewer than NEIGHBOURS in a camp with few bots.
    this.fight.call(neighbours.length, STRONGEST, ARRIVAL_MS, camp);
  }

  private wakeNeighbours(until: number): Player[] {
    const { strength } = this.game;
    // The sort works on the array that filter has created, so the order of the members' list stays
    // as it was.
    const chosen = membersOf(this.game, this.camp)
      .filter(({ isBot }) => isBot)
      .sort((one, other) => strength.powerOf(other) - strength.powerOf(one))
      .slice(0, NEIGHBOURS);
    for (const neighbour of chosen) keepOnline(this.game, neighbour, until);
    return chosen;
  }

  private measure(neighbours: readonly Player[]): number {
    const { strength, tables } = this.game;
    const { level, hp } = tables.Monster[this.row.bossid]!;
    // Members without a session add nothing, so hit points depend on who is connected when the
    // fight opens and do not grow when others join later.
    const persons = membersOf(this.game, this.camp).filter(({ session }) => session);
    const harms = [...neighbours, ...persons].map((member) =>
      damagePerSecond(strength.of(member), bossAt(level)),
    );
    const perSecond = harms.reduce((sum, harm) => sum + harm, 0);
    // Enough hit points for ENDURES at full damage: 2000 damage per second give 2000 * 300000 /
    // 1000 = 600000. The table's value is the lower limit, which also covers a camp without bots
    // or connected members.
    return Math.max(hp, Math.round((perSecond * ENDURES) / 1000));
  }

  // ---- attack bonuses

  count(player: Player, kind: number): number {
    // A player who has bought nothing has no entry in the map and counts as 0.
    return kind === InspireKind.CAMP ? this.whole : (this.own.get(player) ?? 0);
  }

  inspire(player: Player, kind: number): number {
    // The whole camp shares one counter, whoever pays; the other kind is kept per buyer.
    if (kind === InspireKind.CAMP) this.whole++;
    else this.own.set(player, this.count(player, kind) + 1);
    return this.count(player, kind);
  }

  tellOfInspiration(player: Player): void {
    const personalCount = this.count(player, InspireKind.OWN);
    player.push(2181, { wholeCount: this.whole, personalCount });
  }

  private bonusOf(hero: Hero): number {
    const player = this.fight.instance.playerOf(hero);
    const { Buff, Inspire } = this.game.tables;
    // Adds effect times count for each kind. With an effect of 0.1 for both, one camp bonus and
    // two own ones give 0.1 + 0.2 = 0.3. A kind without a matching row or buff adds 0.
    return Object.values(InspireKind).reduce((sum, kind) => {
      const row = Object.values(Inspire).find((each) => each!.type === kind);
      return sum + (Buff[row?.buffId ?? 0]?.effectvalue1 ?? 0) * this.count(player, kind);
    }, 0);
  }
}
