/** The game server without a network or a page. The test controls its time, and random numbers are always the same. */
import type { WebSocket } from 'ws';
import { faults } from '#engine/faults';
import type { CollectionDTO, Messages, Replies, Requests } from '#framework/net/messages.generated';
import { readFrom, writeTo } from '#framework/net/PB';
import { type Feature, Game } from '#server/Game';
import { newRole } from '#server/game/boot/newRole';
import type { Player } from '#server/rules/Player';
import { shareTables } from '#server/rules/tables';
import { replyTypes, requestTypes } from '#server/sockets/commands';
import { Session } from '#server/sockets/Session';
import { Store } from '#server/store/Store';

type RecordOf<Types, C extends keyof Types> = Messages[Types[C] & keyof Messages];
/** Type of a reply. Lists contain no gaps, because the messages are not encoded. */
type ReplyOf<C extends keyof Replies> = WithoutGaps<RecordOf<Replies, C>>;
type WithoutGaps<T> = {
  [K in keyof T]: NonNullable<T[K]> extends (infer Entry)[] ? NonNullable<Entry>[] : T[K];
};

/** Returns the `code` of a refusal. */
export const refused = (code: number) => ({ ok: false, code });

/** A player whose client only records the server's messages. */
export class TestPlayer {
  /** All received messages, as a client would read them. */
  readonly received: { cmd: number; record: any }[] = [];
  private readonly session = new Session({
    OPEN: 1,
    readyState: 1,
    send: (bytes: Uint8Array) => {
      const { cmd, data } = readFrom('GameMsg', bytes);
      this.received.push({ cmd, record: readFrom(replyTypes.get(cmd)!, data!) });
    },
    close: () => this.leave(),
  } as unknown as WebSocket);

  constructor(
    private readonly game: Game,
    readonly player: Player,
  ) {
    this.login();
  }

  /** Sends a request and returns the reply. Other messages are in `received`, which is emptied first. */
  ask<C extends keyof Requests>(
    cmd: C,
    request: RecordOf<Requests, C>,
  ): ReplyOf<C & keyof Replies> {
    this.received.length = 0;
    const type = requestTypes.get(cmd);
    const record = type ? readFrom(type, writeTo(request, type)!)! : {};
    this.game.answer(this.session, cmd, record);
    return this.told(cmd as C & keyof Replies)[0]!;
  }

  /** Returns all received messages of a command. */
  told<C extends keyof Replies>(cmd: C): ReplyOf<C>[] {
    return this.received.filter((message) => message.cmd === cmd).map(({ record }) => record);
  }

  /** Enters a developer command such as "@ level 30". */
  type(line: string): string | undefined {
    return this.ask(1356, { text: line }).text;
  }

  /** Adds items to the bag. */
  item(id: string | number, count = 1): void {
    this.type(`@ item ${id} ${count}`);
  }

  /** Gathers from a gathering point, as if the hero had been there for the necessary time. */
  gather({ guid, x, y }: CollectionDTO): void {
    this.game.maps.heroOf(this.player)!.place.standOn({ x, y });
    this.ask(1208, { guid });
  }

  count(id: string): number {
    return this.game.goods.count(this.player, id);
  }

  get power(): number {
    return this.game.strength.powerOf(this.player);
  }

  login(): void {
    this.session.during(() => this.game.enter(this.player, this.session));
  }

  leave(): void {
    this.game.leave(this.session);
  }
}

export class ServerBed {
  time = new Date(2026, 4, 20, 12, 0, 0).getTime();
  /** Value that `game.random` returns. */
  chance = 0.5;
  readonly game: Game;

  constructor(features: readonly Feature[], store = new Store()) {
    faults.report = (fault) => {
      throw fault;
    };
    shareTables();
    const now = () => this.time;
    this.game = new Game(store, features, { now, random: () => this.chance });
  }

  /** Creates a role and logs it in. */
  join(name = '云起', level = 1): TestPlayer {
    const { game } = this;
    const role = newRole({ id: game.players.nextId(), name, level });
    const stored = { userId: name, serverId: 1, role, coin: 0, diamond: 0 };
    const player = game.players.add(stored);
    game.tellFeatures('created', player);
    return new TestPlayer(game, player);
  }

  pass(ms: number, step = 100): void {
    for (const end = this.time + ms; this.time < end; ) {
      this.time = Math.min(end, this.time + step);
      this.game.clock.advance();
    }
  }
}
