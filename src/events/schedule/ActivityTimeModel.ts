import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync, mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { DateUtils } from '#framework/time/DateUtils';
import { writeNotice } from '#social/chat/writeNotice';
import { $DD } from '#tables/DD';
import type { ActivityTimeCfg } from '#tables/event/ActivityTimeCfg';
import { isScheduledOn } from '#tables/event/isScheduledOn';

const SECOND = 1000;
export const ActivityState = { AHEAD: -1, OPEN: 0, OVER: 1 } as const;

/** Activities that are open today at certain hours. The tables contain the times; the server sends only early ends. */
export class ActivityTimeModel {
  /** Activities of today that are not over, the next one first. */
  activitys: ActivityTimeCfg[] = [];
  allActivity: ActivityTimeCfg[] = [];
  /** Ids of the activities that the server has ended. */
  realCloseID = new Set<number>();
  /**
   * Whether no activity has been checked yet. Activities that are open at the first check are not announced, because
   * only the server knows whether they still run.
   */
  isFirst = true;

  initData(): void {
    const day = Core.serverInfoVO!.getKaifuDay();
    const weekday = DateUtils.serverDate.getDay();
    this.realCloseID.clear();
    this.allActivity = Object.values($DD.ActivityTime) as ActivityTimeCfg[];
    for (const activity of this.allActivity) {
      const startTime = activity.time.todayTime;
      Object.assign(activity, {
        state: ActivityState.AHEAD,
        hasTip: false,
        realClose: false,
        startTime,
      });
    }
    this.activitys = this.allActivity
      .filter((activity) => isScheduledOn(activity, day, weekday))
      .sort((one, other) => one.startTime - other.startTime);
    if (this.activitys.length > 0) timerUtil.add(SECOND, this.check, this);
  }

  /** Shows the announcement of an activity, even if the player has not unlocked the activity yet. */
  announce({ notice }: ActivityTimeCfg): void {
    const row = $DD.Notice[notice];
    if (row) mediatorExec(ScreenId.LABA, true, 'showNotice', true, writeNotice(row, []));
  }

  private check(): void {
    const [before] = this.activitys;
    const stateBefore = before?.state;
    for (const activity of this.activitys) this.look(activity);
    this.activitys = this.activitys.filter(({ state }) => state !== ActivityState.OVER);
    const [next] = this.activitys;
    if (!next) timerUtil.remove(SECOND, this.check, this);
    else if (next === before && next.state === stateBefore && next.hasTip) return;
    else this.prepare(next);
    dispatch(Events.NEXT_TIMED_ACTIVITY_CHANGED, next);
  }

  private look(activity: ActivityTimeCfg): void {
    if (this.realCloseID.has(activity.id)) activity.realClose = true;
    const state = activity.isOpenState;
    const hasOpened = state === ActivityState.OPEN && activity.state !== state;
    if (hasOpened && !this.isFirst) this.announce(activity);
    activity.state = state;
  }

  private prepare(next: ActivityTimeCfg): void {
    const mayBeOver = this.isFirst && next.state === ActivityState.OPEN;
    next.hasTip = true;
    this.isFirst = false;
    if (mayBeOver) getProxySync(ServiceId.ACTIVITY_TIME)?.activityAdvGetInfo_C2S({ id: next.id });
  }
}
