import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  ActivateShenwu_C2S_Msg,
  ActivateShenwu_S2C_Msg,
  GetShenwuInfo_S2C_Msg,
  UnlockClue_C2S_Msg,
  UnlockClue_S2C_Msg,
  UpgradeShenwu_C2S_Msg,
  UpgradeShenwu_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { CluesModel } from './CluesModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.SHENWU]: ShenwuService;
  }
}

export class ShenwuService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(2621, this.getShenwuInfo_S2C);
    this.onReply(2622, this.unlockClue_S2C);
    this.onReply(2623, this.activateShenwu_S2C);
    this.onReply(2624, this.upgradeShenwu_S2C);
  }

  getShenwuInfo_C2S(): void {
    this.send(2621);
  }

  unlockClue_C2S(request: UnlockClue_C2S_Msg): void {
    this.ask(2622, request);
  }

  activateShenwu_C2S(request: ActivateShenwu_C2S_Msg): void {
    this.ask(2623, request);
  }

  upgradeShenwu_C2S(request: UpgradeShenwu_C2S_Msg): void {
    this.ask(2624, request);
  }

  private getShenwuInfo_S2C({ data }: NetData<GetShenwuInfo_S2C_Msg>): void {
    singleton(CluesModel).load(data);
  }

  private unlockClue_S2C({ data }: NetData<UnlockClue_S2C_Msg>): void {
    if (this.checkSuccess(data)) singleton(CluesModel).unlockClue(data.clueId);
  }

  private activateShenwu_S2C({ data }: NetData<ActivateShenwu_S2C_Msg>): void {
    if (this.checkSuccess(data)) singleton(CluesModel).activate(data.shenwuId, data.level);
  }

  private upgradeShenwu_S2C({ data }: NetData<UpgradeShenwu_S2C_Msg>): void {
    if (this.checkSuccess(data)) singleton(CluesModel).upgrade(data.shenwuId, data.level);
  }
}
