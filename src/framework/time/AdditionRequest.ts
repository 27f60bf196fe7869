import { tickMgr } from '../clock/tickMgr';
import { Core } from '../core/Core';
import { Events } from '../core/Events';
import { dispatch, on, proxyCall } from '../core/Facade';
import { alarmClock } from './AlarmClock';

type Step = readonly [serviceId: number, ...requests: string[]];

/** What the server has new for every player each day, in the order of asking. */
const DAILY_STEPS: readonly Step[] = [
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
const MARRIED_STEP: Step = [37, 'marriageTaskInfo_C2S', 'marriageFubenInfo_C2S'];

/**
 * Asks for every feature's daily state ten seconds after the server's midnight, one feature a frame.
 * A refresh that a dying connection may have swallowed runs again after the next login.
 */
export class AdditionRequest {
  private additionList: readonly Step[] = [];
  private tempList: Step[] = [];
  private unanswered = false;
  private lost = false;
  private receivedAtEnd = 0;

  constructor() {
    this.clockRefresh();
    on(Events.SOCKET_CLOSED, this.noteLoss, this);
    on(Events.SOCKET_ERROR, this.noteLoss, this);
    on(Events.LOGIN_COMPLETED, this.repeatLost, this);
  }

  clockRefresh(): void {
    alarmClock.addClock(0, 0, 10, () => this.refreshAll());
  }

  forceRefresh(): void {
    this.refreshAll();
  }

  refreshAll(): void {
    dispatch(Events.DAILY_REFRESH);
    this.additionList = Core.hero?.dto ? [...DAILY_STEPS, MARRIED_STEP] : DAILY_STEPS;
    this.tempList = [...this.additionList];
    this.unanswered = true;
    this.lost = false;
    tickMgr.add(this.onAdditon, this);
  }

  onAdditon(): void {
    const step = this.tempList.shift();
    if (step) {
      ask(step);
      this.receivedAtEnd = Core.socket?.received ?? 0;
    } else {
      tickMgr.remove(this.onAdditon, this);
    }
  }

  private noteLoss(): void {
    if (!this.unanswered) return;
    const finished = !tickMgr.has(this.onAdditon, this);
    this.lost = !finished || Core.socket?.received === this.receivedAtEnd;
    this.unanswered = this.lost;
    tickMgr.remove(this.onAdditon, this);
  }

  private repeatLost(): void {
    if (this.lost) this.refreshAll();
  }
}

/** A new callback each time: equal ones would merge while a service is getting ready. */
function ask([serviceId, ...requests]: Step): void {
  proxyCall(serviceId, (service: Record<string, () => void>) => {
    for (const request of requests) service[request]!();
  });
}
