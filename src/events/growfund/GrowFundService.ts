import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  JijinBuy_S2C_Msg,
  JijinChange_S2C_Msg,
  JijinGetAward_S2C_Msg,
  JijinGetInfo_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { GrowFundDB } from '#tables/shop/GrowFundDB';
import { showGoods } from '#ui/items/showGoods';
import { GrowFundModel } from './GrowFundModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.GROW_FUND]: GrowFundService;
  }
}

export class GrowFundService extends Service {
  private get model(): GrowFundModel {
    return singleton(GrowFundModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2481, this.jijinGetInfo_S2C);
    this.onReply(2482, this.jijinGetAward_S2C);
    this.onReply(2483, this.jijinChange_S2C);
    this.onReply(2484, this.jijinBuy_S2C);
  }

  jijinGetInfo_C2S(): void {
    this.send(2481);
  }

  jijinGetAward_C2S(id: number): void {
    this.ask(2482, { id });
  }

  jijinBuy_C2S(id: number): void {
    this.ask(2484, { id });
  }

  private jijinGetInfo_S2C({ data }: NetData<JijinGetInfo_S2C_Msg>): void {
    this.model.typeData = withoutNulls(data.types);
    // Resets the table rows, which may still contain the claims of another role.
    for (const row of Object.values(singleton(GrowFundDB).fun)) {
      row!.state = Number(data.ids?.includes(row!.id) ?? false);
    }
    dispatch(Events.GROW_FUND_STATE_CHANGED);
  }

  private jijinGetAward_S2C({ data }: NetData<JijinGetAward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const row = singleton(GrowFundDB).fun[data.id];
    if (row) {
      row.state = 1;
      showGoods(row.reward);
    }
    dispatch(Events.GROW_FUND_REWARD_CHANGED);
  }

  private jijinChange_S2C({ data }: NetData<JijinChange_S2C_Msg>): void {
    const { change } = data;
    if (!this.checkSuccess(data) || !change) return;
    const { typeData } = this.model;
    const index = typeData.findIndex(({ key }) => key === change.key);
    // Ignores progress that arrives before the list of funds. Screens would take the missing fund for a finished one.
    if (index < 0) return;
    typeData[index] = change;
    dispatch(Events.GROW_FUND_REWARD_CHANGED);
  }

  /** Handles the purchase of a fund. After a payment with real money the message arrives without a request. */
  private jijinBuy_S2C({ data }: NetData<JijinBuy_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const fund = this.model.typeData[data.id - 1];
    if (fund) fund.state = 1;
    dispatch(Events.GROW_FUND_STATE_CHANGED);
  }
}
