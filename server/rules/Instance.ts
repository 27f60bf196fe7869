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

/**
 * Rules and callbacks that a feature defines for a fight on a map of its own. Callbacks run after the clients have been
 * notified.
 */
export interface InstancePlan extends FieldRules {
  /** Milliseconds until `timeOut` is called. */
  timeLimit?: number;
  timeOut?(instance: Instance): void;
  /** Called when no enemy of the heroes is alive any more. */
  cleared?(instance: Instance): void;
  /** Called when a hero, a monster or a robot has died. */
  died?(instance: Instance, unit: Unit, slayer: Unit): void;
  harmed?(instance: Instance, attacker: Unit, target: Unit, value: number): void;
  /** Called when a hero has collected a gathering point. */
  gathered?(instance: Instance, player: Player): void;
  /** Called when a player has left, also when its connection is lost. */
  left?(instance: Instance, player: Player): void;
  /** Whether the fight continues without players until it is closed. */
  lasts?: boolean;
}

/**
 * Options for new monsters, with the cells where they appear. By default, these are the cells of one of the map's
 * groups.
 */
interface MonsterPlace extends MonsterOptions {
  count?: number;
  cells?: readonly (readonly number[])[];
}

const HEROES = 0;

interface InstanceEntry {
  team?: number;
  cell?: readonly number[];
  /** Controls a bot in this fight, if it differs from the bot's behaviour on fields. */
  brain?: Brain;
}

/**
 * A fight on a map of its own: a stage, a boss, a dungeon or a duel.
 *
 * ```ts
 * const fight = game.maps.open(row.map, {
 *   timeLimit: 60_000,
 *   cleared: () => finish(true),
 *   timeOut: () => finish(false),
 *   died: (_, unit) => unit instanceof Hero && finish(false),
 *   left: (instance) => instance.isOver || finish(false),
 * });
 * fight.addMonsters(row.boss);
 * fight.enter(player);
 * ```
 *
 * `finish` calls `end`, gives the rewards and sends the result. The players stay until `game.maps.toField(player)`.
 */
export class Instance {
  /** Whether the fight is decided. No unit takes damage after that. */
  isOver = false;
  /** Whether no player can enter any more. */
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
      died: (unit, slayer) => this.tell(() => this.hasDied(unit, slayer)),
      gathered: (hero) => this.tell(() => plan.gathered?.(this, this.playerOf(hero))),
    };
    if (plan.timeLimit) this.after(plan.timeLimit, () => plan.timeOut?.(this));
  }

  // ---- players and monsters

  get players(): Player[] {
    return this.maps.playersOn(this.field);
  }

  /** Lets a player in after the reply to the current request. Players who have left may come back. */
  enter(player: Player, { team = HEROES, ...options }: InstanceEntry = {}): void {
    this.maps.enterInstance(player, this, { team, ...options });
  }

  /** Handles a player who has already left the map. */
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

  /** Adds the monsters of the map's own table, once or with respawns. */
  populate(respawns = false): void {
    populate(this.field, respawns);
    this.maps.flush(this.field);
  }

  /** Adds a gathering point. `template` is its row. */
  addGatheringPoint(template: number, [x, y]: readonly [number, number]): void {
    const { field } = this;
    const point = { guid: field.realm.nextId(), templateId: String(template), x, y };
    field.gatheringPoints.set(point.guid, point);
    field.tellAll(1108, { collectionDTOs: [point] });
    this.maps.flush(field);
  }

  /** Adds a copy of an absent player, which the leader's client controls. */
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

  // ---- course of the fight

  private hasDied(unit: Unit, slayer: Unit): void {
    this.plan.died?.(this, unit, slayer);
    const stands = this.field
      .find(Monster)
      .some((monster) => monster.isAlive && monster.team !== HEROES);
    if (unit instanceof Monster && !stands && !this.isOver) this.plan.cleared?.(this);
  }

  /** Protects a unit from damage for a time. Returns a function that ends the protection earlier. */
  shield(unit: Unit, buffId: number, ms: number): () => void {
    const { field } = this;
    const drop = shield(field, unit, field.realm.tables.Buff[buffId]!, ms);
    this.maps.flush(field);
    return () => {
      drop();
      this.maps.flush(field);
    };
  }

  /** Revives a dead unit. */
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

  /** Runs an action after a time, unless the fight is over by then. */
  after(ms: number, action: () => void): void {
    this.field.after(ms, () => this.tell(action));
  }

  private tell(action: () => void): void {
    this.maps.afterwards(() => {
      if (!this.isOver) action();
    });
  }

  /** Decides the fight: from now on, no unit attacks. */
  end(): void {
    this.isOver = this.field.isPeaceful = true;
  }

  close(): void {
    this.isOver = this.isClosed = true;
    this.maps.close(this);
  }
}
