/*
 * Runs the fights of parties and keeps track of which player is in which one. Entry is checked
 * first, against level, rebirth and daily attempts; start() then opens a team dungeon or a defence
 * and files the fight under each real player. The client commands look up their fight in that map,
 * so they have an effect from start() until left() removes the player. Attempts are used when a
 * fight is rewarded, not when it is entered.
 */
import type { Answers, Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import type { ItemCount } from '#tables/columns';
import type { GuardmonsterCfg } from '#tables/dungeon/GuardmonsterCfg';
import type { ReplicaCfg } from '#tables/dungeon/ReplicaCfg';
import { MapType } from '#tables/map/MapType';
import { givePrize } from '../givePrize';
import { Defense } from './Defense';
import type { Dungeon, Party } from './Party';
import { PartyFight } from './PartyFight';

const Refusal = {
  LEVEL: 1000,
  REBIRTH: 1031,
  NO_TRIES: 2611,
  NO_DEFENSE: 2837,
  NOT_YET: 0,
} as const;
const DEFENSE = 'defense';
/**
 * Each team dungeon has its own counter of attempts, such as teamDungeon:1, while the defence has
 * a single one.
 */
const keyOf = (id: number) => `teamDungeon:${id}`;

/** Dungeons for parties, including the defence against waves. */
export class PartyDungeons {
  /** Current fights by player. */
  private readonly fights = new Map<Player, PartyFight>();
  /**
   * Only defences have an entry here, which is how their fights are told apart from those of team
   * dungeons.
   */
  private readonly defenses = new Map<PartyFight, Defense>();

  constructor(private readonly game: Game) {
    // Sends both counters unasked, with the same content as the replies to 1980 and 2101.
    game.tries.listen((player) => {
      player.push(1980, this.describeDefense(player));
      player.push(2101, this.describeTeams(player));
    });
  }

  readonly answers: Answers = {
    1980: (player) => this.describeDefense(player),
    1982: (player) => this.exit(player),
    1985: (player, { guid, yb }) => this.revive(player, 1985, guid, yb),
    1987: (player, { buffID }) => {
      const defense = this.defenseOf(player);
      if (!defense) refuse(Refusal.NO_DEFENSE);
      // The buff is used before anybody is told, so a refusal by use() ends the command without a
      // message to the others.
      const used = { ...ok, buffID, buffCount: defense.use(buffID) };
      for (const other of this.othersWith(player)) other.push(1987, used);
      return used;
    },
    1988: (player) => this.fights.get(player)?.describeDamages() ?? {},

    2101: (player) => this.describeTeams(player),
    2103: (player) => this.exit(player),
    2105: (player, { guid, yb }) => this.revive(player, 2105, guid, yb),
    2106: (player) => this.fights.get(player)?.describeDamages() ?? {},
  };

  // ---- daily attempts

  private describeDefense(player: Player) {
    return { letfTimes: this.game.tables.Guard[1]!.max - this.game.tries.used(player, DEFENSE) };
  }

  /** Describes all party dungeons, because clients keep the old state of those that are missing in the message. */
  private describeTeams(player: Player) {
    const rows = Object.values(this.game.tables.Replica) as ReplicaCfg[];
    const used = ({ id }: ReplicaCfg) => this.game.tries.used(player, keyOf(id));
    // The value counts the attempts used, unlike letfTimes above, which counts those left.
    return { fubenInfos: rows.map((row) => ({ key: row.id, value: used(row) })) };
  }

  /** Returns the error code if the player has no attempts left or its level is too low. */
  refusalOf(player: Player, { mapType, fubenId }: Dungeon): number | undefined {
    const { tables, tries } = this.game;
    // A defence depends on its attempts alone: level and rebirth are not compared, and fubenId is
    // ignored.
    if (mapType === MapType.DEFENSE) {
      return this.describeDefense(player).letfTimes > 0 ? undefined : Refusal.NO_TRIES;
    }
    // Other map types find no row and are refused like a dungeon without attempts. With a max of
    // 2, two wins give 2 >= 2 and block the third entry.
    const row = mapType === MapType.TEAM_DUNGEON ? tables.Replica[fubenId] : undefined;
    if (!row || tries.used(player, keyOf(row.id)) >= row.max) return Refusal.NO_TRIES;
    if (player.role.level < row.lv) return Refusal.LEVEL;
    return player.rebirth < row.rebirth ? Refusal.REBIRTH : undefined;
  }

  requireEntry(player: Player, dungeon: Dungeon): void {
    const refusal = this.refusalOf(player, dungeon);
    // The code is tested for truth, so refusalOf() must not return a code of 0, which would let
    // the player in.
    if (refusal) refuse(refusal, dungeon);
  }

  // ---- fights of parties

  /** Starts the fight of a party after the clients have been notified. */
  start({ dungeon, members, persons }: Party): void {
    const fight =
      dungeon.mapType === MapType.DEFENSE
        ? this.startDefense(members)
        : this.startTeam(this.game.tables.Replica[dungeon.fubenId]!, members);
    // Robots get no entry, so left() can tell from this map whether a real player still needs the
    // fight.
    for (const person of persons) this.fights.set(person, fight);
  }

  private startTeam(row: ReplicaCfg, members: readonly Player[]): PartyFight {
    // Reads the fight that is assigned further down, so it must not run before the constructor of
    // PartyFight has returned.
    const finish = (win: boolean) => {
      fight.instance.end();
      const { best } = fight;
      for (const player of fight.instance.players) {
        // A lost fight costs no attempt, because only reward() uses one.
        const itemDTO = win ? this.reward(player, row, player.id === best) : [];
        player.push(2104, { id: row.id, win, itemDTO });
      }
    };
    const fight = new PartyFight(this.game, {
      ...row,
      timeOut: () => finish(false),
      cleared: () => finish(true),
    });
    fight.enter(members);
    fight.instance.populate();
    return fight;
  }

  private reward(player: Player, { id, reward, mvpReward }: ReplicaCfg, isBest: boolean) {
    const won: ItemCount[] = [...reward, ...(isBest ? mvpReward : [])];
    this.game.tries.use(player, keyOf(id));
    this.game.actionCounter.report(player, 'clearedTeamDungeon', id);
    return this.game.goods.give(player, won);
  }

  private startDefense(members: readonly Player[]): PartyFight {
    const defense = new Defense(this.game, (player, stood) => this.rewardDefender(player, stood));
    this.defenses.set(defense.fight, defense);
    defense.start(members);
    return defense.fight;
  }

  /**
   * Uses the attempt in either case. Without a row in stood, the message reports a defeat and the
   * prize starts from an empty list.
   */
  private rewardDefender(player: Player, stood: GuardmonsterCfg | undefined): void {
    this.game.tries.use(player, DEFENSE);
    if (stood) this.game.actionCounter.report(player, 'defended', stood.id);
    const itemDTO = givePrize(this.game, player, '守护仙灵', stood?.reward ?? []);
    player.push(1983, { id: 1, win: stood !== undefined, itemDTO });
  }

  defenseOf(player: Player): Defense | undefined {
    const fight = this.fights.get(player);
    return fight && this.defenses.get(fight);
  }

  private othersWith(player: Player): Player[] {
    const { players = [] } = this.fights.get(player)?.instance ?? {};
    return players.filter((other) => other !== player);
  }

  private revive(player: Player, cmd: 1985 | 2105, guid: number, yb: boolean) {
    const fight = this.fights.get(player);
    if (!fight) refuse(Refusal.NOT_YET, { guid });
    // A refusal ends the command here, so the others only hear of revivals that took place.
    fight.revive(player, guid, yb);
    for (const other of this.othersWith(player)) other.push(cmd, { ...ok, guid });
    return { ...ok, guid };
  }

  private exit(player: Player) {
    // Players with a reward see it first, and leave the map later.
    const staysAWhile = this.defenseOf(player)?.settle(player);
    // The lookup keeps the command from moving a player who is in no party fight. Such a player
    // still gets ok.
    if (!staysAWhile && this.fights.has(player)) this.game.maps.toField(player);
    return ok;
  }

  /** Removes a player who has returned to a field or disconnected. */
  left(player: Player): void {
    // Read before the entry is deleted. If two players share a defence, the first to leave keeps
    // it registered, because the other's entry still holds the fight; the second one removes it.
    const fight = this.fights.get(player);
    this.fights.delete(player);
    if (fight && ![...this.fights.values()].includes(fight)) this.defenses.delete(fight);
  }
}
