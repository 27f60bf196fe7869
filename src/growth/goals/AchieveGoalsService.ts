import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  GetAchieveGoalsInfo_S2C_Msg,
  GetAchieveGoalsReward_C2S_Msg,
  GetAchieveGoalsReward_S2C_Msg,
  GetTransmigrateInfo_S2C_Msg,
  GetTransmigrateReward_C2S_Msg,
  GetTransmigrateReward_S2C_Msg,
  GiveBackAchieveGoals_C2S_Msg,
  GiveBackAchieveGoals_S2C_Msg,
  PushAchieveGoalsLevel_S2C_Msg,
  ScheduleAchieveGoals_S2C_Msg,
  ScheduleTransmigrate_S2C_Msg,
  TransmigrateEnter_S2C_Msg,
  TransmigrateOut_S2C_Msg,
  TransmigrateResult_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { Currency } from '#tables/items/Currency';
import { AchieveGoalsDB } from '#tables/task/AchieveGoalsDB';
import { Fights } from '#ui/instance/Fights';
import { showGoods } from '#ui/items/showGoods';
import { ControlState } from '#world/units/control/UnitEntity';
import { AchieveGoalsModel } from './AchieveGoalsModel';
import { TrialFight } from './TrialFight';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.ACHIEVE_GOALS]: AchieveGoalsService;
  }
}

/** Messages of achievements and breakthroughs. */
export class AchieveGoalsService extends Service {
  private get goals(): AchieveGoalsModel {
    return singleton(AchieveGoalsModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(2701, this.getAchieveGoalsInfo_S2C);
    this.onReply(2702, this.giveBackAchieveGoals_S2C);
    this.onReply(2703, this.scheduleAchieveGoals_S2C);
    this.onReply(2704, this.getAchieveGoalsReward_S2C);
    this.onReply(2705, this.pushAchieveGoalsLevel_S2C);
    this.onReply(2706, this.getTransmigrateInfo_S2C);
    this.onReply(2707, this.scheduleTransmigrate_S2C);
    this.onReply(2708, this.getTransmigrateReward_S2C);
    this.onReply(2709, this.transmigrateEnter_S2C);
    this.onReply(2710, this.transmigrateResult_S2C);
    this.onReply(2711, this.transmigrateOut_S2C);
  }

  // ---- achievements

  getAchieveGoalsInfo_C2S(): void {
    this.send(2701);
  }

  giveBackAchieveGoals_C2S(request: GiveBackAchieveGoals_C2S_Msg): void {
    this.ask(2702, request);
  }

  getAchieveGoalsReward_C2S(request: GetAchieveGoalsReward_C2S_Msg): void {
    this.ask(2704, request);
  }

  private getAchieveGoalsInfo_S2C({ data }: NetData<GetAchieveGoalsInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.goals.rewardIds = data.rewardIds ?? [];
    this.goals.jindu = data.jindu ?? 0;
    this.goals.takeGoals(withoutNulls(data.taskList));
    dispatch(Events.ACHIEVE_GOALS_CHANGED);
  }

  private giveBackAchieveGoals_S2C({ data }: NetData<GiveBackAchieveGoals_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { id = 0, state, condition, jindu = 0 } = data;
    this.goals.takeGoals([{ key: id, state, value: condition }]);
    this.goals.jindu = jindu;
    const goal = singleton(AchieveGoalsDB).taskDic[id];
    if (goal) showGoods([...goal.itemOrder, [Currency.ACTIVITY, goal.activity]]);
    dispatch(Events.ACHIEVE_GOALS_CHANGED);
  }

  private scheduleAchieveGoals_S2C({ data }: NetData<ScheduleAchieveGoals_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    if (this.goals.takeGoals(withoutNulls(data.taskList))) dispatch(Events.ACHIEVE_GOALS_CHANGED);
  }

  private getAchieveGoalsReward_S2C({ data }: NetData<GetAchieveGoalsReward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.goals.rewardIds.push(data.rewardId);
    const tier = singleton(AchieveGoalsDB).reward.find(({ id }) => id === data.rewardId);
    showGoods(tier?.itemOrder ?? []);
    dispatch(Events.ACHIEVE_POINTS_CHANGED);
  }

  private pushAchieveGoalsLevel_S2C({ data }: NetData<PushAchieveGoalsLevel_S2C_Msg>): void {
    this.goals.jindu = data.jindu ?? 0;
    dispatch(Events.ACHIEVE_POINTS_CHANGED);
  }

  // ---- breakthroughs

  getTransmigrateInfo_C2S(): void {
    this.send(2706);
  }

  getTransmigrateReward_C2S(request: GetTransmigrateReward_C2S_Msg): void {
    this.ask(2708, request);
  }

  transmigrateEnter_C2S(): void {
    this.ask(2709);
  }

  transmigrateOut_C2S(): void {
    this.send(2711);
  }

  /** Applies the number of breakthroughs, which also changes the hero's look. */
  private takeLevel({
    level,
    taskList,
  }: Pick<GetTransmigrateInfo_S2C_Msg, 'level' | 'taskList'>): void {
    this.goals.takeLevel(level, withoutNulls(taskList));
    Core.unitEntity?.unit?.showBreakthroughs(Core.hero!.xiuxianTitle);
  }

  private getTransmigrateInfo_S2C({ data }: NetData<GetTransmigrateInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.takeLevel(data);
    // `false` means that no feature is newly unlocked, because these breakthroughs happened before the login.
    dispatch(Events.BREAKTHROUGH_CHANGED, false);
  }

  private scheduleTransmigrate_S2C({ data }: NetData<ScheduleTransmigrate_S2C_Msg>): void {
    this.goals.takeConditions(withoutNulls(data.taskList));
    dispatch(Events.BREAKTHROUGH_CHANGED);
  }

  private getTransmigrateReward_S2C({ data }: NetData<GetTransmigrateReward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.takeLevel(data);
    const [first] = singleton(AchieveGoalsDB).mainGoals[data.level ?? 0]?.children ?? [];
    showGoods(first?.itemOrder ?? []);
    dispatch(Events.BREAKTHROUGH_CHANGED);
  }

  private transmigrateEnter_S2C({ data }: NetData<TransmigrateEnter_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    singleton(Fights).enter(new TrialFight(this.goals.nextRows[0]));
  }

  private transmigrateResult_S2C({ data }: NetData<TransmigrateResult_S2C_Msg>): void {
    // Stops a hero who has won, because it would keep flying behind the result screen.
    Core.unitEntity?.changeState(data.result ? ControlState.WAIT : ControlState.STANDBY);
    const fights = singleton(Fights);
    if (!data.result) {
      fights.showResult(false);
      return;
    }
    // Shows the fight's controls without the countdown, so that the player can leave.
    fights.showOverlay();
    this.takeLevel(data);
    toggle(ScreenId.VITALITY_SUCCESS, 1);
    const trial = fights.find(TrialFight);
    if (trial) fights.leaveWithout(ScreenId.VITALITY_SUCCESS, trial);
    dispatch(Events.BREAKTHROUGH_CHANGED);
  }

  private transmigrateOut_S2C({ data }: NetData<TransmigrateOut_S2C_Msg>): void {
    if (this.checkSuccess(data)) dispatch(Events.BREAKTHROUGH_CHANGED);
  }
}
