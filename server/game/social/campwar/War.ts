import type { Battlefield } from '#server/fight/Battlefield';
import { Hero } from '#server/fight/Hero';
import { SHARE_AMONG_HEROES } from '#server/fight/harm';
import type { Monster } from '#server/fight/Monster';
import type { Unit } from '#server/fight/Unit';
import { Warrior } from '#server/fight/Warrior';
import type { Game } from '#server/Game';
import { keepOnline } from '#server/game/social/bots';
import { SECOND } from '#server/rules/Clock';
import { teamOfCamp } from '#server/rules/camps';
import type { Instance } from '#server/rules/Instance';
import { nearestInLevel } from '#server/rules/levels';
import type { Player } from '#server/rules/Player';
import { refuse } from '#server/rules/refuse';
import type { TribeBattleCfg } from '#tables/camp/TribeBattleCfg';
import { Currency } from '#tables/items/Currency';

/** Error code for which the client shows no message, because it repeats the request every second. */
const NOT_YET = 0;
const NEIGHBOURS = 6;
const ARRIVAL_MS = 30_000;
const NEIGHBOURS_RISE_MS = 12_000;
/** Seconds in which the boss dies if a quarter of the heroes attack it. */
const BOSS_SECONDS = 1300;
const ATTACKERS = 0.25;
const HUNDREDTHS = 100;
const POINT = 3;
const POINTS = 8;
const NEXT_POINT_MS = 10_000;
/** Minimum distance between two gathering points and around the boss, in cells. */
const MIN_DISTANCE = { columns: 3, rows: 5 } as const;

/** Progress of a camp in the war. */
interface Camp {
  score: number;
  gathered: number;
}

/** War of three camps on one map. Heroes gather, fight the boss in the middle, and attack each other. */
export class War {
  readonly instance: Instance;
  /** Scores of all players who have taken part, including those who have left. */
  readonly scores = new Map<Player, number>();
  /** Whether bots that lead a camp have called its members. */
  isCalled = false;
  readonly informed = new Set<Player>();
  private readonly camps = new Map<string, Camp>();
  private readonly boss: Monster;
  /** Damage to the boss by player. */
  private readonly wounds = new Map<Player, number>();
  private readonly revivesAt = new Map<Player, number>();
  /** Bots that are present or about to arrive. */
  private readonly called = new Set<Player>();

  constructor(
    private readonly game: Game,
    private readonly row: TribeBattleCfg,
    readonly endsAt: number,
  ) {
    for (const camp of Object.keys(game.tables.TribeType)) {
      this.camps.set(camp, { score: 0, gathered: 0 });
    }
    this.instance = game.maps.open(row.map, {
      lasts: true,
      petsStay: true,
      harmShare: SHARE_AMONG_HEROES,
      harmBonus: (hero) => this.bonusOf(this.instance.playerOf(hero).role.camp),
      harmed: (_, attacker, target, value) => {
        if (target === this.boss && attacker.driver) this.wound(attacker.driver, value);
      },
      died: (_, unit, slayer) => this.hasDied(unit, slayer),
      gathered: (_, player) => this.gathered(player),
    });
    const fighters = [...this.camps.keys()].flatMap((camp) => this.call(camp, ARRIVAL_MS));
    const force = fighters.reduce((sum, each) => sum + game.strength.of(each).atk, 0);
    const hp = Math.round(SHARE_AMONG_HEROES * ATTACKERS * BOSS_SECONDS * force);
    [this.boss] = this.instance.addMonsters(row.npc, { cells: [row.npcPoint], hp }) as [Monster];
    for (let point = 0; point < POINTS; point++) this.addPoint();
  }

  // ---- players who join and leave

  enter(player: Player): void {
    if (!this.scores.has(player)) this.scores.set(player, 0);
    const cell = this.gateOf(player);
    const brain = player.isBot ? new Warrior() : undefined;
    this.instance.enter(player, { team: teamOfCamp(player), cell, brain });
    player.after(() => this.tellScore(player));
  }

  private gateOf({ role }: Player): readonly number[] {
    const { bornPoint1, bornPoint2, bornPoint3 } = this.row;
    return [bornPoint1, bornPoint2, bornPoint3][Number(role.camp) - 1]!;
  }

  /**
   * Lets bots of a camp join the war one after the other, including those who are offline. Their levels are close to
   * the average of the players.
   */
  call(camp: string, within: number, count = NEIGHBOURS): Player[] {
    const { maps, players, clock } = this.game;
    const persons = players.online.filter(({ role }) => this.camps.has(role.camp));
    const level = persons.reduce((sum, { role }) => sum + role.level, 0) / persons.length || 0;
    const called = players.bots
      .filter((each) => each.role.camp === camp && !maps.instanceOf(each))
      .filter((each) => !this.called.has(each))
      .sort(nearestInLevel(level))
      .slice(0, count);
    called.forEach((neighbour, index) => {
      this.called.add(neighbour);
      keepOnline(this.game, neighbour, this.endsAt);
      clock.after(((index + 1) * within) / count, () => {
        if (maps.instanceOf(neighbour)) this.called.delete(neighbour);
        else if (!this.instance.isOver) this.enter(neighbour);
      });
    });
    return called;
  }

  /** Ends the war when the time is up. */
  end(): void {
    this.instance.end();
  }

  close(): void {
    const { maps } = this.game;
    for (const player of this.instance.players) maps.toField(player);
    for (const hero of this.instance.field.find(Hero)) {
      if (!hero.hasClient) maps.left(this.instance.playerOf(hero));
    }
    this.instance.close();
  }

  // ---- scores of camps and players

  private bonusOf(camp: string): number {
    const buff = this.game.tables.Buff[this.row.buffId];
    return buff ? buff.effectvalue1 * Math.min(buff.maxNumber, this.stacksOf(camp)) : 0;
  }

  private stacksOf(camp: string): number {
    return Math.floor((this.camps.get(camp)?.gathered ?? 0) / this.row.buffNumber);
  }

  private add(player: Player, score: number): void {
    this.scores.set(player, (this.scores.get(player) ?? 0) + score);
    this.camps.get(player.role.camp)!.score += score;
    this.tellScore(player);
  }

  private tellScore(player: Player): void {
    const socre = this.scores.get(player) ?? 0;
    player.push(2196, { socre, socre2: this.camps.get(player.role.camp)?.score ?? 0 });
  }

  private gathered(player: Player): void {
    this.camps.get(player.role.camp)!.gathered++;
    this.add(player, this.row.miningIntegral);
    this.instance.after(NEXT_POINT_MS, () => this.addPoint());
  }

  private wound(hero: Hero, harm: number): void {
    const player = this.instance.playerOf(hero);
    const before = this.wounds.get(player) ?? 0;
    this.wounds.set(player, before + harm);
    const part = this.boss.strength.hp / HUNDREDTHS;
    const parts = Math.floor((before + harm) / part) - Math.floor(before / part);
    if (parts > 0) this.add(player, parts * this.row.battleIntegral);
  }

  describe() {
    const camps = [...this.camps];
    return {
      scoreInfo: camps.map(([key, { score }]) => ({ key, value: score })),
      buffInfo: camps.map(([key]) => ({ key, value: this.stacksOf(key) })),
    };
  }

  /** Camps ordered by score, the highest first. */
  get ranks(): string[] {
    return [...this.camps].sort(([, one], [, other]) => other.score - one.score).map(([id]) => id);
  }

  /** Players with a score, the highest first. */
  get fighters(): Player[] {
    return [...this.scores]
      .filter(([, score]) => score > 0)
      .sort(([, one], [, other]) => other - one)
      .map(([player]) => player);
  }

  // ---- death and revival of heroes

  private hasDied(unit: Unit, { driver }: Unit): void {
    if (!(unit instanceof Hero)) return;
    const player = this.instance.playerOf(unit);
    if (driver) this.add(this.instance.playerOf(driver), this.row.pkPoint);
    if (unit.hasClient) {
      this.revivesAt.set(player, this.game.clock.now + SECOND * this.row.revivecd);
    } else this.instance.after(NEIGHBOURS_RISE_MS, () => this.rise(unit));
  }

  revive(player: Player, isPaid: boolean): void {
    const hero = this.instance.heroOf(player);
    if (!hero || hero.isAlive) refuse(NOT_YET);
    if (isPaid) this.game.goods.take(player, [[Currency.DIAMOND, this.row.cost]]);
    else if (this.game.clock.now < (this.revivesAt.get(player) ?? 0)) refuse(NOT_YET);
    this.rise(hero);
  }

  /** Revives a hero at the gate of its camp. */
  private rise(hero: Hero): void {
    const [x, y] = this.gateOf(this.instance.playerOf(hero)) as [number, number];
    hero.place.standOn({ x, y }, this.game.clock.now);
    this.instance.revive(hero);
  }

  // ---- gathering points

  private addPoint(): void {
    const cells = freeCells(this.instance.field, this.row);
    const cell = this.game.pick(cells);
    if (cell) this.instance.addGatheringPoint(POINT, cell);
  }
}

/** Returns cells for gathering points: not at the edge, and not near the boss, gates or other points. */
function freeCells(field: Battlefield, row: TribeBattleCfg): [number, number][] {
  const { map, gatheringPoints } = field;
  const { columns, rows } = MIN_DISTANCE;
  const taken = [row.npcPoint, row.bornPoint1, row.bornPoint2, row.bornPoint3].map(
    ([x = 0, y = 0]) => ({ x, y }),
  );
  // Farther up, the boss's hit-point bar would cover gathering heroes.
  const highest = Math.min(...taken.map(({ y }) => y));
  taken.push(...gatheringPoints.values());
  const isFree = (column: number, line: number) =>
    taken.every(({ x, y }) => Math.abs(x - column) > columns || Math.abs(y - line) > rows) &&
    [-1, 0, 1].every((aside) => map.getWalk(column + aside, line) > 0);
  const cells: [number, number][] = [];
  for (let line = highest; line < map.rows; line++) {
    for (let column = 0; column < map.columns; column++) {
      if (isFree(column, line)) cells.push([column, line]);
    }
  }
  return cells;
}
