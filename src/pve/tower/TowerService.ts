import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  SevenTowerChallenge_S2C_Msg,
  SevenTowerGetInfo_S2C_Msg,
  SevenTowerReset_S2C_Msg,
  SevenTowerResult_S2C_Msg,
  SevenTowerReward_S2C_Msg,
  TowerChallenge_S2C_Msg,
  TowerChoose_S2C_Msg,
  TowerGetInfo_S2C_Msg,
  TowerResult_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { $DD } from '#tables/DD';
import { TOP_FLOOR } from '#tables/dungeon/sevenTower';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { Fights } from '#ui/instance/Fights';
import { SevenTowerFight } from './SevenTowerFight';
import { SevenTowerProxy } from './SevenTowerProxy';
import { TowerFight } from './TowerFight';
import { TowerProxy } from './TowerProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.TOWER]: TowerService;
  }
}

/** Messages of the tower and of the tower of seven treasures. */
export class TowerService extends Service {
  private get tower(): TowerProxy {
    return singleton(TowerProxy);
  }

  private get sevenTower(): SevenTowerProxy {
    return singleton(SevenTowerProxy);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(1831, this.towerGetInfo_S2C);
    this.onReply(1832, this.towerChallenge_S2C);
    this.onReply(1833, this.towerChoose_S2C);
    this.onReply(1834, this.tellRefusal);
    this.onReply(1835, this.towerResult_S2C);
    this.onReply(1836, this.sevenTowerGetInfo_S2C);
    this.onReply(1837, this.sevenTowerChallenge_S2C);
    this.onReply(1838, this.tellRefusal);
    this.onReply(1839, this.sevenTowerResult_S2C);
    this.onReply(1840, this.sevenTowerReset_S2C);
    this.onReply(1841, this.sevenTowerReward_S2C);
  }

  // ---- the tower

  towerGetInfo_C2S(): void {
    this.send(1831);
  }

  towerChallenge_C2S(curId: number): void {
    this.ask(1832, { curId });
  }

  towerChoose_C2S(direction: number): void {
    this.send(1833, { direction });
  }

  towerExit_C2S(): void {
    this.send(1834);
  }

  private towerGetInfo_S2C({ data }: NetData<TowerGetInfo_S2C_Msg>): void {
    this.tower.curId = data.curId ?? 0;
    dispatch(Events.TOWER_INFO_CHANGED);
  }

  private towerChallenge_S2C({ data }: NetData<TowerChallenge_S2C_Msg>): void {
    const fights = singleton(Fights);
    if (this.checkSuccess(data)) fights.enter(new TowerFight());
    // If the server refuses the next floor, the hero leaves the one that it has cleared.
    else fights.find(TowerFight)?.exit();
  }

  private towerChoose_S2C({ data }: NetData<TowerChoose_S2C_Msg>): void {
    if (this.checkSuccess(data)) toggle(ScreenId.TOWER_CHOOSE, -1);
  }

  private towerResult_S2C({ data: { win } }: NetData<TowerResult_S2C_Msg>): void {
    const { tower } = this;
    if (win) tower.curId++;
    if (Core.unitEntity) Core.unitEntity.target = undefined;
    const { drop = [], specialdrop = [] } = (win && $DD.Tower[tower.curId]) || {};
    const prizes = singleton(GoodsConfigParse).getItemsByArr([...drop, ...specialdrop]);
    singleton(Fights).showResult(win, prizes, tower.nextFloor !== undefined);
  }

  // ---- the tower of seven treasures

  sevenTowerGetInfo_C2S(): void {
    this.send(1836);
  }

  sevenTowerChallenge_C2S(fubenId: number): void {
    this.ask(1837, { fubenId });
  }

  sevenTowerExit_C2S(): void {
    this.send(1838);
  }

  sevenTowerReset_C2S(): void {
    this.ask(1840);
  }

  sevenTowerReward_C2S(): void {
    this.ask(1841);
  }

  private sevenTowerGetInfo_S2C({ data }: NetData<SevenTowerGetInfo_S2C_Msg>): void {
    const { curId = 0, reset = 0, rewardNum = 0, state = 0 } = data;
    Object.assign(this.sevenTower, { sevenTowerID: curId, reset, rewardNum, state });
    dispatch(Events.SEVEN_TOWER_CHANGED);
  }

  private sevenTowerChallenge_S2C({ data }: NetData<SevenTowerChallenge_S2C_Msg>): void {
    const fights = singleton(Fights);
    if (this.checkSuccess(data)) fights.enter(new SevenTowerFight());
    else fights.find(SevenTowerFight)?.exit();
  }

  private sevenTowerResult_S2C({ data }: NetData<SevenTowerResult_S2C_Msg>): void {
    const { sevenTower } = this;
    sevenTower.sevenTowerID = data.fubenId ?? 0;
    dispatch(Events.SEVEN_TOWER_CHANGED);
    const rewards = singleton(GoodsConfigParse).getItemsByItemDTOs(data.items);
    const { floorsCleared } = sevenTower;
    singleton(Fights).showResult(
      data.isWin,
      rewards,
      floorsCleared > 0 && floorsCleared < TOP_FLOOR,
    );
  }

  private sevenTowerReset_S2C({ data }: NetData<SevenTowerReset_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { curId = 0, reset = 0 } = data;
    Object.assign(this.sevenTower, { sevenTowerID: curId, reset });
    this.sevenTowerGetInfo_C2S();
    dispatch(Events.SEVEN_TOWER_CHANGED);
  }

  private sevenTowerReward_S2C({ data }: NetData<SevenTowerReward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { rewardNum = 0, state = 0 } = data;
    Object.assign(this.sevenTower, { rewardNum, state });
    dispatch(Events.SEVEN_TOWER_CHANGED);
  }
}
