import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { EntryDTO5, RankDTO } from '#framework/net/messages.generated';

/** The rank lists as they last came, by their numbers, and how the hero compares with another one. */
export class RankModel {
  readonly ranks = new Map<number, readonly RankDTO[]>();
  private readonly myRanks = new Map<number, RankDTO | undefined>();
  /** The same aspects in the same order, of the hero and of the other one. */
  comSelfRanks: readonly EntryDTO5[] = [];
  comOtherRanks: readonly EntryDTO5[] = [];

  getRankInfo(type: number): readonly RankDTO[] {
    return this.ranks.get(type) ?? [];
  }

  /** The hero's own entry. */
  getSelfRankInfo(type: number): RankDTO | undefined {
    return this.myRanks.get(type);
  }

  requestSigleRank(type: number): void {
    getProxySync(ServiceId.RANK)?.getRankInfo_C2S({ type });
  }

  compareInfo(): void {
    getProxySync(ServiceId.RANK)?.rankContrastByType_C2S();
  }

  // ---- what the server says

  setRankInfo(type: number, list: readonly RankDTO[], own?: RankDTO): void {
    this.ranks.set(type, list);
    this.myRanks.set(type, own);
  }

  setCampleteData(own: readonly EntryDTO5[], other: readonly EntryDTO5[]): void {
    this.comSelfRanks = own;
    this.comOtherRanks = other;
  }
}
