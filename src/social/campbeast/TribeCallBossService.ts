import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  TribeCallBossAddBuff_C2S_Msg,
  TribeCallBossAddBuff_S2C_Msg,
  TribeCallBossBuffCount_S2C_Msg,
  TribeCallBossChallenge_C2S_Msg,
  TribeCallBossChallenge_S2C_Msg,
  TribeCallBossInfo_S2C_Msg,
  TribeCallBossResult_S2C_Msg,
  TribeCallBossReviveTime_S2C_Msg,
  TribeCallBossRoleDamage_S2C_Msg,
  TribeCallBossRoleRevive_C2S_Msg,
  TribeCallBossRoleRevive_S2C_Msg,
  TribeCallBossStateChange_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { InspireKind } from '#tables/boss/InspireCfg';
import { BeastState } from '#tables/camp/FactionsBossCfg';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { Fights } from '#ui/instance/Fights';
import { CampBeastFight } from './CampBeastFight';
import { CampCallBossModel } from './CampCallBossModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.TRIBE_CALL_BOSS]: TribeCallBossService;
  }
}

const DEAD = 2;

/** Messages of the fight against the camp's beast. */
export class TribeCallBossService extends Service {
  private get model(): CampCallBossModel {
    return singleton(CampCallBossModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2171, this.tribeCallBossInfo_S2C);
    this.onReply(2173, this.tribeCallBossChallenge_S2C);
    this.onReply(2174, this.tribeCallBossResult_S2C);
    this.onReply(2175, this.tellRefusal);
    this.onReply(2176, this.tribeCallBossRoleDamage_S2C);
    this.onReply(2177, this.tribeCallBossRoleRevive_S2C);
    this.onReply(2178, this.tribeCallBossStateChange_S2C);
    this.onReply(2179, this.tribeCallBossReviveTime_S2C);
    this.onReply(2180, this.tribeCallBossAddBuff_S2C);
    this.onReply(2181, this.tribeCallBossBuffCount_S2C);
  }

  // ---- opening times of the fight

  tribeCallBossInfo_C2S(): void {
    this.send(2171);
  }

  private tribeCallBossInfo_S2C({ data }: NetData<TribeCallBossInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    for (const entry of withoutNulls(data.bossInfo)) this.model.updateBossInfo(entry);
    dispatch(Events.CAMP_BEAST_STATE_CHANGED);
  }

  private tribeCallBossStateChange_S2C({ data }: NetData<TribeCallBossStateChange_S2C_Msg>): void {
    if (!this.checkSuccess(data) || String(data.tribeId) !== Core.hero!.camp) return;
    if (data.entry) this.model.updateBossInfo(data.entry);
    dispatch(Events.CAMP_BEAST_STATE_CHANGED);
  }

  // ---- start and end of the fight

  tribeCallBossChallenge_C2S(request: TribeCallBossChallenge_C2S_Msg): void {
    this.ask(2173, request);
  }

  private tribeCallBossChallenge_S2C({ data }: NetData<TribeCallBossChallenge_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    toggle(ScreenId.CAMP_CALL_BOSS, -1);
    this.model.beginFight();
    singleton(Fights).enter(new CampBeastFight());
  }

  /** Ends the fight. All participants get rewards, also when the beast has escaped. */
  private tribeCallBossResult_S2C({ data }: NetData<TribeCallBossResult_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    if (data.bossState === DEAD) {
      this.model.setState(BeastState.OVER);
      dispatch(Events.CAMP_BEAST_STATE_CHANGED);
    }
    const { reward } = this.model.curBoss;
    singleton(Fights).showResult(true, singleton(GoodsConfigParse).getItemsByArr(reward));
  }

  tribeCallBossExit_C2S(): void {
    this.send(2175);
  }

  tribeCallBossRoleDamage_C2S(): void {
    this.send(2176);
  }

  private tribeCallBossRoleDamage_S2C({ data }: NetData<TribeCallBossRoleDamage_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.playerList = withoutNulls(data.playerList);
    dispatch(Events.CAMP_BEAST_DAMAGE_CHANGED);
  }

  // ---- revival of the hero

  private tribeCallBossReviveTime_S2C({ data }: NetData<TribeCallBossReviveTime_S2C_Msg>): void {
    singleton(Fights)
      .find(CampBeastFight)
      ?.hasDied(data.reviveTime ?? 0);
  }

  tribeCallBossRoleRevive_C2S(request: TribeCallBossRoleRevive_C2S_Msg): void {
    this.send(2177, request);
  }

  private tribeCallBossRoleRevive_S2C({ data }: NetData<TribeCallBossRoleRevive_S2C_Msg>): void {
    const fight = singleton(Fights).find(CampBeastFight);
    if (this.checkSuccess(data) && fight) fight.reviviedCount++;
  }

  // ---- damage bonuses

  tribeCallBossAddBuff_C2S(request: TribeCallBossAddBuff_C2S_Msg): void {
    this.ask(2180, request);
  }

  private tribeCallBossAddBuff_S2C({ data }: NetData<TribeCallBossAddBuff_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.bufferCount[data.type ?? 0] = data.count ?? 0;
    dispatch(Events.CAMP_BEAST_BUFFS_CHANGED);
  }

  /**
   * Updates the damage bonuses after a purchase by any member. The hero's own bonus is missing from the message if it
   * has none.
   */
  private tribeCallBossBuffCount_S2C({ data }: NetData<TribeCallBossBuffCount_S2C_Msg>): void {
    const { wholeCount = 0, personalCount = 0 } = data;
    this.model.bufferCount[InspireKind.CAMP] = wholeCount;
    if (personalCount > 0) this.model.bufferCount[InspireKind.OWN] = personalCount;
    dispatch(Events.CAMP_BEAST_BUFFS_CHANGED);
  }
}
