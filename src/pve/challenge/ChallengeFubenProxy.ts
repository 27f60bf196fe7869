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

/** Parties, and the dungeons that they go to. */
export class ChallengeFubenProxy {
  // ---- the party

  /** 0 while the hero is in none. */
  teamID = 0;
  /** The leader first. */
  playList: readonly TeamPlayerDTO[] | undefined;
  /** The party that has gone, or is about to go, into a dungeon. */
  playList2: readonly TeamPlayerDTO[] = [];
  isMatching = false;
  /** 1 looks for companions, 2 for opponents of another server. */
  matchingType = 0;
  matchTimer = 0;
  /** When a full party sets off. */
  enterFubenTimer = 0;
  /** Where the party wants to go. */
  matchingMapType: number | undefined;
  matchingFubenID: number | undefined;
  /** What is chosen on the screen of challenges. */
  fubenMapType: number | undefined;
  fubenID: number | undefined;
  fubenPageIndex = 0;
  isInvitation = false;
  /** Until when each friend is not to be invited again. */
  readonly invitingPlayerCD: Partial<Record<number, number>> = {};

  // ---- the fight of a party

  overTimer = 0;
  readonly playerDamageList = new Map<number, EntryDTO9>();

  // ---- the defence

  /** How often the party may still go today; unknown before the server has told. */
  times: number | undefined;
  curBoci = 0;
  nextBociTime = 0;
  /** Until when the newest wave is announced. */
  bociTishiTime = 0;
  buffData: Partial<Record<number, number>> = {};
  buffCdTime = 0;
  /** Whom the party defends. */
  longzhuID: number | undefined;

  // ---- team dungeons

  /** How often the hero has cleared each of them today. */
  readonly teamFubenInfo: Partial<Record<number, EntryDTO3>> = {};

  get isFull(): boolean {
    return (this.playList?.length ?? 0) >= PARTY_SIZE;
  }

  /** Whether the hero looks for companions or an opponent, or waits for its party to set off. */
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

  /** Why the hero may not go to a dungeon: a result code. Buttons and red dots ask here, too. */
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

  /** The server has let the party in. */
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
