import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  JingmaiActivation_C2S_Msg,
  JingmaiActivation_S2C_Msg,
  JingmaiInfo_S2C_Msg,
  JingmaiLevelUp_C2S_Msg,
  JingmaiLevelUp_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { JingmaiProxy } from './JingmaiProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.JINGMAI]: JingmaiService;
  }
}

export class JingmaiService extends Service {
  override onRegister(): void {
    super.onRegister();
    this.onReply(2041, this.jingmaiInfo_S2C);
    this.onReply(2042, this.jingmaiChanged_S2C);
    this.onReply(2043, this.jingmaiChanged_S2C);
  }

  jingmaiInfo_C2S(): void {
    this.send(2041);
  }

  jingmaiLevelUp_C2S(request: JingmaiLevelUp_C2S_Msg): void {
    this.ask(2042, request);
  }

  jingmaiActivation_C2S(request: JingmaiActivation_C2S_Msg): void {
    this.ask(2043, request);
  }

  private jingmaiInfo_S2C({ data }: NetData<JingmaiInfo_S2C_Msg>): void {
    singleton(JingmaiProxy).replace(withoutNulls(data.jingmaiList));
  }

  private jingmaiChanged_S2C({
    data,
  }: NetData<JingmaiLevelUp_S2C_Msg | JingmaiActivation_S2C_Msg>): void {
    if (this.checkSuccess(data)) singleton(JingmaiProxy).update(data);
  }
}
