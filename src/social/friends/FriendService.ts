import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  FriendsBlackListInfo_S2C_Msg,
  GetFriendsInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { FriendModel } from './FriendModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.FRIEND]: FriendService;
  }
}

export class FriendService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(2001, this.getFriendsInfo_S2C);
    this.onReply(2013, this.friendsBlackListInfo_S2C);
  }

  getFriendsInfo_C2S(): void {
    this.send(2001);
  }

  friendsBlackListInfo_C2S(): void {
    this.send(2013);
  }

  private getFriendsInfo_S2C({ data }: NetData<GetFriendsInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    singleton(FriendModel).friends = data.friends ?? [];
    dispatch(Events.FRIEND_LIST_CHANGED);
  }

  private friendsBlackListInfo_S2C({ data }: NetData<FriendsBlackListInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const entries = (data.friends ?? []).map((player) => [player.id, player]);
    singleton(FriendModel).blackDic = Object.fromEntries(entries);
    dispatch(Events.BLACK_LIST_CHANGED);
  }
}
