import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import type { EntryDTO2 } from '#framework/net/messages.generated';
import { DateUtils } from '#framework/time/DateUtils';
import { WelfareDB } from '#tables/event/WelfareDB';
import { WelfareState } from '#tables/event/WelfareState';

const SECOND = 1000;

/**
 * State of daily check-ins and of gifts for time online and for levels. The table rows store the state of each gift.
 */
export class WelfareModel {
  /** Number of days in the calendar for which the hero has checked in. */
  signCount = 0;
  otherSignCount = 0;
  /** 1 if the hero has checked in today, else 0. */
  state = 0;
  /** Time that the player was online today before this login, in milliseconds. */
  oldTime = 0;
  onlineTime = 0;

  private get db(): WelfareDB {
    return singleton(WelfareDB);
  }

  // ---- daily check-ins

  signSteak(): boolean {
    return this.state === 0;
  }

  /** Returns whether the hero can check in for a day: today first, then for missed days. */
  canSign(day: number): boolean {
    return day === this.signCount + 1 && (this.state === 0 || this.otherSignCount > 0);
  }

  // ---- gifts for time online

  takeStay(entries: readonly EntryDTO2[]): void {
    for (const row of this.db.getOnlineList()) row.state = WelfareState.OPEN;
    this.takeOnline(entries);
    this.addColdDown();
  }

  takeOnline(entries: readonly EntryDTO2[]): void {
    for (const { key = '', value = 0 } of entries) {
      const row = this.db.online[key];
      if (row) row.state = value;
    }
  }

  addColdDown(): void {
    timerUtil.add(SECOND, this.tick, this);
  }

  tick(): void {
    const since = Core.serverInfoVO?.onlineTime ?? 0;
    const gifts = this.db.getOnlineList();
    this.onlineTime = DateUtils.serverTime - since + this.oldTime;
    for (const gift of gifts) {
      if (gift.state === WelfareState.CLAIMED || gift.time * SECOND > this.onlineTime) continue;
      gift.state = WelfareState.READY;
      dispatch(Events.ONLINE_REWARD_CHANGED);
    }
    if (gifts.every(({ state }) => state === WelfareState.CLAIMED)) {
      timerUtil.remove(SECOND, this.tick, this);
    }
    dispatch(Events.ONLINE_TIME_TICK);
  }

  onlineSteak(): boolean {
    return this.db.getOnlineList().some(({ state }) => state === WelfareState.READY);
  }

  // ---- gifts for levels

  /** Sets the states of all level gifts. Those missing from the message are unclaimed. */
  takeAllLevels(entries: readonly EntryDTO2[]): void {
    for (const row of this.db.getLevelList()) row.state = WelfareState.OPEN;
    this.takeLevels(entries);
  }

  takeLevels(entries: readonly EntryDTO2[]): void {
    for (const { key = '', value = 0 } of entries) {
      const row = this.db.levels[key];
      if (row) row.state = value;
    }
  }

  levelRewardSteak(): boolean {
    const level = Core.hero?.level ?? 0;
    return this.db
      .getLevelList()
      .some((bag) => bag.state === WelfareState.OPEN && bag.level <= level);
  }
}
