import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import type {
  FourteenLoginGetInfo_S2C_Msg,
  FourteenLoginGetReward_C2S_Msg,
  FourteenLoginGetReward_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { clamp } from '#framework/values/numbers';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.FOURTEEN_LOGIN]: FourteenLoginService;
  }
}

export const GiftState = { AHEAD: 0, READY: 1, CLAIMED: 2 } as const;

/** Messages of the gifts for the first days with a login. Days count from 0. */
export class FourteenLoginService extends Service {
  readonly days = 7;
  /** Total number of days with a login. */
  loginTotalDay = 0;
  /** State of the gifts by day; 0 for an unclaimed gift. */
  private status: number[] = [];

  override onRegister(): void {
    super.onRegister();
    this.onReply(2161, this.fourteenLoginGetInfo_S2C);
    this.onReply(2162, this.fourteenLoginGetReward_S2C);
  }

  getStatus(day: number): number {
    if (day >= this.loginTotalDay) return GiftState.AHEAD;
    return this.status[day] ? GiftState.CLAIMED : GiftState.READY;
  }

  /** Returns the first day with an unclaimed gift, or the last day with a login. */
  getSelectedIndex(): number {
    for (let day = 0; day < this.days; day++) {
      if (this.getStatus(day) === GiftState.READY) return day;
    }
    return clamp(this.loginTotalDay - 1, 0, this.days - 1);
  }

  hasRedPoint(): boolean {
    return this.status.slice(0, Math.min(this.days, this.loginTotalDay)).includes(0);
  }

  isShowIcon(): boolean {
    return this.loginTotalDay < this.days || this.hasRedPoint();
  }

  fourteenLoginGetInfo_C2S(): void {
    this.send(2161);
  }

  fourteenLoginGetReward_C2S(request: FourteenLoginGetReward_C2S_Msg): void {
    this.ask(2162, request);
  }

  private fourteenLoginGetInfo_S2C({ data }: NetData<FourteenLoginGetInfo_S2C_Msg>): void {
    this.loginTotalDay = data.totalDay;
    this.status = data.infos ?? [];
    dispatch(Events.SEVEN_LOGIN_CHANGED);
  }

  private fourteenLoginGetReward_S2C({ data }: NetData<FourteenLoginGetReward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.status[data.day ?? 0] = 1;
    dispatch(Events.SEVEN_LOGIN_CHANGED);
  }
}
