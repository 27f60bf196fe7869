import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  KuafuPkEnter_S2C_Msg,
  KuafuPkGetInfo_S2C_Msg,
  KuafuPkGetReward_S2C_Msg,
  KuafuPkResult_S2C_Msg,
  KuafuPkResultReward_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { showClientTips } from '#framework/tips/SystemTips';
import { ChallengeFubenProxy } from '#pve/challenge/ChallengeFubenProxy';
import { $DD } from '#tables/DD';
import { Fights } from '#ui/instance/Fights';
import { showGoods } from '#ui/items/showGoods';
import { isPageOpen } from '#world/overlayQueue';
import { DuelFight } from './DuelFight';
import { DuelModel } from './DuelModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.KUAFU_PK]: KuafuPkService;
  }
}

/**
 * Messages of the duels with players of other servers. `ChallengeFubenService` finds the opponents, with the same
 * messages that form parties for dungeons.
 */
export class KuafuPkService extends Service {
  private get model(): DuelModel {
    return singleton(DuelModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2201, this.kuafuPkGetInfo_S2C);
    this.onReply(2202, this.kuafuPkGetReward_S2C);
    this.onReply(2203, this.kuafuPkEnter_S2C);
    this.onReply(2204, this.tellRefusal);
    this.onReply(2205, this.kuafuPkResult_S2C);
    this.onReply(2206, this.kuafuPkResultReward_S2C);
  }

  kuafuPkGetInfo_C2S(): void {
    this.send(2201);
  }

  kuafuPkGetReward_C2S(rewardID: number): void {
    this.ask(2202, { rewardID });
  }

  kuafuPkEnter_C2S(): void {
    this.ask(2203);
  }

  kuafuPkExit_C2S(): void {
    this.send(2204);
  }

  /** Pays to receive the score of the last duel a second time. */
  kuafuPkResultReward_C2S(): void {
    this.ask(2206, { win: this.model.kuafuPkIsWin });
  }

  private kuafuPkGetInfo_S2C({ data }: NetData<KuafuPkGetInfo_S2C_Msg>): void {
    const { model } = this;
    model.allSocre = data.allSocre;
    model.paragraph = data.paragraph;
    model.score = data.score;
    model.kuafuPkChallengeCount = data.challengeCount;
    model.kuafuRank = data.myRank;
    model.rewardInfos = data.rewardInfos ?? [];
    dispatch(Events.CROSS_DUEL_INFO_CHANGED);
  }

  private kuafuPkGetReward_S2C({ data }: NetData<KuafuPkGetReward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { model } = this;
    model.rewardInfos = [...model.rewardInfos, data.rewardID];
    toggle(ScreenId.KUAFU_PK_DAY_REWARD, -1);
    dispatch(Events.CROSS_DUEL_REWARD_CLAIMED);
    const { reward = [] } = $DD.Integral[data.rewardID] ?? {};
    showGoods(reward);
  }

  /** Starts the duel for both players after one of them has requested it. */
  private kuafuPkEnter_S2C({ data }: NetData<KuafuPkEnter_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const party = singleton(ChallengeFubenProxy);
    party.leaveTeam();
    party.forgetDungeon();
    this.model.kuafuPkChallengeCount++;
    singleton(Fights).enter(new DuelFight());
    for (const id of [ScreenId.ARENA, ScreenId.KUAFU_PK_MATCHING]) toggle(id, -1);
    dispatch(Events.CROSS_DUEL_INFO_CHANGED);
  }

  private kuafuPkResult_S2C({ data }: NetData<KuafuPkResult_S2C_Msg>): void {
    const { model } = this;
    const { win, integral = model.allSocre } = data;
    model.kuafuPkIsWin = win;
    model.score += integral - model.allSocre;
    model.allSocre = integral;
    dispatch(Events.CROSS_DUEL_INFO_CHANGED);
    const fights = singleton(Fights);
    const fight = fights.find(DuelFight);
    if (!fight) return;
    fight.isDecided = true;
    if (isPageOpen()) {
      // The player is busy with another screen, which the result would close.
      showClientTips(`跨服对决${win ? '胜利' : '失败'}`);
      fight.exit();
      return;
    }
    toggle(ScreenId.KUAFU_PK_RESULT, 1);
    fights.leaveWithout(ScreenId.KUAFU_PK_RESULT, fight);
  }

  private kuafuPkResultReward_S2C({ data }: NetData<KuafuPkResultReward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.score += data.integral ?? 0;
    toggle(ScreenId.KUAFU_PK_RESULT, -1);
    this.kuafuPkExit_C2S();
    dispatch(Events.CROSS_DUEL_INFO_CHANGED);
  }
}
