import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { Service } from '#framework/core/Service';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showGetRewards } from '#framework/modules/popups';
import type {
  AcceptMainTask_C2S_Msg,
  AcceptMainTask_S2C_Msg,
  GetGuanQiaInfo_S2C_Msg,
  GetGuanQiaReward_C2S_Msg,
  GetGuanQiaReward_S2C_Msg,
  GiveBackMainTask_C2S_Msg,
  GiveBackMainTask_S2C_Msg,
  GuanqiaEnter_C2S_Msg,
  GuanqiaEnter_S2C_Msg,
  GuanqiaOut_S2C_Msg,
  GuanqiaRank_S2C_Msg,
  GuanqiaRankResult_S2C_Msg,
  ScheduleMainTask_S2C_Msg,
} from '#framework/net/messages.generated';
import type { NetData } from '#framework/net/NetData';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { MapLineDB } from '#tables/map/MapLineDB';
import type { MainTaskCfg } from '#tables/task/MainTaskCfg';
import { MainTaskState } from '#tables/task/MainTaskCfg';
import { TaskDB } from '#tables/task/TaskDB';
import { Fights } from '#ui/instance/Fights';
import { ChapterTransition } from '#ui/story/ChapterTransition';
import { DropItemHelper } from '#world/drops/DropItemHelper';
import { isOnField } from '#world/map/isOnField';
import { MapManager } from '#world/map/MapManager';
import { queueOverlay } from '#world/overlayQueue';
import { AIManager } from '#world/units/ai/AIManager';
import { StageFight } from '../stages/StageFight';
import { TaskProxy } from './TaskProxy';

declare module '#framework/core/ServiceClasses' {
  interface ServiceClasses {
    [ServiceId.TASK]: TaskService;
  }
}

/** Messages of main tasks and stages. */
export class TaskService extends Service {
  private isSynced = false;

  private get road(): TaskProxy {
    return singleton(TaskProxy);
  }

  override onRegister(): void {
    super.onRegister();
    this.onReply(1400, this.acceptMainTask_S2C);
    this.onReply(1401, this.giveBackMainTask_S2C);
    this.onReply(1402, this.scheduleMainTask_S2C);
    this.onReply(1404, this.guanqiaEnter_S2C);
    this.onReply(1405, this.guanqiaRank_S2C);
    this.onReply(1406, this.guanqiaRankResult_S2C);
    this.onReply(1407, this.guanqiaOut_S2C);
    this.onReply(1408, this.getGuanQiaInfo_S2C);
    this.onReply(1409, this.getGuanQiaReward_S2C);
  }

  // ---- the main task

  getMainTask_C2S(): void {
    this.send(1403);
  }

  acceptMainTask_C2S(request: AcceptMainTask_C2S_Msg): boolean {
    return this.ask(1400, request);
  }

  giveBackMainTask_C2S(request: GiveBackMainTask_C2S_Msg): boolean {
    return this.ask(1401, request);
  }

  private scheduleMainTask_S2C({ data }: NetData<ScheduleMainTask_S2C_Msg>): void {
    const task = singleton(TaskDB).getTaskCfg(data.taskId);
    if (!task) return;
    this.pursue(task, data.taskState, data.count);
    MapManager.chooseOpponents();
    const isFirst = !this.isSynced;
    this.isSynced = true;
    dispatch(Events.MAIN_TASK_CHANGED, !isFirst);
    if (task.state === MainTaskState.DONE) dispatch(Events.MAIN_TASK_FINISHED, task.id);
    if (isFirst) dispatch(Events.MAIN_TASK_SYNCED);
  }

  private acceptMainTask_S2C({ data }: NetData<AcceptMainTask_S2C_Msg>): void {
    const task = this.checkSuccess(data) && singleton(TaskDB).getTaskCfg(data.taskId!);
    if (!task) return;
    const { count = 0 } = data;
    this.pursue(task, count >= task.maxCount ? MainTaskState.DONE : MainTaskState.RUNNING, count);
    dispatch(Events.MAIN_TASK_CHANGED);
    if (!Core.mapId) return;
    if (task.taskMonsterId) this.changeMap(task.mapid);
    dispatch(Events.MAIN_TASK_ACCEPTED, task.id);
  }

  /** Lets the hero prefer the monsters that its task requires. */
  private pursue(task: MainTaskCfg, state: number, count: number): void {
    this.road.curMainTask = Object.assign(task, { state, count });
    singleton(AIManager).setTargetId(task.taskMonsterId);
  }

  private giveBackMainTask_S2C({ data }: NetData<GiveBackMainTask_S2C_Msg>): void {
    const task = this.checkSuccess(data) && singleton(TaskDB).getTaskCfg(data.taskId!);
    if (!task) return;
    const rewards = singleton(GoodsConfigParse).getItemsByArr(task.itemOrder);
    queueOverlay(() => showGetRewards(rewards));
    this.road.acceptTask(task);
    dispatch(Events.MAIN_TASK_FINISHED, task.id);
  }

  /** Walks the hero to another field, after picking up its drops. */
  changeMap(mapId: number): void {
    if (!mapId || mapId === Core.mapId || !isOnField()) return;
    if (singleton(MapLineDB).isFubenMap(mapId)) return;
    singleton(DropItemHelper).tryPickupAll();
    getProxySync(ServiceId.MAP)?.changeMap(mapId);
  }

  // ---- stages

  getGuanQiaInfo_C2S(): void {
    this.send(1408);
  }

  guanqiaEnter_C2S(request: GuanqiaEnter_C2S_Msg): void {
    this.ask(1404, request);
  }

  guanqiaRank_C2S(): void {
    this.send(1405);
  }

  guanqiaOut_C2S(): void {
    this.send(1407);
  }

  getGuanQiaReward_C2S(request: GetGuanQiaReward_C2S_Msg): void {
    this.ask(1409, request);
  }

  private getGuanQiaInfo_S2C({ data }: NetData<GetGuanQiaInfo_S2C_Msg>): void {
    const stage = $DD.Customs[data.customId];
    if (stage) Object.assign(stage, { count: data.count ?? 0, state: data.finish ?? 0 });
    this.road.nextGuanka = stage;
    // `false` keeps icons from flying to their buttons, because features unlocked before this login are not new.
    dispatch(Events.NEXT_STAGE_UPDATED, false);
  }

  private guanqiaEnter_S2C({ data }: NetData<GuanqiaEnter_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { road } = this;
    road.preMapID = Core.mapId;
    road.isWin = false;
    toggle(ScreenId.CUSTOMS, -1);
    singleton(Fights).enter(new StageFight(1000 * (data.mapTime ?? 0)));
  }

  private guanqiaRankResult_S2C({ data }: NetData<GuanqiaRankResult_S2C_Msg>): void {
    const { road } = this;
    const played = road.nextGuanka;
    if (!played) return;
    road.isWin = data.result;
    if (data.result) {
      const next = $DD.Customs[played.id + 1];
      if (next) road.nextGuanka = Object.assign(next, { count: 0 });
      else played.state = 1;
    }
    played.rewards_1 ??= singleton(GoodsConfigParse).getItemsByArr(played.itemOrder);
    singleton(Fights).showResult(data.result, played.rewards_1);
  }

  private guanqiaOut_S2C({ data }: NetData<GuanqiaOut_S2C_Msg>): void {
    const { road } = this;
    if (!this.checkSuccess(data)) singleton(ChapterTransition).hide();
    if (road.isAutoGuanKa && !road.isWin) {
      road.stopAuto();
      return;
    }
    road.autoGuanka();
    dispatch(Events.NEXT_STAGE_UPDATED);
  }

  private guanqiaRank_S2C({ data }: NetData<GuanqiaRank_S2C_Msg>): void {
    if (!this.checkSuccess(data)) return;
    const { road } = this;
    road.ranklist = data.dtos ?? road.ranklist;
    road.myrank = data.myrank;
    road.mylevel = data.level;
    dispatch(Events.STAGE_RANKS_UPDATED);
  }

  private getGuanQiaReward_S2C({ data }: NetData<GetGuanQiaReward_S2C_Msg>): void {
    if (this.checkSuccess(data)) dispatch(Events.STAGE_REWARD_CLAIMED);
  }
}
