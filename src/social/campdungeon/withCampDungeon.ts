import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import type { Service } from '#framework/core/Service';
import { singleton } from '#framework/core/singleton';
import { showGetRewards } from '#framework/modules/popups';
import type {
  ExitTribeFuben_S2C_Msg,
  TribeALLBoss_S2C_Msg,
  TribeBossChallenge_C2S_Msg,
  TribeBossChallenge_S2C_Msg,
  TribeBossChange_S2C_Msg,
  TribeBossKilledReward_S2C_Msg,
  TribeBossResult_S2C_Msg,
  TribeBossReward_C2S_Msg,
  TribeBossReward_S2C_Msg,
  TribeSigleBoss_C2S_Msg,
  TribeSigleBoss_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { CampDB } from '#tables/camp/CampDB';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { Fights } from '#ui/instance/Fights';
import { reopen } from '#ui/instance/reopen';
import { showGoods } from '#ui/items/showGoods';
import { onField } from '#world/map/onField';
import { CampDungeonFight } from './CampDungeonFight';
import { CampDungeonModel } from './CampDungeonModel';

declare module '#framework/core/EventData' {
  interface EventData {
    /** Id of a boss that was killed or whose reward the hero has claimed. */
    [Events.CAMP_DUNGEON_BOSS_CHANGED]: number;
    /** Id of the boss whose damage ranking has arrived. */
    [Events.CAMP_DUNGEON_BOSS_DETAIL]: number;
  }
}

/** Adds the messages of the camp's dungeon to the camp's service, because both share one service id. */
export const withCampDungeon = (Base: typeof Service) =>
  class CampDungeonService extends Base {
    private get dungeon(): CampDungeonModel {
      return singleton(CampDungeonModel);
    }

    override onRegister(): void {
      super.onRegister();
      this.onReply(1860, this.tribeALLBoss_S2C);
      this.onReply(1861, this.tribeBossChange_S2C);
      this.onReply(1862, this.tribeSigleBoss_S2C);
      this.onReply(1863, this.tribeBossChallenge_S2C);
      this.onReply(1864, this.tribeBossResult_S2C);
      this.onReply(1865, this.tribeBossReward_S2C);
      this.onReply(1866, this.exitTribeFuben_S2C);
      this.onReply(1867, this.tribeBossKilledReward_S2C);
    }

    // ---- state and rewards of the bosses

    tribeALLBoss_C2S(): void {
      this.send(1860);
    }

    private tribeALLBoss_S2C({ data }: NetData<TribeALLBoss_S2C_Msg>): void {
      if (!this.checkSuccess(data)) return;
      const { bossID = 0, boss, count = 0 } = data;
      this.dungeon.setBosses(withoutNulls(boss));
      this.dungeon.curBossID = bossID;
      this.dungeon.setTriesUsed(count);
      dispatch(Events.CAMP_DUNGEON_CHANGED);
    }

    private tribeBossChange_S2C({ data }: NetData<TribeBossChange_S2C_Msg>): void {
      if (!this.checkSuccess(data)) return;
      const { id = 0, bossID = 0 } = data;
      const killed = singleton(CampDB).getDungeons(id);
      if (killed) killed.curHp = 0;
      this.dungeon.curBossID = bossID;
      dispatch(Events.CAMP_DUNGEON_BOSS_CHANGED, id);
    }

    tribeSigleBoss_C2S(request: TribeSigleBoss_C2S_Msg): void {
      this.send(1862, request);
    }

    private tribeSigleBoss_S2C({ data }: NetData<TribeSigleBoss_S2C_Msg>): void {
      if (!this.checkSuccess(data)) return;
      const { id = 0, bossRank, killer = '' } = data;
      this.dungeon.setRanks(id, withoutNulls(bossRank), killer);
      dispatch(Events.CAMP_DUNGEON_BOSS_DETAIL, id);
    }

    tribeBossReward_C2S(request: TribeBossReward_C2S_Msg): void {
      this.ask(1865, request);
    }

    private tribeBossReward_S2C({ data }: NetData<TribeBossReward_S2C_Msg>): void {
      if (!this.checkSuccess(data)) return;
      const { id = 0, state = 0 } = data.boss ?? {};
      const row = singleton(CampDB).getDungeons(id);
      if (!row) return;
      row.state = state;
      showGoods(row.itemOrder);
      dispatch(Events.CAMP_DUNGEON_BOSS_CHANGED, id);
    }

    // ---- fight against a boss

    tribeBossChallenge_C2S(request: TribeBossChallenge_C2S_Msg): void {
      this.ask(1863, request);
    }

    private tribeBossChallenge_S2C({ data }: NetData<TribeBossChallenge_S2C_Msg>): void {
      if (!this.checkSuccess(data)) return;
      toggle(ScreenId.CAMP_FUBEN, -1);
      singleton(Fights).enter(new CampDungeonFight());
    }

    tribeBossResult_C2S(): void {
      this.send(1864);
    }

    private tribeBossResult_S2C({ data }: NetData<TribeBossResult_S2C_Msg>): void {
      const { result, boss, itemDTO, count = 0 } = data;
      if (boss) this.dungeon.setBoss(boss);
      this.dungeon.setTriesUsed(count);
      const rewards = singleton(GoodsConfigParse).getItemsByItemDTOs(itemDTO);
      const fights = singleton(Fights);
      if (fights.find(CampDungeonFight)) fights.showResult(result, rewards);
      dispatch(Events.CAMP_DUNGEON_CHANGED);
    }

    exitTribeFuben_C2S(): void {
      this.send(1866);
    }

    /** Leaves the dungeon and reopens the screen from which the player came. */
    private exitTribeFuben_S2C({ data }: NetData<ExitTribeFuben_S2C_Msg>): void {
      if (!this.checkSuccess(data)) return;
      reopen(ScreenId.CAMP_FUBEN);
    }

    private tribeBossKilledReward_S2C({ data }: NetData<TribeBossKilledReward_S2C_Msg>): void {
      if (!this.checkSuccess(data)) return;
      const rewards = singleton(GoodsConfigParse).getItemsByItemDTOs(data.itemDTO);
      onField(() => showGetRewards(rewards));
    }
  };
