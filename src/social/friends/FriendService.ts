import { escapeMarkup } from '#engine/text/markup';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  EntryDTO,
  FriendsAddBlackList_S2C_Msg,
  FriendsApply_S2C_Msg,
  FriendsApplyAgree_S2C_Msg,
  FriendsApplyInfo_S2C_Msg,
  FriendsApplyRefuse_S2C_Msg,
  FriendsBlackListInfo_S2C_Msg,
  FriendsDelete_S2C_Msg,
  FriendsGift_S2C_Msg,
  FriendsOneKeyApply_S2C_Msg,
  FriendsPushApply_S2C_Msg,
  FriendsRecommend_S2C_Msg,
  FriendsRemoveBlackList_S2C_Msg,
  GetFriendsInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { getRealName } from '#framework/text/getRealName';
import { showClientTips } from '#framework/tips/SystemTips';
import { FriendModel } from './FriendModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.FRIEND]: FriendService;
  }
}

export class FriendService extends Service {
  private get model(): FriendModel {
    return singleton(FriendModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2001, this.getFriendsInfo_S2C);
    this.onReply(2002, this.friendsRecommend_S2C);
    this.onReply(2003, this.friendsApply_S2C);
    this.onReply(2004, this.friendsOneKeyApply_S2C);
    this.onReply(2005, this.friendsApplyInfo_S2C);
    this.onReply(2006, this.friendsApplyAgree_S2C);
    this.onReply(2007, this.friendsApplyRefuse_S2C);
    this.onReply(2008, this.friendsPushApply_S2C);
    this.onReply(2009, this.friendsAddBlackList_S2C);
    this.onReply(2010, this.friendsDelete_S2C);
    this.onReply(2011, this.friendsRemoveBlackList_S2C);
    this.onReply(2012, this.friendsGift_S2C);
    this.onReply(2013, this.friendsBlackListInfo_S2C);
  }

  // ---- friends

  getFriendsInfo_C2S(): void {
    this.send(2001);
  }

  private getFriendsInfo_S2C({ data }: NetData<GetFriendsInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.setFriends(data.friends ?? []);
    dispatch(Events.FRIEND_LIST_CHANGED);
  }

  friendsDelete_C2S(targetId: number): void {
    this.ask(2010, { targetId });
  }

  private friendsDelete_S2C({ data }: NetData<FriendsDelete_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    if (data.roleId) {
      this.model.removeFriend(data.roleId);
      showClientTips('删除好友成功');
    }
    dispatch(Events.FRIEND_LIST_CHANGED);
  }

  friendsGift_C2S(targetId: number): void {
    this.ask(2012, { targetId });
  }

  private friendsGift_S2C({ data }: NetData<FriendsGift_S2C_Msg>): void {
    if (this.checkSuccess(data)) showClientTips('送礼成功');
  }

  // ---- requests for friendship from the hero

  friendsRecommend_C2S(): void {
    this.send(2002);
  }

  private friendsRecommend_S2C({ data }: NetData<FriendsRecommend_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.recommendList = data.friends ?? [];
    dispatch(Events.FRIEND_RECOMMENDATIONS_CHANGED);
  }

  /** Asks a player for friendship. Returns false if the request was not sent. */
  friendsApply_C2S(targetName: string): boolean {
    return this.ask(2003, { targetName });
  }

  private friendsApply_S2C({ data }: NetData<FriendsApply_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    showClientTips(`对${escapeMarkup(data.targetName ?? '')}玩家申请好友成功`);
  }

  friendsOneKeyApply_C2S(targetId: number[]): void {
    this.ask(2004, { targetId });
  }

  private friendsOneKeyApply_S2C({ data }: NetData<FriendsOneKeyApply_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    showClientTips('申请成功');
    // Requests other recommendations, because the hero has now asked all recommended players.
    this.friendsRecommend_C2S();
  }

  // ---- requests for friendship from other players

  friendsApplyInfo_C2S(): void {
    this.send(2005);
  }

  private friendsApplyInfo_S2C({ data }: NetData<FriendsApplyInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.applyList = data.friends ?? [];
    this.model.isChange = false;
    dispatch(Events.FRIEND_APPLICATIONS_CHANGED);
  }

  private friendsPushApply_S2C({ data }: NetData<FriendsPushApply_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.isChange = true;
    dispatch(Events.FRIEND_APPLICATION_ARRIVED);
  }

  friendsApplyAgree_C2S(targetId: number[]): void {
    this.ask(2006, { targetId });
  }

  private friendsApplyAgree_S2C({ data }: NetData<FriendsApplyAgree_S2C_Msg>): void {
    if (this.checkSuccess(data))
      this.endApplications(data.entrys, '好友申请通过', '好友申请不通过');
  }

  friendsApplyRefuse_C2S(targetId: number[]): void {
    this.ask(2007, { targetId });
  }

  private friendsApplyRefuse_S2C({ data }: NetData<FriendsApplyRefuse_S2C_Msg>): void {
    if (this.checkSuccess(data)) this.endApplications(data.entrys, '拒绝好友申请', '奇怪的不通过');
  }

  private endApplications(
    entries: readonly (EntryDTO | null)[] = [],
    done: string,
    failed: string,
  ): void {
    const tips = entries.map((entry) => {
      const { guid = 0, count = 0 } = entry ?? {};
      const { name = '' } = this.model.applyList.find(({ id }) => id === guid) ?? {};
      this.model.removeApplicant(guid);
      return count > 0 ? done : `${escapeMarkup(getRealName(name))}${failed}`;
    });
    // Shows equal tips only once if the player has answered several requests at the same time.
    for (const tip of new Set(tips)) showClientTips(tip);
    dispatch(Events.FRIEND_APPLICATIONS_CHANGED);
  }

  // ---- blocked players

  friendsBlackListInfo_C2S(): void {
    this.send(2013);
  }

  private friendsBlackListInfo_S2C({ data }: NetData<FriendsBlackListInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.setBlackList(data.friends ?? []);
    dispatch(Events.BLACK_LIST_CHANGED);
  }

  friendsAddBlackList_C2S(targetId: number): void {
    this.ask(2009, { targetId });
  }

  private friendsAddBlackList_S2C({ data }: NetData<FriendsAddBlackList_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    if (data.roleId) {
      this.model.removeFriend(data.roleId);
      this.friendsBlackListInfo_C2S();
      showClientTips('移动到黑名单成功');
    }
    dispatch(Events.FRIEND_LIST_CHANGED);
  }

  friendsRemoveBlackList_C2S(targetId: number): void {
    this.ask(2011, { targetId });
  }

  private friendsRemoveBlackList_S2C({ data }: NetData<FriendsRemoveBlackList_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    if (data.roleId) {
      const { blackList } = this.model;
      this.model.setBlackList(blackList.filter(({ id }) => id !== data.roleId));
      showClientTips('移除黑名单成功');
    }
    dispatch(Events.BLACK_LIST_CHANGED);
  }
}
