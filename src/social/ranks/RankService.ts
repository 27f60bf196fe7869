import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  GetRankInfo_C2S_Msg,
  GetRankInfo_S2C_Msg,
  RankContrastByType_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { RankModel } from './RankModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.RANK]: RankService;
  }
}

export class RankService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(1951, this.getRankInfo_S2C);
    this.onReply(1952, this.rankContrastByType_S2C);
  }

  getRankInfo_C2S(request: GetRankInfo_C2S_Msg): void {
    this.send(1951, request);
  }

  rankContrastByType_C2S(): void {
    this.send(1952);
  }

  private getRankInfo_S2C({ data }: NetData<GetRankInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { type = 0, ranks, selfRank } = data;
    singleton(RankModel).setRankInfo(type, withoutNulls(ranks), selfRank);
    dispatch(Events.RANK_LIST_RECEIVED, type);
  }

  private rankContrastByType_S2C({ data }: NetData<RankContrastByType_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { selfEntry, targetEntry } = data;
    singleton(RankModel).setCampleteData(withoutNulls(selfEntry), withoutNulls(targetEntry));
    dispatch(Events.RANK_CONTRAST_RECEIVED);
  }
}
