import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showGetRewards } from '#framework/modules/popups';
import type {
  MultiBossBossBelong_S2C_Msg,
  MultiBossBossRevive_S2C_Msg,
  MultiBossChallenge_S2C_Msg,
  MultiBossExit_S2C_Msg,
  MultiBossGetInfo_S2C_Msg,
  MultiBossGetRemainTimes_S2C_Msg,
  MultiBossResult_S2C_Msg,
  MultiBossRoleDamage_S2C_Msg,
  PersonalBossChallenge_S2C_Msg,
  PersonalBossGetInfo_S2C_Msg,
  PersonalBossOneKey_S2C_Msg,
  PersonalBossResult_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { bossSettings } from '#tables/boss/bossSettings';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { Fights } from '#ui/instance/Fights';
import { BossProxy } from './BossProxy';
import { MultiBossFight } from './MultiBossFight';
import { PersonalBossFight } from './PersonalBossFight';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.BOSS]: BossService;
  }
}

/** Messages of personal and shared bosses. */
export class BossService extends Service {
  /**
   * Id of the shared boss that the hero has asked to fight. Stored here, because the server's reply doesn't contain it.
   */
  private askedFor = 0;

  private get bosses(): BossProxy {
    return singleton(BossProxy);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(1901, this.personalBossGetInfo_S2C);
    this.onReply(1902, this.personalBossChallenge_S2C);
    this.onReply(1903, this.personalBossResult_S2C);
    this.onReply(1904, this.tellRefusal);
    this.onReply(1905, this.tellRefusal);
    this.onReply(1906, this.personalBossOneKey_S2C);
    this.onReply(1911, this.multiBossGetInfo_S2C);
    this.onReply(1912, this.multiBossChallenge_S2C);
    this.onReply(1913, this.multiBossResult_S2C);
    this.onReply(1914, this.multiBossExit_S2C);
    this.onReply(1915, this.multiBossGetRemainTimes_S2C);
    this.onReply(1916, this.multiBossBossRevive_S2C);
    this.onReply(1917, this.multiBossBossBelong_S2C);
    this.onReply(1918, this.tellRefusal);
    this.onReply(1919, this.multiBossRoleDamage_S2C);
  }

  // ---- personal bosses

  personalBossGetInfo_C2S(): void {
    this.send(1901);
  }

  personalBossChallenge_C2S(id: number): void {
    this.bosses.personalBossID = id;
    this.ask(1902, { id });
  }

  personalBossPodun_C2S(podun: boolean): void {
    this.send(1904, { podun });
  }

  personalBossExit_C2S(): void {
    this.send(1905);
  }

  personalBossOneKey_C2S(): void {
    this.ask(1906);
  }

  private personalBossGetInfo_S2C({ data }: NetData<PersonalBossGetInfo_S2C_Msg>): void {
    const { bosses } = this;
    for (const { key, value } of withoutNulls(data.challengeInfos)) {
      bosses.personalBossInfos[key!] = value ?? 0;
    }
    bosses.passedIds = data.passedIds ?? bosses.passedIds;
    dispatch(Events.PERSONAL_BOSS_INFO_CHANGED);
  }

  private personalBossChallenge_S2C({ data }: NetData<PersonalBossChallenge_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const boss = $DD.PersonalBOSS[this.bosses.personalBossID];
    singleton(Fights).enter(new PersonalBossFight(boss));
  }

  private personalBossResult_S2C({ data }: NetData<PersonalBossResult_S2C_Msg>): void {
    const { personalBossInfos: tries, personalBossID: id } = this.bosses;
    if (data.win && id > 0) {
      tries[id] = (tries[id] ?? 0) + 1;
      dispatch(Events.PERSONAL_BOSS_INFO_CHANGED);
    }
    const rewards = singleton(GoodsConfigParse).getItemsByItemDTOs(data.itemDTO);
    singleton(Fights).showResult(data.win, rewards);
  }

  private personalBossOneKey_S2C({ data }: NetData<PersonalBossOneKey_S2C_Msg>): void {
    if (!this.checkSuccess(data) || !data.itemDTO?.length) return;
    showGetRewards(singleton(GoodsConfigParse).getItemsByItemDTOs(data.itemDTO));
    this.personalBossGetInfo_C2S();
  }

  // ---- shared bosses

  multiBossGetInfo_C2S(): void {
    this.send(1911);
  }

  multiBossChallenge_C2S(id: number): void {
    this.askedFor = id;
    this.ask(1912, { id });
  }

  multiBossExit_C2S(): void {
    this.send(1914);
  }

  multiBossGetRemainTimes_C2S(): void {
    this.send(1915);
  }

  multiBossRoleRevive_C2S(yb: boolean): void {
    this.send(1918, { yb });
  }

  multiBossRoleDamage_C2S(): void {
    this.send(1919);
  }

  private multiBossGetInfo_S2C({ data }: NetData<MultiBossGetInfo_S2C_Msg>): void {
    const { bosses } = this;
    bosses.times = data.times ?? 0;
    bosses.recoveryTime = data.recoveryTime ?? 0;
    bosses.replyCount = data.replyCount ?? 0;
    bosses.maxCount = bossSettings.restoredTries;
    bosses.isFirstMultiBoss = !data.isMultiSl;
    for (const status of withoutNulls(data.status)) bosses.multiBossInfos[status.key!] = status;
    dispatch(Events.MULTI_BOSS_INFO_CHANGED);
  }

  private multiBossChallenge_S2C({ data }: NetData<MultiBossChallenge_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    Object.assign(this.bosses, { belongID: 0, belongName: '' });
    this.multiBossGetRemainTimes_C2S();
    singleton(Fights).enter(new MultiBossFight(this.askedFor));
  }

  private multiBossResult_S2C({ data }: NetData<MultiBossResult_S2C_Msg>): void {
    const fights = singleton(Fights);
    const fight = fights.find(MultiBossFight);
    if (!fight) return;
    fight.bossIsDead = true;
    this.bosses.isFirstMultiBoss = false;
    this.multiBossGetInfo_C2S();
    fights.showResult(true, singleton(GoodsConfigParse).getItemsByItemDTOs(data.items));
  }

  private multiBossExit_S2C({ data }: NetData<MultiBossExit_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.bosses.times--;
    dispatch(Events.MULTI_BOSS_REFRESHED);
    // Asks the server how many attempts are left, and when the hero regains one: two taps on the exit cause two
    // replies, but use up only one attempt.
    this.multiBossGetRemainTimes_C2S();
  }

  private multiBossGetRemainTimes_S2C({ data }: NetData<MultiBossGetRemainTimes_S2C_Msg>): void {
    const { bosses } = this;
    bosses.times = data.times;
    bosses.recoveryTime = data.recoveryTime ?? bosses.recoveryTime;
    bosses.replyCount = data.replyCount ?? 0;
    dispatch(Events.MULTI_BOSS_TIMES_CHANGED);
  }

  private multiBossBossRevive_S2C({ data }: NetData<MultiBossBossRevive_S2C_Msg>): void {
    const status = this.bosses.multiBossInfos[data.id];
    if (data.dead) this.multiBossGetInfo_C2S();
    else if (status) {
      status.value = 0;
      dispatch(Events.MULTI_BOSS_INFO_CHANGED);
    }
    dispatch(Events.MULTI_BOSS_REFRESHED);
  }

  private multiBossBossBelong_S2C({ data }: NetData<MultiBossBossBelong_S2C_Msg>): void {
    const { id = 0, name = '', camp = '' } = data;
    Object.assign(this.bosses, { belongID: id, belongName: name, belongCamp: camp });
  }

  private multiBossRoleDamage_S2C({ data }: NetData<MultiBossRoleDamage_S2C_Msg>): void {
    const { playerList = [], damageList = [] } = data;
    Object.assign(this.bosses, { playerList, damageList });
    dispatch(Events.MULTI_BOSS_DAMAGE_CHANGED);
  }
}
