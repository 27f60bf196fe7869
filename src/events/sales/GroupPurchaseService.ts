import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  GroupPurchase_Buy_C2S_Msg,
  GroupPurchase_Buy_S2C_Msg,
  GroupPurchase_Push_S2C_Msg,
  GroupPurchaseInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { showClaimed } from '../frame/rewards';
import { GroupPurchaseModel } from './GroupPurchaseModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.GROUP_PURCHASE]: GroupPurchaseService;
  }
}

export class GroupPurchaseService extends Service {
  private get model(): GroupPurchaseModel {
    return singleton(GroupPurchaseModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2871, this.groupPurchaseInfo_S2C);
    this.onReply(2872, this.groupPurchase_Buy_S2C);
    this.onReply(2873, this.groupPurchase_Push_S2C);
  }

  groupPurchaseInfo_C2S(): void {
    this.send(2871);
  }

  groupPurchase_Buy_C2S(request: GroupPurchase_Buy_C2S_Msg): void {
    this.ask(2872, request);
  }

  private groupPurchaseInfo_S2C({ data }: NetData<GroupPurchaseInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { code: _, groupPurchase, ranks, ...rest } = data;
    // Creates a new model first, to reset the values that are missing from the reply.
    Object.assign(this.model, new GroupPurchaseModel(), rest, {
      groupPurchase: withoutNulls(groupPurchase),
      ranks: withoutNulls(ranks),
    });
    if (this.model.endTime === 0) toggle(ScreenId.GROUP_PURCHASE, -1);
    dispatch(Events.GROUP_PURCHASE_LOADED);
  }

  private groupPurchase_Buy_S2C({ data }: NetData<GroupPurchase_Buy_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const tier = this.model.groupPurchase.find(({ id }) => id === data.id);
    if (tier) tier.buyCount = data.buyCount ?? 0;
    showClaimed(data.rewards);
    dispatch(Events.GROUP_PURCHASE_CHANGED);
  }

  /**
   * Updates the total that all players have paid. The message calls it `userWealth`, as if it belonged to one player.
   */
  private groupPurchase_Push_S2C({ data }: NetData<GroupPurchase_Push_S2C_Msg>): void {
    this.model.serverWealth = data.userWealth ?? 0;
    dispatch(Events.GROUP_PURCHASE_CHANGED);
  }
}
