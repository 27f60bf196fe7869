import { guard } from '#engine/faults';
import type { Replies } from '#framework/net/messages.generated';
import { Battlefield, type FieldRules, fightCommands } from '#server/fight/Battlefield';
import { Brain } from '#server/fight/Brain';
import { Hero } from '#server/fight/Hero';
import { applyDamage, DamageKind, resolveHits } from '#server/fight/harm';
import type { Message } from '#server/fight/messages';
import { Realm } from '#server/fight/Realm';
import { populate } from '#server/fight/spawning';
import { Unit } from '#server/fight/Unit';
import type { Answers, Game, ServerFeature } from '#server/Game';
import type { Reply } from '#server/sockets/Session';
import type { ItemCount } from '#tables/columns';
import type { MapLineCfg } from '#tables/map/MapLineCfg';
import { Instance, type InstancePlan } from './Instance';
import type { Player } from './Player';
import { refuse } from './refuse';

const FIRST_MAP = 1001;
const NOT_ON_A_FIELD = 2603;

const STEP_MS = 100;

/** A hero that is online, with its player and the map where it is. */
interface Presence {
  player: Player;
  hero: Hero;
  field?: Battlefield;
  instance?: Instance;
}

/** Keeps track of the map on which each player is. The battlefields handle the fights. */
export class Maps implements ServerFeature {
  readonly answers: Answers = Object.fromEntries(
    fightCommands.map((cmd) => [cmd, this.passTo(cmd)]),
  );
  readonly commands = {
    energy: {
      help: 'Set the energy for the joint skill, 100 by default: @ energy 50',
      run: (player: Player, amount = '100'): void => this.setEnergy(player, Number(amount)),
    },

    win: {
      help: 'Kill all enemies of the hero on its map',
      run: (player: Player): void => {
        const { hero, field } = this.presences.get(player.id) ?? {};
        if (!hero || !field) return;
        const enemies = field
          .find(Unit)
          .filter(({ team, isAlive }) => isAlive && team !== hero.team);
        resolveHits(
          field,
          hero,
          enemies.map((enemy) => applyDamage(enemy, DamageKind.HIT, enemy.hp)),
        );
        this.flush(field);
      },
    },

    lose: {
      help: 'Kill the hero',
      run: (player: Player): void => {
        const { hero, field } = this.presences.get(player.id) ?? {};
        if (!hero || !field) return;
        resolveHits(field, hero, [applyDamage(hero, DamageKind.HIT, hero.hp)]);
        this.flush(field);
      },
    },
  };
  readonly realm: Realm;
  /** Heroes by role id. */
  private readonly presences = new Map<number, Presence>();
  private readonly fields = new Map<number, Battlefield>();
  private readonly instances = new Set<Instance>();
  /** Battlefields to update now: those with online players, and all instances. */
  private readonly activeFields = new Set<Battlefield>();
  /** Actions that follow from a fight. They run after the clients have been notified of it. */
  private consequences: (() => void)[] = [];

  constructor(private readonly game: Game) {
    const { players, strength, actionCounter } = game;
    this.realm = new Realm(game.tables, () => game.clock.now, game.random, {
      attributesOf: ({ role }) => strength.of(players.get(role.id)!),
      killed: (_, hero, { row }) => actionCounter.report(players.get(hero.id)!, 'killed', row.id),
      found: (hero, goods) => this.afterwards(() => this.pickUp(hero, goods)),
    });
    strength.listen((player) => this.refresh(player));
    game.clock.every(STEP_MS, () => this.advance());
  }

  // ---- entering and leaving maps

  entered(player: Player): void {
    const presence = this.awaken(player);
    this.toField(player);
    player.push(1013, { dto: presence.hero.getAttributes() });
  }

  left(player: Player): void {
    const presence = this.presences.get(player.id);
    if (presence) this.takeOff(presence);
    this.presences.delete(player.id);
  }

  isOnField(player: Player): boolean {
    const presence = this.presences.get(player.id);
    return presence?.field !== undefined && !presence.instance;
  }

  /** Returns the id of the map on which the player's hero is. */
  mapOf(player: Player): number | undefined {
    return this.presences.get(player.id)?.field?.mapId;
  }

  /** Refuses the request unless the player is on a field. Instances can only be entered from there. */
  requireField(player: Player): void {
    if (!this.isOnField(player)) refuse(NOT_ON_A_FIELD);
  }

  /** Returns the instance in which the player's hero is. */
  instanceOf(player: Player): Instance | undefined {
    return this.presences.get(player.id)?.instance;
  }

  /** Sends the hero to a field, by default to its last one, after the reply to the current request. */
  toField(player: Player, mapId = player.stored.mapId ?? FIRST_MAP): void {
    player.after(() => {
      const presence = this.presences.get(player.id);
      if (!presence) return;
      const line = this.game.tables.MapLine[mapId] ?? this.game.tables.MapLine[FIRST_MAP]!;
      const returns = presence.instance !== undefined;
      player.stored.mapId = line.id;
      this.putOn(presence, line, this.openField(line));
      if (returns) this.game.tellFeatures('returned', player);
    });
  }

  /** Sends the hero back to its field if it is in an instance of this map type. An unfinished fight is lost. */
  leaveInstance(player: Player, mapType: number): void {
    const instance = this.instanceOf(player);
    if (instance?.line.mapType !== mapType) return;
    instance.end();
    this.toField(player);
  }

  /** Opens an instance. It closes when all players have left, unless its plan has `lasts`. */
  open(mapId: number, plan: InstancePlan): Instance {
    const line = this.game.tables.MapLine[mapId]!;
    const instance = new Instance(this, this.createField(line, plan), line, plan);
    this.instances.add(instance);
    return instance;
  }

  /** Puts a player on the map of an instance. Features call `enter` of the instance instead. */
  enterInstance(
    player: Player,
    instance: Instance,
    { brain, ...options }: EntryOptions & { brain?: Brain },
  ): void {
    player.after(() => {
      // On its field, a bot only fights the monsters of one group. In an instance, it gets a new hero that fights
      // everybody.
      if (player.isBot) this.left(player);
      const presence = player.isBot
        ? this.awaken(player, brain ?? new Brain())
        : this.presences.get(player.id);
      if (!presence || instance.isClosed) return;
      this.putOn(presence, instance.line, instance.field, { instance, ...options });
    });
  }

  /** Puts a bot beside one of the groups of monsters on a field. */
  visit(player: Player, mapId: number, group: number, brain: Brain): void {
    const line = this.game.tables.MapLine[mapId]!;
    const field = this.openField(line);
    this.putOn(this.awaken(player, brain), line, field, {
      cell: field.map.monsterList[group]?.[0],
    });
  }

  private awaken(player: Player, brain?: Brain): Presence {
    const presence = { player, hero: new Hero(this.realm, player.stored, brain) };
    this.presences.set(player.id, presence);
    return presence;
  }

  private putOn(
    presence: Presence,
    { id: mapId, mapType }: MapLineCfg,
    field: Battlefield,
    { instance, team = 0, cell = field.map.birthPoint! }: EntryOptions = {},
  ): void {
    const { player, hero } = presence;
    this.takeOff(presence);
    if (instance || !hero.isAlive) hero.recover();
    hero.callPet(field.rules.petsStay);
    hero.team = team;
    Object.assign(presence, { field, instance });
    const [x, y] = cell as [number, number];
    player.push(1201, { code: { ok: true }, mapId, line: 1, x, y, mapType });
    this.deliver(field.enter(hero, { x, y }));
  }

  private takeOff(presence: Presence): void {
    const { player, hero, field, instance } = presence;
    presence.field = presence.instance = undefined;
    if (field) this.deliver(field.leave(hero));
    instance?.hasLeft(player);
  }

  heroOf(player: Player): Hero | undefined {
    return this.presences.get(player.id)?.hero;
  }

  playerOf({ id }: Hero): Player {
    return this.game.players.get(id)!;
  }

  /** Returns the online players on a battlefield. */
  playersOn(field: Battlefield): Player[] {
    return [...this.presences.values()]
      .filter(({ player, field: place }) => place === field && player.session)
      .map(({ player }) => player);
  }

  close(instance: Instance): void {
    this.instances.delete(instance);
  }

  private openField(line: MapLineCfg): Battlefield {
    const known = this.fields.get(line.id);
    if (known) return known;
    const field = this.createField(line);
    populate(field, true);
    this.fields.set(line.id, field);
    return field;
  }

  private createField({ id, resPath }: MapLineCfg, rules?: FieldRules): Battlefield {
    return new Battlefield(this.realm, id, this.game.tables.maps[resPath]!, rules);
  }

  // ---- fights and messages

  private passTo(cmd: number) {
    return (player: Player, request: object): void => {
      const presence = this.presences.get(player.id);
      if (presence?.field) this.deliver(presence.field.receive(presence.hero, cmd, request));
    };
  }

  /** Updates all instances, and the fields with online players. Other fields stand still. */
  private advance(): void {
    const { activeFields } = this;
    activeFields.clear();
    for (const { player, field } of this.presences.values()) {
      if (field && player.session) activeFields.add(field);
    }
    for (const { field } of this.instances) activeFields.add(field);
    for (const field of activeFields) this.deliver(field.advance());
  }

  /** Applies new attributes to the hero, also during a fight. */
  private refresh(player: Player): void {
    const presence = this.presences.get(player.id);
    if (!presence) return;
    const { hero, field } = presence;
    hero.grow();
    player.push(1013, { dto: hero.getAttributes() });
    if (!field) return;
    field.tellHp(hero);
    this.flush(field);
  }

  /** Shows the new look of the hero's pet to all players on the map. */
  showPet({ id }: Player): void {
    const { hero, field } = this.presences.get(id) ?? {};
    if (!hero?.pet || !field) return;
    hero.callPet();
    field.tellAll(1106, { petDTOs: [hero.pet.toRecord(field.now)] });
    this.flush(field);
  }

  /** Sends a message about the hero to all other players on its map. */
  tellOthers<C extends keyof Replies>({ id }: Player, cmd: C, record: Reply<C>): void {
    const { hero, field } = this.presences.get(id) ?? {};
    if (!field) return;
    field.tellAll(cmd, record, hero);
    this.flush(field);
  }

  setEnergy({ id }: Player, energy: number): void {
    const { hero, field } = this.presences.get(id) ?? {};
    if (!hero || !field) return;
    hero.setEnergy(field, energy);
    this.flush(field);
  }

  private pickUp({ id }: Hero, goods: readonly ItemCount[]): void {
    this.game.goods.give(this.game.players.get(id)!, goods, { isPickUp: true });
  }

  /** Runs an action after the clients have been notified of its cause. */
  afterwards(action: () => void): void {
    this.consequences.push(action);
  }

  /**
   * Sends a message to all players on the hero's map. The hero's own player gets it before the reply to its request.
   */
  tellAround<C extends keyof Replies>(player: Player, cmd: C, record: Reply<C>): void {
    const { field } = this.presences.get(player.id) ?? {};
    if (!field) return;
    field.tellAll(cmd, record);
    this.flush(field);
  }

  /** Sends the messages of a battlefield that were created outside a request. */
  flush(field: Battlefield): void {
    this.deliver(field.takeMessages());
  }

  private deliver(messages: readonly Message[]): void {
    for (const { to, cmd, record } of messages) {
      this.presences.get(to)?.player.push(cmd, record as never);
    }
    const { consequences } = this;
    this.consequences = [];
    for (const action of consequences) guard(action, undefined);
  }
}

interface EntryOptions {
  instance?: Instance;
  team?: number;
  cell?: readonly number[];
}
