import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { upperLayers } from '#framework/upperLayers';
import { ChallengeFubenProxy } from '#pve/challenge/ChallengeFubenProxy';
import { Matching } from '#pve/challenge/ChallengeFubenService';
import type { IntegralCfg } from '#tables/arena/IntegralCfg';
import { KuafuPkDB } from '#tables/arena/KuafuPkDB';
import { MapType } from '#tables/map/MapType';
import { checkMapType } from '#world/map/checkMapType';

const NO_TRIES = 2611;
export const DUEL_TAB = 1;

/** State of the hero's duels with players of other servers. */
export class DuelModel {
  /** Number of duels today. */
  kuafuPkChallengeCount = 0;
  /** Score that the hero has gained today. It opens the chests. */
  score = 0;
  /** Total score, which decides the hero's tier in the duels. Spending points does not reduce it. */
  allSocre = 0;
  /** Number of the hero's tier in the duels. */
  paragraph = 0;
  /** Rank among all players; 0 without one. */
  kuafuRank = 0;
  /** Ids of the chests claimed today. */
  rewardInfos: readonly number[] = [];
  /** Whether duels are open; undefined until the server has sent it. */
  kuafuPkIsOpen: boolean | undefined;
  kuafuPkIsWin = false;
  /** Whether the search for the next opponent starts right after each duel. */
  isKuafupkAutoBattle = false;

  init(): void {
    timerUtil.add(1000, this.tick, this);
  }

  private get party(): ChallengeFubenProxy {
    return singleton(ChallengeFubenProxy);
  }

  get duelsLeft(): number {
    const { mateNumber = 0 } = singleton(KuafuPkDB).sanqianCfg ?? {};
    return Math.max(0, mateNumber - this.kuafuPkChallengeCount);
  }

  get isSearching(): boolean {
    return this.party.isMatching && this.party.matchingType === Matching.OPPONENTS;
  }

  tick(): void {
    const { sanqianCfg } = singleton(KuafuPkDB);
    if (!sanqianCfg || !Core.serverInfoVO) return;
    const isOpen = Core.serverInfoVO.checkIsInTime(sanqianCfg.time);
    if (isOpen === this.kuafuPkIsOpen) return;
    this.kuafuPkIsOpen = isOpen;
    if (!isOpen && this.isSearching) {
      showClientTips('活动已结束');
      toggle(ScreenId.KUAFU_PK_MATCHING, -1);
    }
    dispatch(Events.CROSS_DUEL_OPEN_CHANGED);
  }

  // ---- search for an opponent

  private get dungeon() {
    return { mapType: MapType.DUEL, fubenId: singleton(KuafuPkDB).sanqianCfg!.id };
  }

  startMatching(): void {
    if (!checkMapType(true)) return;
    if (this.duelsLeft === 0) showClientTips(NO_TRIES);
    else if (!this.kuafuPkIsOpen) showClientTips('活动未开启');
    else {
      this.party.matchingType = Matching.OPPONENTS;
      getProxySync(ServiceId.CHALLENGE_FUBEN)?.startMatching_C2S(this.dungeon);
    }
  }

  /** Stops the search for an opponent. */
  cancelMatching(): void {
    getProxySync(ServiceId.CHALLENGE_FUBEN)?.stopMatching_C2S(this.dungeon);
    this.isKuafupkAutoBattle = false;
    dispatch(Events.CROSS_DUEL_MATCHING_CANCELLED);
  }

  /** Ends the search for an opponent. If one was found, the hero leaves before the duel starts. */
  leaveTeam(): void {
    const isThere = this.party.matchingType === Matching.OPPONENTS && this.party.teamID > 0;
    if (!isThere && !this.isSearching) return;
    getProxySync(ServiceId.CHALLENGE_FUBEN)?.teamExit_C2S(MapType.DUEL);
  }

  @d_interest(Events.SOCKET_CLOSED)
  protected lineLost(): void {
    if (this.party.matchingType !== Matching.OPPONENTS) return;
    this.party.leaveTeam();
    toggle(ScreenId.KUAFU_PK_MATCHING, -1);
  }

  // ---- rewards for the daily score

  isClaimed({ id }: IntegralCfg): boolean {
    return this.rewardInfos.includes(id);
  }

  canClaim(chest: IntegralCfg): boolean {
    return !this.isClaimed(chest) && this.score >= chest.integral;
  }

  getKuafupkSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.ARENA, DUEL_TAB)) return false;
    const mayDuel = this.kuafuPkIsOpen === true && this.duelsLeft > 0;
    return mayDuel || singleton(KuafuPkDB).integralList.some((chest) => this.canClaim(chest));
  }
}
