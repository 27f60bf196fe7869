import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showGetRewards } from '#framework/modules/popups';
import type {
  BuyCommodity_C2S_Msg,
  BuyCommodity_S2C_Msg,
  GetMall_S2C_Msg,
  RefreshStore_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { DateUtils } from '#framework/time/DateUtils';
import { withoutNulls } from '#framework/values/lists';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { pointsOfShop } from '#tables/shop/ShopId';
import { ShopProxy } from './ShopProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.SHOP]: ShopService;
  }
}

export class ShopService extends Service {
  /** Number of pieces in the last purchase request, by goods id. The reply contains only the total of all purchases. */
  private readonly asked = new Map<number, number>();

  private get shop(): ShopProxy {
    return singleton(ShopProxy);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(1601, this.getMall_S2C);
    this.onReply(1602, this.refreshStore_S2C);
    this.onReply(1603, this.buyCommodity_S2C);
  }

  getMall_C2S(): void {
    this.send(1601);
  }

  refreshStore_C2S(): void {
    this.ask(1602);
  }

  buyCommodity_C2S(request: BuyCommodity_C2S_Msg): void {
    this.asked.set(request.mallId, request.count);
    this.ask(1603, request);
  }

  /** Handles the mystery shop's goods, which arrive without a request at midnight. */
  private getMall_S2C({ data }: NetData<GetMall_S2C_Msg>): void {
    const shops = withoutNulls(data.mallDTO);
    const mystery = shops[1];
    if (!mystery) return;
    const { shop } = this;
    shop.shopLimitData = {};
    for (const { type, commDTO, currencyValue } of shops) {
      for (const record of withoutNulls(commDTO)) shop.setBought(record);
      setPoints(type, currencyValue);
    }
    shop.setOffers(mystery.commDTO);
    shop.refreshTime = DateUtils.serverTime + (mystery.refreshTime ?? 0);
    shop.replyCount = data.replyCount ?? 0;
    dispatch(Events.SHOP_CHANGED);
  }

  private refreshStore_S2C({ data }: NetData<RefreshStore_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.shop.setOffers(data.mallDTO?.commDTO);
    this.shop.replyCount = data.replyCount ?? 0;
    dispatch(Events.MYSTERY_SHOP_REFRESHED);
  }

  private buyCommodity_S2C({ data }: NetData<BuyCommodity_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { mallId = 0, buyCount = 0, currencyValue } = data;
    this.shop.setBought({ mallId: String(mallId), buyCount });
    const goods = $DD.MallGoods[mallId];
    if (goods) {
      if (setPoints(goods.shopType, currencyValue)) dispatch(Events.HERO_MONEY_CHANGED);
      const count = goods.num * (this.asked.get(mallId) ?? 1);
      showGetRewards([singleton(GoodsConfigParse).getItemVOByArr([goods.itemId, count])]);
    }
    dispatch(Events.SHOP_CHANGED);
  }
}

/** Sets the hero's points for a shop. Returns false for shops that take no points. */
function setPoints(shop: number, count = 0): boolean {
  const id = pointsOfShop[shop];
  if (id) Core.hero!.moneyMaps[id] = { id, count };
  return id !== undefined;
}
