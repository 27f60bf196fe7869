import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { CodeUtil } from '#framework/tips/CodeUtil';

const NEXT_IN = 8052;

/** A resource that is restored over time: challenges or energy. */
interface Recovering {
  /** Time at which the next unit is restored. */
  readonly recoveryTime: number;
  /** Number of units restored today, and the daily limit. */
  readonly replyCount: number;
  readonly maxCount: number;
}

export function recoveryText({ recoveryTime, replyCount, maxCount }: Recovering): string {
  if (replyCount >= maxCount) return '今日恢复次数已达上限';
  const left = recoveryTime - DateUtils.serverTime;
  return left > 0 ? CodeUtil.getMsg(NEXT_IN, formatCountDownTime(left)) : '';
}
