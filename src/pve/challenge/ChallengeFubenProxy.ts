import { Core } from '#framework/core/Core';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { EntryDTO3, EntryDTO9, TeamPlayerDTO } from '#framework/net/messages.generated';
import { DateUtils } from '#framework/time/DateUtils';
import { $DD } from '#tables/DD';
import { ChallengeFubenDB } from '#tables/dungeon/ChallengeFubenDB';
import { MapType } from '#tables/map/MapType';
import { findMissingRequirement, Refusal } from '#ui/instance/refusals';
import { ChallengePageId, isOpen } from './ChallengePage';

export const PARTY_SIZE = 3;

/** State of parties and their dungeons. */
export class ChallengeFubenProxy {
  // ---- the party

  /** Id of the hero's party, or 0. */
  teamID = 0;
  /** Members of the party, the leader first. */
  playList: readonly TeamPlayerDTO[] | undefined;
  /** Members of the party that has entered, or is about to enter, a dungeon. */
  playList2: readonly TeamPlayerDTO[] = [];
  isMatching = false;
  /** 1 while searching for party members, 2 while searching for opponents of another server. */
  matchingType = 0;
  matchTimer = 0;
  /** Time when a full party enters its dungeon. */
  enterFubenTimer = 0;
  /** Map type of the dungeon that the party has chosen. */
  matchingMapType: number | undefined;
  matchingFubenID: number | undefined;
  /** Map type and id selected on the screen of challenges. */
  fubenMapType: number | undefined;
  fubenID: number | undefined;
  fubenPageIndex = 0;
  isInvitation = false;
  /** Time until which a friend can't be invited again, by friend id. */
  readonly invitingPlayerCD: Partial<Record<number, number>> = {};

  // ---- the fight of a party

  overTimer = 0;
  readonly playerDamageList = new Map<number, EntryDTO9>();

  // ---- the defence against waves of monsters

  /** Number of attempts at the defence that the hero has left today. Undefined until the server has sent it. */
  times: number | undefined;
  curBoci = 0;
  nextBociTime = 0;
  /** Time until which a banner announces the latest wave. */
  bociTishiTime = 0;
  buffData: Partial<Record<number, number>> = {};
  buffCdTime = 0;
  /** Id of the unit that the party defends. */
  longzhuID: number | undefined;

  // ---- team dungeons

  /** Number of times that the hero has cleared each dungeon today, by dungeon id. */
  readonly teamFubenInfo: Partial<Record<number, EntryDTO3>> = {};

  get isFull(): boolean {
    return (this.playList?.length ?? 0) >= PARTY_SIZE;
  }

  /** Whether the hero is searching for members or an opponent, or waiting for its party to start. */
  get isGathering(): boolean {
    return Core.isMatching || this.isMatching || this.teamID > 0;
  }

  leaveTeam(): void {
    this.teamID = 0;
    this.isMatching = false;
    this.playList = undefined;
  }

  forgetDungeon(): void {
    this.matchingMapType = this.matchingFubenID = undefined;
  }

  /**
   * Returns the result code for why the hero can't enter a dungeon, or undefined if it can. Also used by buttons and
   * red dots.
   */
  refusalOf(mapType: number | undefined, id: number | undefined): number | undefined {
    if (mapType === MapType.DEFENSE) return (this.times ?? 0) > 0 ? undefined : Refusal.NO_TRIES;
    const dungeon = $DD.Replica[id ?? 0];
    if (!dungeon || this.clearsLeft(dungeon) <= 0) return Refusal.NO_TRIES;
    return findMissingRequirement(dungeon.lv, dungeon.rebirth);
  }

  clearsLeft({ id, max }: { id: number; max: number }): number {
    return max - (this.teamFubenInfo[id]?.value ?? 0);
  }

  takeDamages(players: readonly EntryDTO9[] = []): void {
    this.playerDamageList.clear();
    for (const player of players) this.playerDamageList.set(player.value!, player);
  }

  // ---- the fight of a party

  /** Prepares the fight after the server has accepted the party. */
  prepareRun(seconds: number): void {
    const now = DateUtils.serverTime;
    for (const id of [ScreenId.CHALLENGE_FUBEN, ScreenId.FUBEN_INVITATION]) toggle(id, -1);
    this.overTimer = now + 1000 * seconds;
    this.nextBociTime = now + 5000;
    this.playerDamageList.clear();
    this.leaveTeam();
  }

  // ---- red dots

  getDefenseFubenSteak(): boolean {
    return isOpen(ChallengePageId.DEFENSE) && !this.refusalOf(MapType.DEFENSE, 1);
  }

  getTeamFubenSteak(): boolean {
    const { teamFuben } = singleton(ChallengeFubenDB);
    const mayEnter = ({ id }: { id: number }) => !this.refusalOf(MapType.TEAM_DUNGEON, id);
    return isOpen(ChallengePageId.TEAM) && teamFuben.some(mayEnter);
  }
}
