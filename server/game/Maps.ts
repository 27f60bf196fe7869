/*
 * Connects players with the battlefields on which their heroes stand. Entering creates a hero with
 * its presence and puts it on a map. Requests, clock steps and changes of strength then reach the
 * battlefield through that presence. The messages that a battlefield returns go through `deliver`,
 * which pushes them to their recipients and then hands over what heroes have picked up. Shared
 * fields are kept and reused, while other maps are created anew for each visit.
 */
import type { ItemCount } from '#tables/columns';
import type { MapLineCfg } from '#tables/map/MapLineCfg';
import { Battlefield, fightCommands } from '../fight/Battlefield';
import { Hero } from '../fight/Hero';
import type { Message } from '../fight/messages';
import { Realm } from '../fight/Realm';
import { populate } from '../fight/spawning';
import type { Answers, Game, ServerFeature } from '../Game';
import type { Player } from '../Player';

/**
 * The map for players whose record has no map yet.
 */
const FIRST_MAP = 1001;
/** The type of maps on which all heroes meet, and on which monsters come again. */
const FIELD = 1;
const MAP_CLOSED = 2201;

const STEP_MS = 100;

/** A player's hero and where it is. */
interface Presence {
  player: Player;
  hero: Hero;
  field?: Battlefield;
}

/** Who is on which map. What happens there is up to the battlefields. */
export class Maps implements ServerFeature {
  /**
   * The functions look up the presence at the time of the request, so they can be created before
   * any player has entered.
   */
  readonly answers: Answers = {
    ...Object.fromEntries(fightCommands.map((cmd) => [cmd, this.passTo(cmd)])),
    1201: (player, { mapId }) => {
      const presence = this.presences.get(player.id);
      if (presence) this.changeMap(presence, mapId);
    },
  };
  private readonly realm: Realm;
  /** By role. */
  private readonly presences = new Map<number, Presence>();
  /**
   * Shared battlefields by map id. Others are referenced only by the presence that opened them.
   */
  private readonly fields = new Map<number, Battlefield>();
  /** What heroes have picked up. They get it when they have been told what has happened on the map. */
  private finds: [player: Player, goods: readonly ItemCount[]][] = [];

  constructor(private readonly game: Game) {
    const { players, strength, deeds } = game;
    this.realm = new Realm(game.tables, () => game.clock.now, game.random, {
      attributesOf: ({ role }) => strength.of(players.get(role.id)!),
      killed: (_, hero, { row }) => deeds.report(players.get(hero.id)!, 'killed', row.id),
      // Only collected here, because the battlefield has yet to return its messages. `deliver`
      // gives the goods.
      found: (hero, goods) => this.finds.push([players.get(hero.id)!, goods]),
    });
    strength.listen((player) => this.refresh(player));
    game.clock.every(STEP_MS, () => this.advance());
  }

  entered(player: Player): void {
    const presence = { player, hero: new Hero(this.realm, player.stored) };
    // Has to come before the change of map, because `deliver` finds recipients by their presence.
    // Otherwise the player would miss the first messages from the map.
    this.presences.set(player.id, presence);
    this.changeMap(presence, player.stored.mapId ?? FIRST_MAP);
    player.push(1013, { dto: presence.hero.getAttributes() });
  }

  left({ id }: Player): void {
    const presence = this.presences.get(id);
    // The player is removed first, so messages about its own departure are no longer pushed to it.
    this.presences.delete(id);
    if (presence?.field) this.deliver(presence.field.leave(presence.hero));
  }

  private changeMap(presence: Presence, mapId: number): void {
    const { player, hero } = presence;
    const line = this.realm.tables.MapLine[mapId];
    if (!line) {
      // An unknown map changes nothing: a hero that is already on a map stays there.
      const code = { ok: false, code: MAP_CLOSED };
      player.push(1201, { code, mapId, line: 1, x: 0, y: 0, mapType: 0 });
      return;
    }
    if (presence.field) this.deliver(presence.field.leave(hero));
    const field = this.openField(line);
    const [x, y] = field.map.birthPoint!;
    presence.field = field;
    // Only shared fields are saved, so the next login leads back to the last field and not to a
    // map that was opened for one visit.
    if (line.mapType === FIELD) player.stored.mapId = mapId;
    // Goes out before the messages from `enter`, so that the client learns of the new map before
    // it hears what is on it.
    player.push(1201, { code: { ok: true }, mapId, line: 1, x, y, mapType: line.mapType });
    this.deliver(field.enter(hero, { x, y }));
  }

  /**
   * Returns the known battlefield of a shared map, or a new one with its monsters. Monsters
   * respawn only on shared maps.
   */
  private openField({ id, resPath, mapType }: MapLineCfg): Battlefield {
    const isShared = mapType === FIELD;
    const known = isShared && this.fields.get(id);
    if (known) return known;
    const field = new Battlefield(this.realm, id, this.game.tables.maps[resPath]!);
    populate(field, isShared);
    if (isShared) this.fields.set(id, field);
    return field;
  }

  private passTo(cmd: number) {
    return (player: Player, request: object): void => {
      const presence = this.presences.get(player.id);
      if (presence?.field) this.deliver(presence.field.receive(presence.hero, cmd, request));
    };
  }

  /** Nobody sees how time goes by on an empty map, so it stands still there. */
  private advance(): void {
    // A set, so that a field with several heroes advances once per step and not once per hero.
    const fields = new Set([...this.presences.values()].map(({ field }) => field));
    for (const field of fields) if (field) this.deliver(field.advance());
  }

  /** The hero fights with its new strength at once. */
  private refresh(player: Player): void {
    const presence = this.presences.get(player.id);
    if (!presence) return;
    const { hero, field } = presence;
    hero.grow();
    player.push(1013, { dto: hero.getAttributes() });
    if (!field) return;
    field.tellHp(hero);
    this.deliver(field.takeMessages());
  }

  private deliver(messages: readonly Message[]): void {
    for (const { to, cmd, record } of messages) {
      this.presences.get(to)?.player.push(cmd, record as never);
    }
    const { finds } = this;
    // Emptied before giving: if new goods change the hero's strength and `refresh` delivers again,
    // the same finds must not be given twice.
    this.finds = [];
    for (const [player, goods] of finds) this.game.goods.give(player, goods, { isPickUp: true });
  }
}
