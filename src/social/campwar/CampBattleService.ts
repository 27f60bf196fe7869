import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  EntryDTO2,
  TribeBattleCampScore_S2C_Msg,
  TribeBattleEnter_S2C_Msg,
  TribeBattleInfo_S2C_Msg,
  TribeBattleRevive_S2C_Msg,
  TribeBattleUpdateScore_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { Fights } from '#ui/instance/Fights';
import { CampBattleFight } from './CampBattleFight';
import { CampBattleProxy } from './CampBattleProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.CAMP_BATTLE]: CampBattleService;
  }
}

export class CampBattleService extends Service {
  private get war(): CampBattleProxy {
    return singleton(CampBattleProxy);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2191, this.tribeBattleEnter_S2C);
    this.onReply(2192, this.tribeBattleInfo_S2C);
    this.onReply(2193, this.tellRefusal);
    this.onReply(2194, this.tribeBattleRevive_S2C);
    this.onReply(2195, this.tribeBattleResult_S2C);
    this.onReply(2196, this.tribeBattleUpdateScore_S2C);
    this.onReply(2197, this.tribeBattleCampScore_S2C);
  }

  tribeBattleEnter_C2S(): void {
    this.ask(2191);
  }

  private tribeBattleEnter_S2C({ data }: NetData<TribeBattleEnter_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.war.enter(data.overTime ?? 0);
    toggle(ScreenId.CAMP_BATTLE, -1);
    singleton(Fights).enter(new CampBattleFight());
  }

  tribeBattleInfo_C2S(): void {
    this.send(2192);
  }

  private tribeBattleInfo_S2C({ data }: NetData<TribeBattleInfo_S2C_Msg>): void {
    this.war.isOpen = data.isOpen;
    this.war.roleDTO = data.role ?? undefined;
    dispatch(Events.CAMP_WAR_INFO_RECEIVED);
  }

  tribeBattleExit_C2S(): void {
    this.send(2193);
  }

  tribeBattleRevive_C2S(yb: boolean): void {
    this.send(2194, { yb });
  }

  private tribeBattleRevive_S2C({ data }: NetData<TribeBattleRevive_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    toggle(ScreenId.REVIVE_2, -1);
    singleton(Fights).find(CampBattleFight)?.offerChoice();
  }

  private tribeBattleResult_S2C(): void {
    singleton(Fights).find(CampBattleFight)?.tellEnd();
  }

  // ---- scores of the hero and of the camps

  private tribeBattleUpdateScore_S2C({ data }: NetData<TribeBattleUpdateScore_S2C_Msg>): void {
    this.war.selfSocre = data.socre;
    dispatch(Events.CAMP_WAR_SELF_SCORE_CHANGED);
  }

  tribeBattleCampScore_C2S(): void {
    this.send(2197);
  }

  private tribeBattleCampScore_S2C({ data }: NetData<TribeBattleCampScore_S2C_Msg>): void {
    keep(this.war.scoreInfo, data.scoreInfo);
    keep(this.war.buffInfo, data.buffInfo);
    dispatch(Events.CAMP_WAR_CAMP_SCORES_CHANGED);
  }
}

function keep(
  known: Partial<Record<string, number>>,
  entries: TribeBattleCampScore_S2C_Msg['scoreInfo'],
): void {
  for (const { key = '', value = 0 } of withoutNulls<EntryDTO2>(entries)) known[key] = value;
}
