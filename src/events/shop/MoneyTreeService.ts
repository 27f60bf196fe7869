import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showGetRewards } from '#framework/modules/popups';
import type { MoneyTreeGetInfo_S2C_Msg, Shake_S2C_Msg } from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { Currency } from '#tables/items/Currency';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { MoneyTreeProxy } from './MoneyTreeProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.MONEY_TREE]: MoneyTreeService;
  }
}

export class MoneyTreeService extends Service {
  private get tree(): MoneyTreeProxy {
    return singleton(MoneyTreeProxy);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2771, this.moneyTreeGetInfo_S2C);
    this.onReply(2772, this.shake_S2C);
  }

  moneyTreeGetInfo_C2S(): void {
    this.send(2771);
  }

  shake_C2S(useYuanbao: boolean): void {
    this.ask(2772, { useYuanbao });
  }

  private moneyTreeGetInfo_S2C({ data }: NetData<MoneyTreeGetInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { tree } = this;
    tree.count = data.count ?? 0;
    tree.shakeCD = 0;
    if (data.lastShake) tree.coolFrom(data.lastShake);
    dispatch(Events.MONEY_TREE_CHANGED);
  }

  /** Handles a shake. A paid one does not delay the next free one. */
  private shake_S2C({ data }: NetData<Shake_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { tree } = this;
    tree.count = data.count ?? 0;
    if (data.lastShake) tree.coolFrom(data.lastShake);
    tree.baoji = data.times ?? 0;
    const coins = singleton(GoodsConfigParse).getItemVOByArr([Currency.COIN, data.coin ?? 0]);
    showGetRewards([coins]);
    dispatch(Events.MONEY_TREE_CHANGED);
  }
}
