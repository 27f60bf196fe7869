import type { Battlefield, FieldRules } from '#server/fight/Battlefield';
import type { Brain } from '#server/fight/Brain';
import { Fighter } from '#server/fight/Fighter';
import { Hero } from '#server/fight/Hero';
import { Monster, type MonsterOptions } from '#server/fight/Monster';
import { shield } from '#server/fight/shield';
import { populate } from '#server/fight/spawning';
import type { Unit } from '#server/fight/Unit';
import type { MapLineCfg } from '#tables/map/MapLineCfg';
import type { Attributes } from './HeroStrength';
import type { Maps } from './Maps';
import type { Player } from './Player';

/** What a feature says of a fight on a map of its own. All of it is told when the clients know what has happened. */
export interface InstancePlan extends FieldRules {
  /** When the time is up. */
  timeLimit?: number;
  timeOut?(instance: Instance): void;
  /** No enemy of the heroes is left. */
  cleared?(instance: Instance): void;
  /** A hero, a monster or a robot has fallen. */
  fallen?(instance: Instance, unit: Unit, slayer: Unit): void;
  harmed?(instance: Instance, attacker: Unit, target: Unit, value: number): void;
  /** A hero has gathered what lay there. */
  gathered?(instance: Instance, player: Player): void;
  /** A player has gone, by itself or with its connection. */
  left?(instance: Instance, player: Player): void;
  /** It goes on while nobody is there, until it is closed. */
  lasts?: boolean;
}

/** Monsters are put on the cells of one of the map's groups unless others are given. */
interface MonsterPlace extends MonsterOptions {
  count?: number;
  cells?: readonly (readonly number[])[];
}

const HEROES = 0;

interface InstanceEntry {
  team?: number;
  cell?: readonly number[];
  /** How a neighbour fights there, if not as on the fields. */
  brain?: Brain;
}

/**
 * A fight apart from the fields: a stage, a boss, a dungeon, a duel.
 *
 * ```ts
 * const fight = game.maps.open(row.map, {
 *   timeLimit: 60_000,
 *   cleared: () => finish(true),
 *   timeOut: () => finish(false),
 *   fallen: (_, unit) => unit instanceof Hero && finish(false),
 *   left: (instance) => instance.isOver || finish(false),
 * });
 * fight.addMonsters(row.boss);
 * fight.enter(player);
 * ```
 *
 * `finish` calls `end`, gives the rewards and tells the result. The players stay until `game.maps.toField(player)`.
 */
export class Instance {
  /** The fight is decided. Nobody is hurt any more. */
  isOver = false;
  /** Nobody can enter any more. */
  isClosed = false;

  constructor(
    private readonly maps: Maps,
    readonly field: Battlefield,
    readonly line: MapLineCfg,
    private readonly plan: InstancePlan,
  ) {
    field.listener = {
      harmed: (attacker, target, value) =>
        this.tell(() => plan.harmed?.(this, attacker, target, value)),
      fallen: (unit, slayer) => this.tell(() => this.hasFallen(unit, slayer)),
      gathered: (hero) => this.tell(() => plan.gathered?.(this, this.playerOf(hero))),
    };
    if (plan.timeLimit) this.after(plan.timeLimit, () => plan.timeOut?.(this));
  }

  // ---- who is there

  get players(): Player[] {
    return this.maps.playersOn(this.field);
  }

  /** Lets somebody in, after the reply to the present request. Who has been here before may come back. */
  enter(player: Player, { team = HEROES, ...options }: InstanceEntry = {}): void {
    this.maps.enterInstance(player, this, { team, ...options });
  }

  /** The player is gone already. */
  hasLeft(player: Player): void {
    if (!this.isOver) this.plan.left?.(this, player);
    if (!this.plan.lasts && this.players.length === 0) this.close();
  }

  addMonsters(template: number, { count, cells, group = 1, ...options }: MonsterPlace = {}) {
    const { realm, map } = this.field;
    const row = realm.tables.Monster[template]!;
    const places = cells ?? map.monsterList[group] ?? [map.birthPoint!];
    const monsters = Array.from({ length: count ?? 1 }, (_, index) => {
      const [x, y] = places[index % places.length] as [number, number];
      return new Monster(realm.nextId(), row, { x, y }, { group, ...options });
    });
    this.field.addMonsters(monsters);
    this.maps.flush(this.field);
    return monsters;
  }

  /** Those that the map's own table names, once or again and again. */
  populate(comeAgain = false): void {
    populate(this.field, comeAgain);
    this.maps.flush(this.field);
  }

  /** Something to gather, by its row. */
  addGatheringPoint(template: number, [x, y]: readonly [number, number]): void {
    const { field } = this;
    const point = { guid: field.realm.nextId(), templateId: String(template), x, y };
    field.gatheringPoints.set(point.guid, point);
    field.tellAll(1108, { collectionDTOs: [point] });
    this.maps.flush(field);
  }

  /** The image of a player who is not there, moved by the leader's client. */
  addFighter(
    { stored }: Player,
    {
      team = HEROES,
      cell = this.field.map.birthPoint!,
      attributes,
    }: { team?: number; cell?: readonly number[]; attributes?: Attributes } = {},
  ): Fighter | undefined {
    const { leader: driver, realm } = this.field;
    if (!driver) return undefined;
    const fighter = new Fighter(realm, stored, { team, driver, attributes });
    const [x, y] = cell as [number, number];
    this.field.addFighter(fighter, { x, y });
    this.maps.flush(this.field);
    return fighter;
  }

  remove(unit: Monster | Fighter): void {
    this.field.remove(unit);
    this.maps.flush(this.field);
  }

  // ---- the fight

  private hasFallen(unit: Unit, slayer: Unit): void {
    this.plan.fallen?.(this, unit, slayer);
    const stands = this.field
      .find(Monster)
      .some((monster) => monster.isAlive && monster.team !== HEROES);
    if (unit instanceof Monster && !stands && !this.isOver) this.plan.cleared?.(this);
  }

  /** Nothing hurts the unit for a while. Returns what breaks the shield earlier. */
  shield(unit: Unit, buffId: number, ms: number): () => void {
    const { field } = this;
    const drop = shield(field, unit, field.realm.tables.Buff[buffId]!, ms);
    this.maps.flush(field);
    return () => {
      drop();
      this.maps.flush(field);
    };
  }

  /** Puts somebody who has fallen on its feet again. */
  revive(unit: Unit): void {
    if (unit instanceof Hero) unit.revive(this.field);
    else this.field.heal(unit);
    this.maps.flush(this.field);
  }

  heal(unit: Unit, hp: number): void {
    this.field.heal(unit, Math.round(hp));
    this.maps.flush(this.field);
  }

  heroOf(player: Player): Hero | undefined {
    const hero = this.maps.heroOf(player);
    return hero && this.field.units.has(hero.id) ? hero : undefined;
  }

  playerOf(hero: Hero): Player {
    return this.maps.playerOf(hero);
  }

  /** While the fight is on. */
  after(ms: number, action: () => void): void {
    this.field.after(ms, () => this.tell(action));
  }

  private tell(action: () => void): void {
    this.maps.afterwards(() => {
      if (!this.isOver) action();
    });
  }

  /** The result is known: what still stands does nothing any more. */
  end(): void {
    this.isOver = this.field.isPeaceful = true;
  }

  close(): void {
    this.isOver = this.isClosed = true;
    this.maps.close(this);
  }
}
