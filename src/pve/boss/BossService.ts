import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import { singleton } from '#framework/core/singleton';
import { showGetRewards } from '#framework/modules/popups';
import type {
  PersonalBossChallenge_S2C_Msg,
  PersonalBossExit_S2C_Msg,
  PersonalBossGetInfo_S2C_Msg,
  PersonalBossOneKey_S2C_Msg,
  PersonalBossPodun_S2C_Msg,
  PersonalBossResult_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { MapType } from '#world/map/mapTypes';
import { showResult, whenOnMap } from '../instance/instanceScreens';
import { BossProxy } from './BossProxy';

/** Personal and multi-player bosses. */
export class BossService extends Service {
  private get bosses(): BossProxy {
    return singleton(BossProxy);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(1901, this.personalBossGetInfo_S2C);
    this.onReply(1902, this.personalBossChallenge_S2C);
    this.onReply(1903, this.personalBossResult_S2C);
    this.onReply(1904, this.personalBossPodun_S2C);
    this.onReply(1905, this.personalBossExit_S2C);
    this.onReply(1906, this.personalBossOneKey_S2C);
  }

  // ---- personal bosses

  personalBossGetInfo_C2S(): void {
    this.send(1901);
  }

  personalBossChallenge_C2S(id: number): void {
    this.send(1902, { id });
  }

  personalBossPodun_C2S(podun: boolean): void {
    this.send(1904, { podun });
  }

  personalBossExit_C2S(): void {
    this.send(1905);
  }

  personalBossOneKey_C2S(): void {
    this.send(1906);
  }

  private personalBossGetInfo_S2C({ data }: NetData<PersonalBossGetInfo_S2C_Msg>): void {
    const { bosses } = this;
    for (const { key, value } of data.challengeInfos ?? []) {
      bosses.personalBossInfos[key!] = value ?? 0;
    }
    bosses.passedIds = data.passedIds ?? bosses.passedIds;
    dispatch(Events.PERSONAL_BOSS_INFO_CHANGED);
  }

  private personalBossChallenge_S2C({ data }: NetData<PersonalBossChallenge_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { bosses } = this;
    bosses.personalBossBloodData = [];
    whenOnMap(MapType.PERSONAL_BOSS, () => bosses.enterScene());
  }

  private personalBossResult_S2C({ data }: NetData<PersonalBossResult_S2C_Msg>): void {
    const { bosses } = this;
    const { personalBossInfos: tries, personalBossID: id } = bosses;
    if (data.win && id > 0) {
      tries[id] = (tries[id] ?? 0) + 1;
      dispatch(Events.PERSONAL_BOSS_INFO_CHANGED);
    }
    const items = singleton(GoodsConfigParse).getItemsByItemDTOs(data.itemDTO ?? []);
    showResult(
      data.win ?? false,
      bosses,
      items.filter((item) => item !== undefined),
    );
  }

  private personalBossPodun_S2C({ data }: NetData<PersonalBossPodun_S2C_Msg>): void {
    this.checkSuccess(data);
  }

  private personalBossExit_S2C({ data }: NetData<PersonalBossExit_S2C_Msg>): void {
    if (this.checkSuccess(data)) this.bosses.leaveScene();
  }

  private personalBossOneKey_S2C({ data }: NetData<PersonalBossOneKey_S2C_Msg>): void {
    if (!this.checkSuccess(data) || !data.itemDTO?.length) return;
    showGetRewards(singleton(GoodsConfigParse).getItemsByItemDTOs(data.itemDTO));
    this.personalBossGetInfo_C2S();
  }

  // ---- multi-player bosses

  multiBossGetInfo_C2S(): void {
    this.send(1911);
  }
}
