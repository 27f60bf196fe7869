import type { Point } from '#engine/geometry';
import type { CollectionDTO, Replies } from '#framework/net/messages.generated';
import type { Reply } from '#server/sockets/Session';
import { gridHeight, map2Grid } from '#world/map/cells';
import type { MapInfo } from '#world/map/MapInfo';
import { casting } from './casting';
import { Fighter } from './Fighter';
import { gathering } from './gathering';
import { Hero } from './Hero';
import { looting } from './loot';
import { Monster } from './Monster';
import type { Handlers, Message } from './messages';
import { moving } from './moving';
import { Pet } from './Pet';
import { cure } from './poison';
import type { Realm } from './Realm';
import { Unit } from './Unit';

const handlers: Handlers = { ...moving, ...casting, ...looting, ...gathering };

/** Ids of the messages that a battlefield handles. */
export const fightCommands = Object.keys(handlers).map(Number);

/** Rules of a map that differ from those of an ordinary field. */
export interface FieldRules {
  /** Whether dead heroes revive where they are, after a time or when their player wants it. */
  fallenRise?: boolean;
  /**
   * Whether this is a party's dungeon. All its clients receive each attack of a monster; on other maps only the
   * attacked player's client does.
   */
  isParty?: boolean;
  /** Whether heroes come without their pets. */
  petsStay?: boolean;
  /**
   * Factor of all damage. It is below 1 where heroes fight each other, because they have fewer hit points than
   * monsters.
   */
  harmShare?: number;
  /** Returns by how much a hero and its pet deal more damage on this map: 0.2 means 20 % more. */
  harmBonus?(hero: Hero): number;
}

/** Callbacks of a fight. They are called at once, before the clients are notified. */
export interface FieldListener {
  harmed?(attacker: Unit, target: Unit, value: number): void;
  /** Called when a hero, a monster or a robot has died. */
  died?(unit: Unit, slayer: Unit): void;
  /** Called when a hero has collected a gathering point. */
  gathered?(hero: Hero): void;
}

interface Delayed {
  time: number;
  action(): void;
}

/** Positions that are reused for every calculation of a distance. New objects each time would slow down the server. */
const here: Point = { x: 0, y: 0 };
const there: Point = { x: 0, y: 0 };

/**
 * A map with its units, and their fights. It receives the messages of clients and returns those for clients. Time and
 * random numbers come from the realm.
 */
export class Battlefield {
  listener: FieldListener = {};
  /** Whether the fight is decided. No unit takes damage after that. */
  isPeaceful = false;
  readonly units = new Map<number, Unit>();
  readonly gatheringPoints = new Map<number, CollectionDTO>();
  /** Actions scheduled for later, the next one first. */
  private readonly delayed: Delayed[] = [];
  private messages: Message[] = [];

  constructor(
    readonly realm: Realm,
    readonly mapId: number,
    readonly map: MapInfo,
    readonly rules: Readonly<FieldRules> = { fallenRise: true },
  ) {}

  get now(): number {
    return this.realm.now();
  }

  // ---- messages from and to clients

  /** Handles a message of a hero's client. Returns the messages for all clients. */
  receive(hero: Hero, cmd: number, request: object): Message[] {
    handlers[cmd as keyof Handlers]?.(this, hero, request as never);
    return this.takeMessages();
  }

  /** Updates all units. Has to be called regularly. Returns the messages for all clients. */
  advance(): Message[] {
    const { now, delayed } = this;
    while (delayed[0] && delayed[0].time <= now) delayed.shift()!.action();
    if (!this.isPeaceful) for (const unit of this.units.values()) unit.act(this);
    return this.takeMessages();
  }

  after(ms: number, action: () => void): void {
    const time = this.now + ms;
    const place = 1 + this.delayed.findLastIndex((other) => other.time <= time);
    this.delayed.splice(place, 0, { time, action });
  }

  tell<C extends keyof Replies>(hero: Hero, cmd: C, record: Reply<C>): void {
    this.messages.push({ to: hero.id, cmd, record } as Message);
  }

  /** Sends a message to all heroes on the map, possibly except one. */
  tellAll<C extends keyof Replies>(cmd: C, record: Reply<C>, except?: Hero): void {
    for (const unit of this.units.values()) {
      if (unit instanceof Hero && unit !== except) this.tell(unit, cmd, record);
    }
  }

  heal(unit: Unit, hp = unit.strength.hp): void {
    unit.hp = Math.min(unit.strength.hp, unit.hp + hp);
    this.tellHp(unit);
  }

  tellHp({ id, hp, strength }: Unit): void {
    this.tellAll(1304, { dto: { guid: id, curHp: hp, maxHp: strength.hp } });
  }

  takeMessages(): Message[] {
    return this.messages.splice(0);
  }

  // ---- units that enter and leave

  enter(hero: Hero, cell: Readonly<Point>): Message[] {
    const { now } = this;
    for (const unit of [hero, hero.pet]) {
      unit?.place.standOn(cell, now);
      if (unit) this.units.set(unit.id, unit);
    }
    this.tell(hero, 1101, { playerDTOs: this.find(Hero).map((each) => each.toRecord(now)) });
    const monsters = this.find(Monster).filter(({ isAlive }) => isAlive);
    this.tell(hero, 1102, { monsterDTOs: monsters.map((each) => each.toRecord(now)) });
    this.tell(hero, 1106, { petDTOs: this.find(Pet).map((each) => each.toRecord(now)) });
    this.tellOfFighters(this.find(Fighter), [hero]);
    const collectionDTOs = [...this.gatheringPoints.values()];
    if (collectionDTOs.length > 0) this.tell(hero, 1108, { collectionDTOs });
    this.showToOthers(hero);
    return this.takeMessages();
  }

  leave(hero: Hero): Message[] {
    for (const unit of [hero, hero.pet]) {
      if (!unit) continue;
      cure(this, unit);
      this.units.delete(unit.id);
    }
    const { leader } = this;
    for (const robot of this.find(Fighter)) {
      if (robot.driver === hero && leader) robot.driver = leader;
    }
    this.hideFromOthers(hero);
    return this.takeMessages();
  }

  private showToOthers(hero: Hero): void {
    this.tellAll(1101, { playerDTOs: [hero.toRecord(this.now)] }, hero);
    if (hero.pet) this.tellAll(1106, { petDTOs: [hero.pet.toRecord(this.now)] }, hero);
  }

  private hideFromOthers(hero: Hero): void {
    this.tellAll(1131, { playerIds: [hero.id] }, hero);
    if (hero.pet) this.tellAll(1136, { guids: [hero.pet.id] }, hero);
  }

  /**
   * Notifies clients that a hero has been revived. Other players' clients see the hero leave and return, because the
   * message about the revival would end their automatic mode.
   */
  tellOfRevival(hero: Hero): void {
    this.tell(hero, 1207, {
      code: { ok: true },
      guid: hero.id,
      point: hero.place.cellAt(this.now),
    });
    // In a party's dungeon, `PartyDungeons` notifies the other players.
    if (this.rules.isParty) return;
    this.hideFromOthers(hero);
    this.showToOthers(hero);
  }

  /** Removes a gathering point that a hero has collected. */
  gather(hero: Hero, point: number): void {
    this.gatheringPoints.delete(point);
    this.tellAll(1138, { guids: [point] });
    this.listener.gathered?.(hero);
  }

  addMonsters(monsters: readonly Monster[]): void {
    for (const monster of monsters) this.units.set(monster.id, monster);
    const monsterDTOs = monsters.map((monster) => monster.toRecord(this.now));
    this.tellAll(1102, { monsterDTOs });
  }

  addFighter(fighter: Fighter, cell: Readonly<Point>): void {
    fighter.place.standOn(cell);
    this.units.set(fighter.id, fighter);
    this.tellOfFighters([fighter], this.find(Hero));
  }

  private tellOfFighters(fighters: readonly Fighter[], heroes: readonly Hero[]): void {
    for (const fighter of fighters) {
      const record = fighter.toRecord(this.now);
      for (const hero of heroes) {
        if (fighter.isOpponent) this.tell(hero, 1105, { arenaPlayerDTOs: [record] });
        else this.tell(hero, 1107, { robotDTOs: [record] });
      }
    }
  }

  /** Removes a monster or a fighter from the map. */
  remove(unit: Monster | Fighter): void {
    if (!this.units.delete(unit.id)) return;
    if (unit instanceof Monster) this.tellAll(1132, { monsterIds: [unit.id] });
    else this.tellAll(unit.isOpponent ? 1135 : 1137, { guids: [unit.id] });
  }

  /** The first hero with a client. That client controls the robots. */
  get leader(): Hero | undefined {
    for (const unit of this.units.values()) {
      if (unit instanceof Hero && unit.hasClient) return unit;
    }
    return undefined;
  }

  /** Returns the nearest enemy, possibly only of one type, or of one group of monsters. */
  findNearestEnemy(
    unit: Unit,
    type: abstract new (...args: never[]) => Unit = Unit,
    group?: number,
  ): Unit | undefined {
    let nearest: Unit | undefined;
    let shortest = Number.POSITIVE_INFINITY;
    for (const other of this.units.values()) {
      if (!(other instanceof type) || (group && (other as Monster).group !== group)) continue;
      if (other.team === unit.team || !other.isAlive || !other.isTarget) continue;
      const distance = this.distance(unit, other);
      if (distance < shortest) [nearest, shortest] = [other, distance];
    }
    return nearest;
  }

  find<T extends Unit>(type: abstract new (...args: never[]) => T): T[] {
    const found: T[] = [];
    for (const unit of this.units.values()) if (unit instanceof type) found.push(unit);
    return found;
  }

  /** Returns the unit with this id, or undefined if the hero's client does not control it. */
  findDriven(hero: Hero, id: number): Unit | undefined {
    const unit = this.units.get(id);
    return unit?.driver === hero ? unit : undefined;
  }

  // ---- walkable ground

  distance(one: Unit, other: Unit): number {
    const from = one.place.at(this.now, here);
    const to = other.place.at(this.now, there);
    return Math.hypot(to.x - from.x, to.y - from.y);
  }

  /** Returns whether the straight line between two points is walkable. */
  isClear(from: Readonly<Point>, to: Readonly<Point>): boolean {
    const steps = Math.ceil((2 * Math.hypot(to.x - from.x, to.y - from.y)) / gridHeight);
    for (let step = 1; step <= steps; step++) {
      const share = step / steps;
      const point = { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share };
      const { x, y } = map2Grid(point);
      if (this.map.getWalk(x, y) <= 0) return false;
    }
    return true;
  }
}
