import { Events } from '#framework/core/Events';
import { dispatch, once, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  ArenaAchievementReward_S2C_Msg,
  ArenaToFight_S2C_Msg,
  ArenaUpdateUsableCount_S2C_Msg,
  BuyChallengeCount_S2C_Msg,
  ChallengeResult_S2C_Msg,
  GetArenaInfo_S2C_Msg,
  RefreshRanker_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { showClientTips } from '#framework/tips/SystemTips';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { ConfigDB } from '#tables/texts/ConfigDB';
import { Fights } from '#ui/instance/Fights';
import { showGoods } from '#ui/items/showGoods';
import { isPageOpen } from '#world/overlayQueue';
import { ArenaFight } from './ArenaFight';
import { ArenaProxy } from './ArenaProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.ARENA]: ArenaService;
  }
}

const RECOVERIES = 131;

/** Messages of the arena: ranks, rivals and fights. */
export class ArenaService extends Service {
  private get arena(): ArenaProxy {
    return singleton(ArenaProxy);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(1751, this.getArenaInfo_S2C);
    this.onReply(1752, this.arenaToFight_S2C);
    this.onReply(1753, this.refreshRanker_S2C);
    this.onReply(1754, this.buyChallengeCount_S2C);
    this.onReply(1755, this.challengeResult_S2C);
    this.onReply(1757, this.arenaUpdateUsableCount_S2C);
    this.onReply(1758, this.tellRefusal);
    this.onReply(1759, this.arenaAchievementReward_S2C);
  }

  getArenaInfo_C2S(): void {
    this.send(1751);
  }

  arenaToFight_C2S(guid: number): void {
    this.ask(1752, { guid });
  }

  refreshRanker_C2S(): void {
    this.send(1753);
  }

  buyChallengeCount_C2S(): void {
    this.ask(1754);
  }

  arenaUpdateUsableCount_C2S(): void {
    this.send(1757);
  }

  arenaLeaveScene_C2S(): void {
    this.send(1758);
  }

  arenaAchievementReward_C2S(rewardID: number): void {
    this.ask(1759, { rewardID });
  }

  /** Tells the server that the client has entered a fight for a rune fragment. */
  arenaGM_C2S(): void {
    this.send(1760);
  }

  private getArenaInfo_S2C({ data }: NetData<GetArenaInfo_S2C_Msg>): void {
    const { arena } = this;
    arena.myRank = data.selfRank;
    arena.highestInHistory = data.highestInHistory ?? 0;
    arena.buyCount = data.buyCount;
    arena.challengeCount = data.challengeCount ?? 0;
    arena.recoveryTime = data.recoveryTime;
    arena.replyCount = data.replyCount;
    arena.maxCount = ConfigDB.getNumber(RECOVERIES);
    arena.rankDTOs = data.rankDTOs ?? [];
    arena.pvpRewardList = data.rewardList ?? [];
    dispatch(Events.ARENA_INFO_CHANGED);
    dispatch(Events.ARENA_RANKERS_CHANGED);
  }

  private arenaToFight_S2C({ data }: NetData<ArenaToFight_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.arena.challengeCount = data.challengeCount;
    singleton(Fights).enter(new ArenaFight());
    toggle(ScreenId.ARENA, -1);
  }

  private refreshRanker_S2C({ data }: NetData<RefreshRanker_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.arena.rankDTOs = data.rankDTOs ?? [];
    dispatch(Events.ARENA_RANKERS_CHANGED);
  }

  private buyChallengeCount_S2C({ data }: NetData<BuyChallengeCount_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { arena } = this;
    arena.buyCount = data.buyCount;
    arena.challengeCount = data.challengeCount;
    if (arena.challengeCount >= arena.mostChallenges) arena.recoveryTime = 0;
    dispatch(Events.ARENA_INFO_CHANGED);
  }

  private challengeResult_S2C({ data }: NetData<ChallengeResult_S2C_Msg>): void {
    const isWin = data.isWin === 1;
    const hasRisen = isWin && data.rank !== this.arena.myRank;
    // On the screen with the result, the message would cover the hero.
    if (hasRisen)
      once(Events.MAP_EFFECT_FINISHED, () => showClientTips(`竞技场排名升至第${data.rank}名`));
    else if (isPageOpen()) showClientTips(isWin ? '竞技场挑战胜利' : '竞技场挑战失败');
    this.arena.myRank = data.rank;
    if (isWin) this.getArenaInfo_C2S();
    this.arenaUpdateUsableCount_C2S();
    const rewards = singleton(GoodsConfigParse).getItemsByItemDTOs(data.itemDTO);
    singleton(Fights).showResult(isWin, rewards);
  }

  private arenaUpdateUsableCount_S2C({ data }: NetData<ArenaUpdateUsableCount_S2C_Msg>): void {
    const { arena } = this;
    arena.challengeCount = data.usableCount;
    arena.recoveryTime = data.recoveryTime;
    arena.replyCount = data.replyCount;
    dispatch(Events.ARENA_INFO_CHANGED);
  }

  private arenaAchievementReward_S2C({ data }: NetData<ArenaAchievementReward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { arena } = this;
    const id = data.rewardID!;
    arena.pvpRewardList = [...arena.pvpRewardList, id];
    const { item = [] } = $DD.ArenaAchievementReward[id] ?? {};
    showGoods(item);
    dispatch(Events.ARENA_ACHIEVEMENT_CLAIMED);
  }
}
