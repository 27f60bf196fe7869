import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import type {
  ActivateGod_C2S_Msg,
  ActivateGod_S2C_Msg,
  GetGodBookInfo_S2C_Msg,
  UpgradeGod_C2S_Msg,
  UpgradeGod_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { $DD } from '#tables/DD';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.GOD_BOOK]: GodBookService;
  }
}

/** Messages of the collection of gods. */
export class GodBookService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(2631, this.getGodBookInfo_S2C);
    this.onReply(2632, this.activateGod_S2C);
    this.onReply(2633, this.upgradeGod_S2C);
  }

  getGodBookInfo_C2S(): void {
    this.send(2631);
  }

  private getGodBookInfo_S2C({ data }: NetData<GetGodBookInfo_S2C_Msg>): void {
    for (const { key, value } of withoutNulls(data.godList)) setLevel(key, value);
    dispatch(Events.GOD_BOOK_CHANGED);
  }

  activateGod_C2S(request: ActivateGod_C2S_Msg): void {
    this.ask(2632, request);
  }

  private activateGod_S2C({ data }: NetData<ActivateGod_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    setLevel(data.godId, data.level);
    dispatch(Events.GOD_ACTIVATED);
  }

  upgradeGod_C2S(request: UpgradeGod_C2S_Msg): void {
    this.ask(2633, request);
  }

  private upgradeGod_S2C({ data }: NetData<UpgradeGod_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    setLevel(data.godId, data.level);
    dispatch(Events.GOD_BOOK_CHANGED);
  }
}

function setLevel(id = 0, level = 1): void {
  const god = $DD.Godbook[id];
  if (god) Object.assign(god, { isActivite: true, level });
}
