import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  TitleActivate_C2S_Msg,
  TitleActivate_S2C_Msg,
  TitleDeactivate_S2C_Msg,
  TitleEquip_C2S_Msg,
  TitleEquip_S2C_Msg,
  TitleGetInfo_S2C_Msg,
  TitleOnlineTime_S2C_Msg,
  TitleUpgrade_C2S_Msg,
  TitleUpgrade_S2C_Msg,
  UpdateEquipedTitle_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { FightController } from '#world/units/FightController';
import { TitleModel } from './TitleModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.TITLE]: TitleService;
  }
}

/** Messages of the titles. */
export class TitleService extends Service {
  private get titles(): TitleModel {
    return singleton(TitleModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2241, this.titleGetInfo_S2C);
    this.onReply(2242, this.titleActivate_S2C, isAnswer);
    this.onReply(2243, this.titleEquip_S2C);
    this.onReply(2244, this.titleUpgrade_S2C, isAnswer);
    this.onReply(2245, this.updateEquipedTitle_S2C);
    this.onReply(2246, this.titleDeactivate_S2C);
    this.onReply(2247, this.titleOnlineTime_S2C);
  }

  titleGetInfo_C2S(): void {
    this.send(2241);
  }

  titleActivate_C2S(request: TitleActivate_C2S_Msg): void {
    this.ask(2242, request);
  }

  /** Puts on a title, or takes it off if the hero is wearing it. */
  titleEquip_C2S(request: TitleEquip_C2S_Msg): void {
    this.ask(2243, request);
  }

  titleUpgrade_C2S(request: TitleUpgrade_C2S_Msg): void {
    this.ask(2244, request);
  }

  titleOnlineTime_C2S(): void {
    this.send(2247);
  }

  private titleGetInfo_S2C({ data }: NetData<TitleGetInfo_S2C_Msg>): void {
    if (this.checkSuccess(data)) this.titles.takeInfo(withoutNulls(data.titles), data.titleId ?? 0);
  }

  private titleActivate_S2C({ data }: NetData<TitleActivate_S2C_Msg>): void {
    if (!this.checkSuccess(data) || !data.title) return;
    const title = this.titles.own(data.title);
    if (!title) return;
    if (title.special) this.titleEquip_C2S({ titleId: title.id });
    dispatch(Events.TITLE_ACTIVATED);
  }

  private titleEquip_S2C({ data }: NetData<TitleEquip_S2C_Msg>): void {
    if (this.checkSuccess(data)) this.wear(data.titleId ?? 0);
  }

  private titleUpgrade_S2C({ data }: NetData<TitleUpgrade_S2C_Msg>): void {
    if (!this.checkSuccess(data) || !data.title || !this.titles.own(data.title)) return;
    dispatch(Events.TITLE_UPGRADED);
  }

  private updateEquipedTitle_S2C({ data }: NetData<UpdateEquipedTitle_S2C_Msg>): void {
    singleton(FightController).getEntity(data.id)?.setTitle(data.titleId);
  }

  private titleDeactivate_S2C({ data: { titleId } }: NetData<TitleDeactivate_S2C_Msg>): void {
    this.titles.withdraw(titleId);
    if (Core.hero!.titleid === titleId) this.wear(0);
    else dispatch(Events.TITLE_EQUIPPED);
  }

  private titleOnlineTime_S2C({ data }: NetData<TitleOnlineTime_S2C_Msg>): void {
    this.titles.onlineTime = data.time || 0;
    Core.unitEntity?.unit?.setSpecialTitle(this.titles.onlineTime);
  }

  private wear(titleId: number): void {
    Core.hero!.titleid = titleId;
    Core.unitEntity?.unit?.setTitle(titleId);
    dispatch(Events.TITLE_EQUIPPED);
  }
}

/** Returns whether a message answers the hero's own request, because titles are also given automatically. */
const isAnswer = ({ title }: TitleActivate_S2C_Msg, { titleId }: TitleActivate_C2S_Msg): boolean =>
  !title || title.titleId === titleId;
