import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { Service } from '#framework/core/Service';
import type { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type {
  GetActivityReward_C2S_Msg,
  GetActivityReward_S2C_Msg,
  GetDailyTasksInfo_S2C_Msg,
  GiveBackDailyTask_C2S_Msg,
  GiveBackDailyTask_S2C_Msg,
  PushActivityLevel_S2C_Msg,
  ScheduleDailyTask_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { withoutNulls } from '#framework/values/lists';
import { $DD } from '#tables/DD';
import { Currency } from '#tables/items/Currency';
import { multiplied } from '#tables/items/multiplied';
import { showGoods } from '#ui/items/showGoods';
import { VitalityModel } from './VitalityModel';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.VITALITY]: VitalityService;
  }
}

/** Id of the privilege card that doubles the contents of the boxes. */
const DOUBLING_CARD = 1;

/** Messages of the daily goals. */
export class VitalityService extends Service {
  private get model(): VitalityModel {
    return singleton(VitalityModel);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(1921, this.getDailyTasksInfo_S2C);
    this.onReply(1922, this.giveBackDailyTask_S2C);
    this.onReply(1923, this.scheduleDailyTask_S2C);
    this.onReply(1924, this.getActivityReward_S2C);
    this.onReply(1931, this.pushActivityLevel_S2C);
  }

  getDailyTasksInfo_C2S(): void {
    this.send(1921);
  }

  giveBackDailyTask_C2S(request: GiveBackDailyTask_C2S_Msg): void {
    this.ask(1922, request);
  }

  getActivityReward_C2S(request: GetActivityReward_C2S_Msg): void {
    this.ask(1924, request);
  }

  getMainGoalsInfo_C2S(): void {
    this.send(1925);
  }

  private getDailyTasksInfo_S2C({ data }: NetData<GetDailyTasksInfo_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.rewardIds = data.rewardIds ?? [];
    this.model.activity = data.activity ?? 0;
    this.model.reset(withoutNulls(data.taskList));
    dispatch(Events.DAILY_TASKS_CHANGED);
  }

  private giveBackDailyTask_S2C({ data }: NetData<GiveBackDailyTask_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { taskId = 0, state, activity = 0 } = data;
    this.model.activity = activity;
    const goal = $DD.DailyGoals[taskId];
    if (goal) {
      goal.state = state ?? goal.state;
      const points = [
        [Currency.ACTIVITY, goal.activity],
        [Currency.EXPERIENCE, goal.exp],
        [Currency.COIN, goal.coin],
      ] as const;
      const goods = [...goal.itemOrder, ...points.filter(([, count]) => count > 0)];
      showGoods(goods);
    }
    dispatch(Events.DAILY_TASK_CLAIMED);
  }

  private scheduleDailyTask_S2C({ data }: NetData<ScheduleDailyTask_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.takeProgress(withoutNulls(data.taskList));
    dispatch(Events.DAILY_TASK_PROGRESS_CHANGED);
  }

  private getActivityReward_S2C({ data }: NetData<GetActivityReward_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    this.model.rewardIds.push(data.rewardId);
    const times = $DD.PrivilegeCard[DOUBLING_CARD]?.state ? 2 : 1;
    const goods = multiplied($DD.DailyGoalsReward[data.rewardId]?.itemOrder ?? [], times);
    showGoods(goods);
    dispatch(Events.ACTIVITY_REWARD_CLAIMED);
  }

  private pushActivityLevel_S2C({ data }: NetData<PushActivityLevel_S2C_Msg>): void {
    this.model.activity = data.activity ?? 0;
    dispatch(Events.DAILY_TASKS_CHANGED);
  }
}
