import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { CodeUtil } from '#framework/tips/CodeUtil';

const NEXT_IN = 8052;

/** What comes back by and by: challenges, energy. */
interface Recovering {
  /** When the next one does. */
  readonly recoveryTime: number;
  /** How many have come back today, and how many may. */
  readonly replyCount: number;
  readonly maxCount: number;
}

export function recoveryText({ recoveryTime, replyCount, maxCount }: Recovering): string {
  if (replyCount >= maxCount) return '今日恢复次数已达上限';
  const left = recoveryTime - DateUtils.serverTime;
  return left > 0 ? CodeUtil.getMsg(NEXT_IN, formatCountDownTime(left)) : '';
}
