import type { MapLineCfg } from '#tables/map/MapLineCfg';
import type { MapInfo } from '#world/map/MapInfo';
import { Battlefield, fightCommands } from '../fight/Battlefield';
import { Hero } from '../fight/Hero';
import type { Message } from '../fight/messages';
import { Realm } from '../fight/Realm';
import { populate } from '../fight/spawning';
import type { Answers, ServerFeature } from '../GameServer';
import type { RoleStore } from '../RoleStore';
import type { Session } from '../Session';
import { loadTables } from '../tables';

const FIRST_MAP = 1001;
/** The type of maps on which all heroes meet, and on which monsters come again. */
const FIELD = 1;
const MAP_CLOSED = 2201;

const STEP_MS = 100;
const SAVE_MS = 10_000;

interface Player {
  session: Session;
  hero: Hero;
  field?: Battlefield;
}

/** Who is on which map. What happens there is up to the battlefields. */
export class Maps implements ServerFeature {
  readonly answers: Answers = {
    ...Object.fromEntries(fightCommands.map((cmd) => [cmd, this.passTo(cmd)])),
    1201: (session, { mapId }) => {
      const player = this.findPlayer(session);
      if (player) this.changeMap(player, mapId);
    },
  };
  private readonly realm: Realm;
  private readonly grounds: Readonly<Record<string, MapInfo>>;
  /** By role. */
  private readonly players = new Map<number, Player>();
  private readonly fields = new Map<number, Battlefield>();
  private readonly timers = [
    setInterval(() => this.advance(), STEP_MS),
    setInterval(() => this.save(), SAVE_MS),
  ];

  constructor(private readonly roles: RoleStore) {
    const { tables, grounds } = loadTables();
    this.realm = new Realm(tables, Date.now, Math.random);
    this.grounds = grounds;
    for (const timer of this.timers) timer.unref();
  }

  entered(session: Session): void {
    const stored = session.player!;
    const before = this.players.get(stored.role.id);
    if (before) this.left(before.session);
    const player = { session, hero: new Hero(this.realm, stored) };
    this.players.set(stored.role.id, player);
    this.changeMap(player, stored.mapId ?? FIRST_MAP);
    session.push(1013, { dto: player.hero.getAttributes() });
    session.push(1014, { coin: stored.coin, diamond: stored.diamond });
  }

  left(session: Session): void {
    const player = this.findPlayer(session);
    if (!player) return;
    const { hero, field } = player;
    this.players.delete(hero.id);
    if (field) this.deliver(field.leave(hero));
    this.roles.save(hero.stored);
  }

  stop(): void {
    for (const timer of this.timers) clearInterval(timer);
    this.save();
  }

  private changeMap(player: Player, mapId: number): void {
    const { session, hero } = player;
    const line = this.realm.tables.MapLine[mapId];
    if (!line) {
      const code = { ok: false, code: MAP_CLOSED };
      session.push(1201, { code, mapId, line: 1, x: 0, y: 0, mapType: 0 });
      return;
    }
    if (player.field) this.deliver(player.field.leave(hero));
    const field = this.openField(line);
    const [x, y] = field.map.birthPoint!;
    player.field = field;
    if (line.mapType === FIELD) hero.stored.mapId = mapId;
    session.push(1201, { code: { ok: true }, mapId, line: 1, x, y, mapType: line.mapType });
    this.deliver(field.enter(hero, { x, y }));
  }

  private openField({ id, resPath, mapType }: MapLineCfg): Battlefield {
    const isShared = mapType === FIELD;
    const known = isShared && this.fields.get(id);
    if (known) return known;
    const field = new Battlefield(this.realm, id, this.grounds[resPath]!);
    populate(field, isShared);
    if (isShared) this.fields.set(id, field);
    return field;
  }

  private passTo(cmd: number) {
    return (session: Session, request: object): void => {
      const player = this.findPlayer(session);
      if (player?.field) this.deliver(player.field.receive(player.hero, cmd, request));
    };
  }

  /** Nobody sees how time goes by on an empty map, so it stands still there. */
  private advance(): void {
    const fields = new Set([...this.players.values()].map(({ field }) => field));
    for (const field of fields) if (field) this.deliver(field.advance());
  }

  private save(): void {
    for (const { hero } of this.players.values()) this.roles.save(hero.stored);
  }

  private deliver(messages: readonly Message[]): void {
    for (const { to, cmd, record } of messages) {
      this.players.get(to)?.session.push(cmd, record as never);
    }
  }

  /** A session whose role plays on elsewhere has no player any more. */
  private findPlayer(session: Session): Player | undefined {
    const player = this.players.get(session.player?.role.id ?? 0);
    return player?.session === session ? player : undefined;
  }
}
