import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showGetRewards } from '#framework/modules/popups';
import type {
  BuyNumChange_S2C_Msg,
  GiftActivityGetInfo_S2C_Msg,
  GiftDTO,
  SaveGiftGetReward_C2S_Msg,
  SaveGiftGetReward_S2C_Msg,
  SaveGiftInfo_C2S_Msg,
  SaveGiftInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { GiftActivityModel } from './GiftActivityModel';
import { giftOf } from './giftOf';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.GIFT_ACTIVITY]: GiftActivityService;
  }
}

/** Throttle time of 0, so that quick taps on several tabs request each of them. */
const UNLIMITED = 0;

export class GiftActivityService extends Service {
  private get model(): GiftActivityModel {
    return singleton(GiftActivityModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2300, this.giftActivityGetInfo_S2C);
    this.onReply(2301, this.saveGiftInfo_S2C);
    this.onReply(2302, this.saveGiftGetReward_S2C);
    this.onReply(2303, this.buyNumChange_S2C);
  }

  giftActivityGetInfo_C2S(): void {
    this.send(2300);
  }

  saveGiftInfo_C2S(request: SaveGiftInfo_C2S_Msg): void {
    this.send(2301, request, UNLIMITED);
  }

  saveGiftGetReward_C2S(request: SaveGiftGetReward_C2S_Msg): void {
    this.ask(2302, request);
  }

  private giftActivityGetInfo_S2C({ data }: NetData<GiftActivityGetInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.tabs = withoutNulls(data.activityInfos);
    this.model.gifts.clear();
    dispatch(Events.GIFT_ACTIVITY_TABS_CHANGED);
  }

  private saveGiftInfo_S2C({ data }: NetData<SaveGiftInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const gifts = withoutNulls(data.items);
    this.model.gifts.set(data.type, gifts);
    this.model.curTitle = gifts[0];
    dispatch(Events.GIFT_ACTIVITY_GIFTS_LOADED);
  }

  private saveGiftGetReward_S2C({ data }: NetData<SaveGiftGetReward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { id = '', curCount = 0, serviceCount = 0 } = data;
    const gift = this.change(id, { curCount, serviceCount });
    if (gift) showGetRewards([giftOf(gift)]);
    dispatch(Events.GIFT_ACTIVITY_GIFT_CHANGED);
  }

  private buyNumChange_S2C({ data }: NetData<BuyNumChange_S2C_Msg>): void {
    this.change(data.id, { serviceCount: data.curCount });
    dispatch(Events.GIFT_ACTIVITY_GIFT_CHANGED);
  }

  private change(giftId: string, change: Partial<GiftDTO>): GiftDTO | undefined {
    const gift = [...this.model.gifts.values()].flat().find(({ id }) => id === giftId);
    if (!gift) return undefined;
    Object.assign(gift, change);
    const { curCount = 0, maxCount = 0, serviceCount = 0, serviceMaxCount = 0 } = gift;
    const isSoldOut = serviceMaxCount > 0 && serviceCount >= serviceMaxCount;
    gift.state = Number(!isSoldOut && (maxCount === 0 || curCount < maxCount));
    return gift;
  }
}
