import { faults, guard } from '#engine/faults';
import type { Messages, Replies, Requests } from '#framework/net/messages.generated';
import type { BaseDB } from '#tables/BaseDB';
import type { Tables } from '#tables/DD';
import { ActionCounter } from './rules/ActionCounter';
import { Clock } from './rules/Clock';
import { Goals } from './rules/Goals';
import { Goods } from './rules/Goods';
import { HeroStrength } from './rules/HeroStrength';
import { Maps } from './rules/Maps';
import type { Player } from './rules/Player';
import { Players } from './rules/Players';
import { worldRecord } from './rules/records';
import { RefusedRequest } from './rules/refuse';
import type { Seller } from './rules/Seller';
import { Tries } from './rules/Tries';
import { loadTables } from './rules/tables';
import { refusalReply, replyTypes, requestTypes } from './sockets/commands';
import type { Reply, Session } from './sockets/Session';
import { Store } from './store/Store';

type Request<C> = C extends keyof Requests ? Messages[Requests[C] & keyof Messages] : object;

/**
 * What one feature answers, by command id. A returned record goes back under the same command; who returns nothing
 * pushes what there is to say.
 */
type AnswersTo<Asker> = {
  [C in keyof Requests]?: (
    asker: Asker,
    request: Request<C>,
  ) => C extends keyof Replies ? Reply<C> | undefined | void : void;
};
export type Answers = AnswersTo<Player>;

/** Somebody looks for opponents, or wants none any more. */
export interface Matching {
  search(player: Player): void;
  stop(player: Player): void;
}

/** A command that developers type: "@ level 30" runs `level` with "30" and shows the text that it returns. */
export interface DeveloperCommand {
  /** One line for the list of "@ help", with an example if the command takes words. */
  help: string;
  run(player: Player, ...words: string[]): string | void;
}

/** What a feature of the server brings. */
export interface ServerFeature {
  answers?: Answers;
  /** What clients may ask before they have chosen a role. */
  beforeLogin?: AnswersTo<Session>;
  /** Commands for developers, by name. */
  commands?: Readonly<Record<string, DeveloperCommand>>;
  /**
   * "@ raise star 23" calls `star` with 23, which brings everything of its line to that level, within what exists, and
   * tells the client.
   */
  raises?: Record<string, (player: Player, level: number) => void>;
  /** What it sells for real money, by `PayType`. `ActionCounter` reports each purchase: 'toppedUp'. */
  sells?: { readonly [payType: number]: Seller };
  /** How players find opponents for it, by map type. They ask as they do for the companions of a party. */
  matches?: { readonly [mapType: number]: Matching };
  /** To what players call their camps, by the type of the call. */
  calls?: { readonly [type: number]: (caller: Player) => Reply<1358> };
  /** What comes of its items when a player uses them in the bag, by their ids. */
  uses?: { readonly [itemId: string]: (player: Player) => void };
  /** A person has made a new role: what it begins with. */
  created?(player: Player): void;
  /** A player has logged in, for the first time or after a lost connection: the time for everything unasked. */
  entered?(player: Player): void;
  /** The player's client has gone. */
  left?(player: Player): void;
  /** The hero is back on a field after a fight on a map of its own. */
  returned?(player: Player): void;
  /** A day has begun since the player's last one. Those who are away hear of it, too. */
  newDay?(player: Player): void;
  /** "@ rich" gives the player something of everything that the feature has. */
  rich?(player: Player): void;
}

type GameEvent = 'created' | 'entered' | 'left' | 'returned' | 'newDay' | 'rich';

export type Feature = (game: Game) => ServerFeature;

interface GameOptions {
  /** The device's time. */
  now?: () => number;
  /** From 0 to below 1. */
  random?: () => number;
}

type AnyAnswer = (asker: Player | Session, request: object) => object | void;

const STEP_MS = 100;
/** A server that is killed has lost a second of play at most, also when it was busy. */
const SAVE_MS = 500;

const calendar = worldRecord('calendar', () => ({ firstDay: 0, shift: 0 }));

/** The game as the server knows it: everybody's state, the rules that features share, and the features themselves. */
export class Game {
  readonly random: () => number;
  readonly clock: Clock;
  readonly players: Players;
  readonly goods: Goods;
  readonly actionCounter: ActionCounter;
  readonly goals: Goals;
  readonly strength: HeroStrength;
  readonly maps: Maps;
  readonly tries = new Tries();
  readonly features: readonly ServerFeature[];
  /** Developers' commands by name, each with the name of its feature. */
  readonly commands = new Map<string, DeveloperCommand & { feature: string }>();
  private readonly indexes = new Map<Function, BaseDB>();
  private readonly answers = new Map<string, AnyAnswer>();
  private readonly beforeLogin = new Map<string, AnyAnswer>();
  private timers: NodeJS.Timeout[] = [];

  constructor(
    readonly store = new Store(),
    features: readonly Feature[] = [],
    { now = Date.now, random = Math.random }: GameOptions = {},
  ) {
    this.random = random;
    this.clock = new Clock(calendar(this), now);
    this.players = new Players(store);
    this.goods = new Goods(this);
    this.actionCounter = new ActionCounter(this.clock);
    this.goals = new Goals(this.actionCounter);
    this.strength = new HeroStrength(this);
    this.maps = new Maps(this);
    this.features = features.map((create) => this.addFeature(create));
    this.clock.daily('00:00', () => this.beginDay());
    this.beginDay();
  }

  private addFeature(create: Feature): ServerFeature {
    const feature = create(this);
    addAnswers(this.answers, feature.answers);
    addAnswers(this.beforeLogin, feature.beforeLogin);
    for (const [name, command] of Object.entries(feature.commands ?? {})) {
      this.commands.set(name, { ...command, feature: create.name });
    }
    return feature;
  }

  get tables(): Tables {
    return loadTables();
  }

  /** An index over the tables, as `singleton` gives it to the client. */
  index<T extends BaseDB>(type: new (tables: Tables) => T): T {
    let index = this.indexes.get(type) as T | undefined;
    if (!index) {
      index = new type(this.tables);
      index.init();
      this.indexes.set(type, index);
    }
    return index;
  }

  /** Any one of several, by chance; nothing of none. */
  pick<T>(things: readonly T[]): T | undefined {
    return things[Math.floor(this.random() * things.length)];
  }

  // ---- running

  /** Lets time pass by itself. */
  start(): void {
    this.timers = [
      setInterval(() => guard(this.clock.advance, this.clock), STEP_MS),
      setInterval(() => guard(this.store.write, this.store), SAVE_MS),
    ];
    for (const timer of this.timers) timer.unref();
  }

  stop(): void {
    for (const timer of this.timers) clearInterval(timer);
    guard(this.store.write, this.store);
  }

  /** Moves time forward as a developer wishes. Clients learn it only when they log in, so they have to do that again. */
  skip(player: Player, ms: number): void {
    this.clock.skip(ms);
    player.after(() => {
      for (const { session } of this.players.online) session?.close();
    });
  }

  private beginDay(): void {
    const { day } = this.clock;
    for (const player of this.players.all) {
      const { day: lastDay = day } = player.stored;
      player.stored.day = day;
      if (lastDay >= day) continue;
      this.tries.giveBack(player);
      this.tellFeatures('newDay', player);
    }
  }

  // ---- players

  /** A client has chosen its role, and leaves the one that it had. Whoever played it before has to be gone. */
  enter(player: Player, session: Session): void {
    this.leave(session);
    player.session = session;
    session.player = player;
    player.stored.day ??= this.clock.day;
    this.store.putFirst(player.stored);
    player.after(() => this.tellFeatures('entered', player));
  }

  leave(session: Session): void {
    const { player } = session;
    if (!player) return;
    this.tellFeatures('left', player);
    player.session = undefined;
    session.player = undefined;
  }

  /** A feature that fails does not keep the others from hearing it. */
  tellFeatures(event: GameEvent, player: Player): void {
    for (const feature of this.features) {
      const listener = feature[event];
      if (listener) guard(listener, feature, [player]);
    }
  }

  // ---- requests

  answer(session: Session, cmd: number, request: object): void {
    session.during(() => {
      const reply = this.getReply(session, cmd, request);
      if (reply) session.push(cmd as keyof Replies, reply as never);
    });
  }

  private getReply(session: Session, cmd: number, request: object): object | void {
    const type = replyTypes.get(cmd);
    const early = this.beforeLogin.get(String(cmd));
    const answer = this.answers.get(String(cmd));
    if (!early && !answer) {
      const name = requestTypes.get(cmd);
      console.warn(`No feature that server/game/*/features.ts lists answers ${cmd}, ${name}.`);
      return type ? refusalReply(type) : undefined;
    }
    try {
      if (early) return early(session, request);
      // Late words of a client whose role is played elsewhere by now.
      return session.player && answer!(session.player, request);
    } catch (fault) {
      const { code, details } = fault instanceof RefusedRequest ? fault : {};
      if (!(fault instanceof RefusedRequest)) faults.report(fault);
      return type ? refusalReply(type, code, details) : undefined;
    }
  }
}

function addAnswers(all: Map<string, AnyAnswer>, own: object = {}): void {
  for (const [cmd, answer] of Object.entries(own)) {
    if (all.has(cmd)) throw new Error(`Two features answer the message ${cmd}.`);
    all.set(cmd, answer);
  }
}
