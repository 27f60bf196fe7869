import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { EntryDTO5, RankDTO } from '#framework/net/messages.generated';

/** Rankings as the server last sent them, by type, and the comparison of the hero with another player. */
export class RankModel {
  readonly ranks = new Map<number, readonly RankDTO[]>();
  private readonly myRanks = new Map<number, RankDTO | undefined>();
  /** Compared values of the hero. Those of the other player have the same order. */
  comSelfRanks: readonly EntryDTO5[] = [];
  comOtherRanks: readonly EntryDTO5[] = [];

  getRankInfo(type: number): readonly RankDTO[] {
    return this.ranks.get(type) ?? [];
  }

  /** Returns the hero's own entry in a ranking. */
  getSelfRankInfo(type: number): RankDTO | undefined {
    return this.myRanks.get(type);
  }

  requestSigleRank(type: number): void {
    getProxySync(ServiceId.RANK)?.getRankInfo_C2S({ type });
  }

  compareInfo(): void {
    getProxySync(ServiceId.RANK)?.rankContrastByType_C2S();
  }

  // ---- updates from the server

  setRankInfo(type: number, list: readonly RankDTO[], own?: RankDTO): void {
    this.ranks.set(type, list);
    this.myRanks.set(type, own);
  }

  setCampleteData(own: readonly EntryDTO5[], other: readonly EntryDTO5[]): void {
    this.comSelfRanks = own;
    this.comOtherRanks = other;
  }
}
