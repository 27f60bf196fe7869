import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  KillFormationChallenge_S2C_Msg,
  KillFormationFubenGetInfo_S2C_Msg,
  KillFormationNext_S2C_Msg,
  KillFormationRank_S2C_Msg,
  KillFormationResult_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { DateUtils } from '#framework/time/DateUtils';
import { withoutNulls } from '#framework/values/lists';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { Fights } from '#ui/instance/Fights';
import { FormationFight } from './FormationFight';
import { FormationModel } from './FormationModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.WANSHAZHEN]: WanshazhenService;
  }
}

/** Messages of the kill formation, a fight against waves of monsters. */
export class WanshazhenService extends Service {
  private get formation(): FormationModel {
    return singleton(FormationModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2491, this.killFormationFubenGetInfo_S2C);
    this.onReply(2492, this.killFormationChallenge_S2C);
    this.onReply(2493, this.tellRefusal);
    this.onReply(2494, this.killFormationResult_S2C);
    this.onReply(2495, this.killFormationNext_S2C);
    this.onReply(2496, this.killFormationRank_S2C);
  }

  killFormationFubenGetInfo_C2S(): void {
    this.send(2491);
  }

  killFormationChallenge_C2S(curId: number): void {
    this.ask(2492, { curId });
  }

  killFormationExit_C2S(): void {
    this.send(2493);
  }

  /** Ends the fight and requests the rewards for the waves survived so far. */
  killFormationResult_C2S(): void {
    this.send(2494);
  }

  killFormationRank_C2S(): void {
    this.send(2496);
  }

  private killFormationFubenGetInfo_S2C({
    data: { count, myRank, score },
  }: NetData<KillFormationFubenGetInfo_S2C_Msg>): void {
    const { formation } = this;
    formation.wanshazhenCount = count;
    formation.wanshazhenRank = myRank;
    formation.wanshazhenScore = score;
    dispatch(Events.KILL_FORMATION_INFO_CHANGED);
  }

  private killFormationChallenge_S2C({ data }: NetData<KillFormationChallenge_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { formation } = this;
    formation.wanshazhenOverTimer = DateUtils.serverTime + 1000 * $DD.KillFormation[1]!.time;
    formation.wanshazhenBoci = 1;
    formation.wanshazhenCount++;
    singleton(Fights).enter(new FormationFight());
    dispatch(Events.KILL_FORMATION_INFO_CHANGED);
  }

  private killFormationResult_S2C({ data }: NetData<KillFormationResult_S2C_Msg>): void {
    const fights = singleton(Fights);
    const fight = fights.find(FormationFight);
    if (fight) fight.wanshazhenIsOver = true;
    const rewards = singleton(GoodsConfigParse).getItemsByItemDTOs(data.items);
    fights.showResult(rewards.length > 0, rewards);
    this.killFormationFubenGetInfo_C2S();
  }

  private killFormationNext_S2C({ data: { id } }: NetData<KillFormationNext_S2C_Msg>): void {
    this.formation.wanshazhenBoci = id;
    dispatch(Events.KILL_FORMATION_WAVE_CHANGED);
    dispatch(Events.INSTANCE_STAGE_TEXT, `第${id}波`);
  }

  private killFormationRank_S2C({ data }: NetData<KillFormationRank_S2C_Msg>): void {
    this.formation.rankList = withoutNulls(data.rankList);
    dispatch(Events.KILL_FORMATION_RANK_CHANGED);
  }
}
