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
 * Handlers of a feature for client messages, by command id. A returned record is sent back under the same command. A
 * handler that returns nothing sends its messages itself.
 */
type AnswersTo<Asker> = {
  [C in keyof Requests]?: (
    asker: Asker,
    request: Request<C>,
  ) => C extends keyof Replies ? Reply<C> | undefined | void : void;
};
export type Answers = AnswersTo<Player>;

/** Handles players who search for opponents, or stop searching. */
export interface Matching {
  search(player: Player): void;
  stop(player: Player): void;
}

/** A developer command: "@ level 30" runs `level` with "30" and shows the returned text. */
export interface DeveloperCommand {
  /** Description for the list that "@ help" shows, with an example if the command takes arguments. */
  help: string;
  run(player: Player, ...words: string[]): string | void;
}

/** Message handlers, developer commands and callbacks that a feature adds to the server. */
export interface ServerFeature {
  answers?: Answers;
  /** Handlers for messages that clients may send before they have chosen a role. */
  beforeLogin?: AnswersTo<Session>;
  /** Developer commands by name. */
  commands?: Readonly<Record<string, DeveloperCommand>>;
  /**
   * Functions for the command "@ raise": "@ raise star 23" calls `star` with 23. Each raises everything of one kind,
   * such as the stars of all equipment slots, to the given level or to the highest one, and notifies the client.
   */
  raises?: Record<string, (player: Player, level: number) => void>;
  /**
   * Sellers of goods for real money, by `PayType`. After each purchase, `ActionCounter` reports the action 'toppedUp'.
   */
  sells?: { readonly [payType: number]: Seller };
  /**
   * Searches for opponents, by the map type of the fight. Clients start them with the messages that also find party
   * members.
   */
  matches?: { readonly [mapType: number]: Matching };
  /** Handlers of players' calls for help to their camp, by type of the call. */
  calls?: { readonly [type: number]: (caller: Player) => Reply<1358> };
  /** Effects of items that players use in the bag, by item id. */
  uses?: { readonly [itemId: string]: (player: Player) => void };
  /** Called when a player has created a role, to give it its first items. */
  created?(player: Player): void;
  /**
   * Called when a player has logged in, also after a lost connection. Features send the data here that clients don't
   * request by themselves.
   */
  entered?(player: Player): void;
  /** Called when the player's client has disconnected. */
  left?(player: Player): void;
  /** Called when the hero is back on a field after a fight on another map. */
  returned?(player: Player): void;
  /** Called once for each player after a new day has begun, also for offline players. */
  newDay?(player: Player): void;
  /** Gives the player some of the feature's items and upgrades, for the command "@ rich". */
  rich?(player: Player): void;
}

type GameEvent = 'created' | 'entered' | 'left' | 'returned' | 'newDay' | 'rich';

export type Feature = (game: Game) => ServerFeature;

interface GameOptions {
  /** Returns the time of the device in milliseconds. */
  now?: () => number;
  /** Returns a random number from 0 to below 1. */
  random?: () => number;
}

type AnyAnswer = (asker: Player | Session, request: object) => object | void;

const STEP_MS = 100;
/** Interval of saving. A crash loses about a second of play at most. */
const SAVE_MS = 500;

const calendar = worldRecord('calendar', () => ({ firstDay: 0, shift: 0 }));

/** The state of the game, the rules that features share, and the features themselves. */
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
  /** Developer commands by name, each with the name of its feature. */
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

  /**
   * Returns the only instance of a class that finds table rows, such as `PetDB`. The client gets its instances from
   * `singleton`.
   */
  index<T extends BaseDB>(type: new (tables: Tables) => T): T {
    let index = this.indexes.get(type) as T | undefined;
    if (!index) {
      index = new type(this.tables);
      index.init();
      this.indexes.set(type, index);
    }
    return index;
  }

  /** Returns a random element, or undefined if there is none. */
  pick<T>(things: readonly T[]): T | undefined {
    return things[Math.floor(this.random() * things.length)];
  }

  // ---- clock and saving

  /** Starts the timers that advance the clock and save the game. */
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

  /**
   * Moves the clock forward for a developer. Clients read the time only at the login, so all connections are closed.
   */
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

  // ---- players who log in and out

  /**
   * Connects a session with the role that its client has chosen. An earlier session of the role has to be closed
   * before.
   */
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

  /** Calls an event handler of all features. An error in one does not stop the others. */
  tellFeatures(event: GameEvent, player: Player): void {
    for (const feature of this.features) {
      const listener = feature[event];
      if (listener) guard(listener, feature, [player]);
    }
  }

  // ---- requests from clients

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
      // A client whose role another client has taken over may still send messages. They are ignored, because its
      // session has no player any more.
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
