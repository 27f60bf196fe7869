import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  PrivilegeCardActivate_C2S_Msg,
  PrivilegeCardActivate_S2C_Msg,
  PrivilegeCardGetInfo_S2C_Msg,
  PrivilegeCardReceive_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { $DD } from '#tables/DD';
import { showGoods } from '#ui/items/showGoods';
import { VipCardModel } from './VipCardModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.VIP_CARD]: VipCardService;
  }
}

export class VipCardService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(2401, this.privilegeCardGetInfo_S2C);
    this.onReply(2402, this.privilegeCardActivate_S2C, isAnswer);
    this.onReply(2403, this.privilegeCardReceive_S2C);
  }

  privilegeCardGetInfo_C2S(): void {
    this.send(2401);
  }

  privilegeCardActivate_C2S(cardId: number): void {
    this.ask(2402, { cardId });
  }

  privilegeCardReceive_C2S(cardId: number): void {
    this.ask(2403, { cardId });
  }

  private privilegeCardGetInfo_S2C({ data }: NetData<PrivilegeCardGetInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const model = singleton(VipCardModel);
    model.initData();
    for (const card of withoutNulls(data.privilegeCard)) model.update(card);
    dispatch(Events.PRIVILEGE_CARDS_LOADED);
  }

  /** Handles the purchase of a card. After a payment with real money the message arrives without a request. */
  private privilegeCardActivate_S2C({ data }: NetData<PrivilegeCardActivate_S2C_Msg>): void {
    if (this.checkSuccess(data)) this.cardChanged(data);
  }

  private privilegeCardReceive_S2C({ data }: NetData<PrivilegeCardReceive_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { reward = [] } = $DD.PrivilegeCard[data.privilegeCard?.id ?? 0] ?? {};
    showGoods(reward);
    this.cardChanged(data);
  }

  private cardChanged({ privilegeCard }: PrivilegeCardActivate_S2C_Msg): void {
    if (privilegeCard) singleton(VipCardModel).update(privilegeCard);
    dispatch(Events.PRIVILEGE_CARD_CHANGED);
  }
}

const isAnswer = (
  { privilegeCard }: PrivilegeCardActivate_S2C_Msg,
  { cardId }: PrivilegeCardActivate_C2S_Msg,
): boolean => !privilegeCard || privilegeCard.id === cardId;
