import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showGetRewards } from '#framework/modules/popups';
import type {
  Code,
  Divorce_S2C_Msg,
  GiveBackMarriageTask_C2S_Msg,
  GiveBackMarriageTask_S2C_Msg,
  GiveMarriageTaskProgressReward_C2S_Msg,
  GiveMarriageTaskProgressReward_S2C_Msg,
  HouseSkillUpgrade_C2S_Msg,
  HouseSkillUpgrade_S2C_Msg,
  HouseUpgrade_C2S_Msg,
  HouseUpgrade_S2C_Msg,
  IntimacyUpgrade_C2S_Msg,
  IntimacyUpgrade_S2C_Msg,
  MarriageAddFubenCount_S2C_Msg,
  MarriageChallenge_C2S_Msg,
  MarriageChallenge_S2C_Msg,
  MarriageFubenInfo_S2C_Msg,
  MarriageHouseData_S2C_Msg,
  MarriageResult_S2C_Msg,
  MarriageRevive_C2S_Msg,
  MarriageRevive_S2C_Msg,
  MarriageRoleDamage_S2C_Msg,
  MarriageSeeking_C2S_Msg,
  MarriageSeeking_S2C_Msg,
  MarriageTaskInfo_S2C_Msg,
  MarriageWallList_S2C_Msg,
  Marrying_C2S_Msg,
  Marrying_S2C_Msg,
  ScheduleMarriageTask_S2C_Msg,
  ScheduleTask2Spouse_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { showClientTips } from '#framework/tips/SystemTips';
import { withoutNulls } from '#framework/values/lists';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { CoupleTaskState } from '#tables/marriage/MarryTaskCfg';
import { Fights } from '#ui/instance/Fights';
import { showGoods } from '#ui/items/showGoods';
import { CoupleFight } from './CoupleFight';
import { MarriageProxy } from './MarriageProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.MARRIAGE]: MarriageService;
  }
}

const screensOfSingles = [ScreenId.MARRIAGE_PROPOSAL, ScreenId.MARRIAGE_SEEKING];
/** Screens that are open to couples only. */
const screensOfCouples = [
  ScreenId.MARRIAGE_DIVORCE,
  ScreenId.MARRIAGE_HOUSE_SKILL,
  ScreenId.MARRIAGE_TASK,
  ScreenId.MARRIAGE_HOUSE,
  ScreenId.MARRIAGE_FUBEN,
  ScreenId.MARRIAGE_MATCH,
];

/** Returns whether a message answers the hero's request. Messages about other players contain a name. */
const isAnswer = ({ code }: { code?: Code }): boolean => !code?.ok || !code.param?.length;

export class MarriageService extends Service {
  private get marriage(): MarriageProxy {
    return singleton(MarriageProxy);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2571, this.marriageWallList_S2C);
    this.onReply(2572, this.marriageSeeking_S2C);
    this.onReply(2573, this.marrying_S2C, isAnswer);
    this.onReply(2574, this.divorce_S2C, isAnswer);
    this.onReply(2575, this.intimacyUpgrade_S2C, isAnswer);
    this.onReply(2576, this.marriageTaskInfo_S2C);
    this.onReply(2577, this.giveBackMarriageTask_S2C);
    this.onReply(2578, this.scheduleMarriageTask_S2C);
    this.onReply(2579, this.giveMarriageTaskProgressReward_S2C);
    this.onReply(2580, this.scheduleTask2Spouse_S2C);
    this.onReply(2581, this.marriageHouseData_S2C);
    this.onReply(2582, this.houseUpgrade_S2C);
    this.onReply(2583, this.houseSkillUpgrade_S2C);
    this.onReply(2584, this.marriageChallenge_S2C);
    this.onReply(2585, this.tellRefusal);
    this.onReply(2586, this.marriageResult_S2C);
    this.onReply(2587, this.marriageRevive_S2C);
    this.onReply(2588, this.marriageFubenInfo_S2C);
    this.onReply(2589, this.marriageAddFubenCount_S2C);
    this.onReply(2590, this.marriageRoleDamage_S2C);
  }

  // ---- wall of singles, and proposals

  marriageWallList_C2S(): void {
    this.send(2571);
  }

  private marriageWallList_S2C({ data }: NetData<MarriageWallList_S2C_Msg>): void {
    this.marriage.setWall(withoutNulls(data.dto));
  }

  marriageSeeking_C2S(request: MarriageSeeking_C2S_Msg): void {
    this.ask(2572, request);
  }

  private marriageSeeking_S2C({ data }: NetData<MarriageSeeking_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    if (data.dto) this.marriage.marriageSeekingList.push(data.dto);
    toggle(ScreenId.MARRIAGE_SEEKING, -1);
    showClientTips('成功发布征婚信息');
    this.marriageWallList_C2S();
  }

  marrying_C2S(request: Marrying_C2S_Msg): void {
    this.ask(2573, request);
  }

  /** Handles marriage proposals of the hero and of other players. */
  private marrying_S2C({ data }: NetData<Marrying_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    showClientTips('恭喜您已结婚');
    Core.hero!.dto = data.dto;
    this.closeUnfitting();
    this.marriageWallList_C2S();
    this.marriageHouseData_C2S();
    this.marriageFubenInfo_C2S();
    dispatch(Events.MARRIAGE_STATE_CHANGED);
  }

  divorce_C2S(): void {
    this.ask(2574);
  }

  private divorce_S2C({ data }: NetData<Divorce_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    Core.hero!.dto = undefined;
    showClientTips('您已离婚');
    this.closeUnfitting();
    dispatch(Events.MARRIAGE_STATE_CHANGED);
  }

  /** Updates marriage after a reconnect, because the hero may have married or been left in the meantime. */
  @d_interest(Events.RELOGIN_DATA_READY)
  protected closeUnfitting(): void {
    const unfitting = Core.hero!.dto ? screensOfSingles : screensOfCouples;
    for (const id of unfitting) toggle(id, -1);
  }

  intimacyUpgrade_C2S(request: IntimacyUpgrade_C2S_Msg): void {
    this.ask(2575, request);
  }

  private intimacyUpgrade_S2C({ data }: NetData<IntimacyUpgrade_S2C_Msg>): void {
    const { dto } = Core.hero!;
    if (!this.checkSuccess(data) || !dto) return;
    dto.intimacyLevel = data.intimacyLevel;
    dto.intimacyExp = data.intimacyExp;
    dispatch(Events.INTIMACY_CHANGED);
  }

  // ---- daily tasks of the couple

  marriageTaskInfo_C2S(): void {
    this.send(2576);
  }

  private marriageTaskInfo_S2C({ data }: NetData<MarriageTaskInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.marriage.activity = data.activity ?? 0;
    this.marriage.taskProgressRewardIds = data.rewardIds ?? [];
    this.marriage.updateTasks(withoutNulls(data.taskList));
  }

  giveBackMarriageTask_C2S(request: GiveBackMarriageTask_C2S_Msg): void {
    this.ask(2577, request);
  }

  private giveBackMarriageTask_S2C({ data }: NetData<GiveBackMarriageTask_S2C_Msg>): void {
    const row = $DD.MarryTask[data.taskId ?? 0];
    if (!this.checkSuccess(data) || !row) return;
    const value = this.marriage.taskData[row.id]?.value ?? row.completeEventConfig[0];
    showGoods(row.reward);
    this.marriage.updateTasks([{ key: row.id, state: CoupleTaskState.CLAIMED, value }]);
  }

  private scheduleMarriageTask_S2C({ data }: NetData<ScheduleMarriageTask_S2C_Msg>): void {
    if (this.checkSuccess(data)) this.marriage.updateTasks(withoutNulls(data.taskList));
  }

  giveMarriageTaskProgressReward_C2S(request: GiveMarriageTaskProgressReward_C2S_Msg): void {
    this.ask(2579, request);
  }

  private giveMarriageTaskProgressReward_S2C({
    data,
  }: NetData<GiveMarriageTaskProgressReward_S2C_Msg>): void {
    const { rewardIndex = 0 } = data;
    const reward = $DD.Marry[1]!.reward[rewardIndex - 1];
    if (!this.checkSuccess(data) || !reward) return;
    const [, id, count] = reward;
    this.marriage.taskProgressRewardIds.push(rewardIndex);
    showGetRewards([singleton(GoodsConfigParse).getItemVOByStr(`${id}:${count}`)]);
    dispatch(Events.MARRIAGE_TASKS_CHANGED);
  }

  private scheduleTask2Spouse_S2C({ data }: NetData<ScheduleTask2Spouse_S2C_Msg>): void {
    this.marriage.activity = data.taskCount;
    dispatch(Events.MARRIAGE_TASKS_CHANGED);
  }

  // ---- house of the couple

  marriageHouseData_C2S(): void {
    this.send(2581);
  }

  private marriageHouseData_S2C({ data }: NetData<MarriageHouseData_S2C_Msg>): void {
    this.marriage.setHouse(data.houseLevel, data.houseExp);
    this.marriage.updateSkills(withoutNulls(data.skillList));
  }

  houseUpgrade_C2S(request: HouseUpgrade_C2S_Msg): void {
    this.ask(2582, request);
  }

  private houseUpgrade_S2C({ data }: NetData<HouseUpgrade_S2C_Msg>): void {
    if (this.checkSuccess(data)) this.marriage.setHouse(data.houseLevel ?? 0, data.houseExp ?? 0);
  }

  houseSkillUpgrade_C2S(request: HouseSkillUpgrade_C2S_Msg): void {
    this.ask(2583, request);
  }

  private houseSkillUpgrade_S2C({ data }: NetData<HouseSkillUpgrade_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.marriage.updateSkills([{ key: data.skillType, value: data.skillLevel }]);
  }

  // ---- dungeon of the couple

  marriageFubenInfo_C2S(): void {
    this.send(2588);
  }

  private marriageFubenInfo_S2C({ data }: NetData<MarriageFubenInfo_S2C_Msg>): void {
    const { fubenCount, buyCount: fubenBuyCount, partnerZdl } = data;
    Object.assign(this.marriage, { fubenCount, fubenBuyCount, partnerZdl });
    dispatch(Events.MARRIAGE_DUNGEON_CHANGED);
  }

  marriageAddFubenCount_C2S(): void {
    this.ask(2589);
  }

  private marriageAddFubenCount_S2C({ data }: NetData<MarriageAddFubenCount_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.marriage.fubenBuyCount = data.buyCount ?? 0;
    this.marriage.fubenCount++;
    dispatch(Events.MARRIAGE_DUNGEON_CHANGED);
  }

  marriageChallenge_C2S(request: MarriageChallenge_C2S_Msg): void {
    this.ask(2584, request);
  }

  private marriageChallenge_S2C({ data }: NetData<MarriageChallenge_S2C_Msg>): void {
    const row = $DD.MarryInstance[this.marriage.fubenID];
    if (this.checkSuccess(data) && row) singleton(Fights).enter(new CoupleFight(row));
  }

  marriageExit_C2S(): void {
    this.send(2585);
  }

  private marriageResult_S2C({ data }: NetData<MarriageResult_S2C_Msg>): void {
    if (data.isWin) {
      this.marriage.fubenCount--;
      dispatch(Events.MARRIAGE_DUNGEON_CHANGED);
    }
    const rewards = singleton(GoodsConfigParse).getItemsByItemDTOs(data.items);
    singleton(Fights).showResult(data.isWin, rewards);
  }

  marriageRevive_C2S(request: MarriageRevive_C2S_Msg): void {
    this.ask(2587, request);
  }

  private marriageRevive_S2C({ data }: NetData<MarriageRevive_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    singleton(Fights).find(CoupleFight)?.revived(data.guid)?.changeAITick(true);
  }

  marriageRoleDamage_C2S(): void {
    this.send(2590);
  }

  private marriageRoleDamage_S2C({ data }: NetData<MarriageRoleDamage_S2C_Msg>): void {
    this.marriage.setDamages(withoutNulls(data.playerList));
  }
}
