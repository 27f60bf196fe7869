/*
 * Refreshes the daily state of the game's features, either by the alarm clock or on demand. Both
 * ways end in `refreshAll`, which announces the refresh with an event and then hands the list of
 * steps to a queue. All refreshes of an instance share that queue.
 */
import { Core } from '../core/Core';
import { Events } from '../core/Events';
import { dispatch } from '../core/Facade';
import { alarmClock } from './AlarmClock';
import { RequestQueue, type RequestStep } from './RequestQueue';

/** What the server has new for every player each day, in the order of asking. */
const DAILY_STEPS: readonly RequestStep[] = [
  [69, 'getDailyTasksInfo_C2S', 'getMainGoalsInfo_C2S'],
  [38, 'getAllMaterials_C2S'],
  [21, 'fourteenLoginGetInfo_C2S'],
  [64, 'tribeCallBossInfo_C2S'],
  [65, 'tribeALLBoss_C2S', 'tribeGetInfo_C2S'],
  [71, 'signInGetInfo_C2S', 'signInTimeInfo_C2S'],
  [61, 'titleGetInfo_C2S'],
  [5, 'allActivityGetInfo_C2S'],
  [24, 'giftActivityGetInfo_C2S'],
  [67, 'privilegeCardGetInfo_C2S'],
  [28, 'jijinGetInfo_C2S'],
  [17, 'rechargeDailyGetInfo_C2S'],
  [40, 'moreRechargeGetInfo_C2S'],
  [50, 'sevenActivityGetInfo_C2S'],
  [62, 'sevenTowerGetInfo_C2S'],
  [13, 'playerChatCount_C2S'],
  [47, 'runeCaptureItemUpdate_C2S'],
  [33, 'getInfo_C2S'],
  [68, 'vipBossGetInfo_C2S'],
  [32, 'getLotteryAllGroup_C2S'],
  [12, 'chargeBagGetInfo_C2S'],
  [75, 'vqChargeBagGetInfo_C2S'],
  [39, 'moneyTreeGetInfo_C2S'],
  [73, 'zeroBagInfo_C2S'],
  [27, 'groupPurchaseInfo_C2S'],
  [14, 'checkerBoardInfo_C2S'],
  [74, 'zeroGiftInfo_C2S'],
  [51, 'sevTargetInfo_C2S'],
  [66, 'upRankGetInfo_C2S'],
];
/**
 * Has the same shape as the daily steps, a number followed by the names of requests, but is added
 * only if the hero has a `dto`.
 */
const MARRIED_STEP: RequestStep = [37, 'marriageTaskInfo_C2S', 'marriageFubenInfo_C2S'];

/** Asks for every feature's daily state ten seconds after the server's midnight. */
export class AdditionRequest {
  private readonly queue = new RequestQueue();

  /**
   * Creating an instance is enough to schedule the refresh, and nothing in this class cancels it,
   * so a second instance would ask for everything twice.
   */
  constructor() {
    alarmClock.addClock(0, 0, 10, () => this.refreshAll());
  }

  forceRefresh(): void {
    this.refreshAll();
  }

  refreshAll(): void {
    dispatch(Events.DAILY_REFRESH);
    // The additional step comes last, in a new array, so that the shared list stays unchanged for
    // the next refresh. The hero is checked at each refresh, not when the instance is created.
    this.queue.start(Core.hero?.dto ? [...DAILY_STEPS, MARRIED_STEP] : DAILY_STEPS);
  }
}
