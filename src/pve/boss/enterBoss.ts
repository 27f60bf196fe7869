import { Core } from '#framework/core/Core';
import { DateUtils } from '#framework/time/DateUtils';
import { showClientTips } from '#framework/tips/SystemTips';

const COOLING = 2655;

/** Returns whether the hero belongs to a camp, which shared bosses require. Shows a message if not. */
export function hasCamp(): boolean {
  const isMember = Core.hero!.camp !== '0';
  if (!isMember) showClientTips('无阵营无法参加');
  return isMember;
}

/** Returns whether the hero has to wait because it has left a living boss. Shows a message in that case. */
export function isCooling(end = 0): boolean {
  const left = end - DateUtils.serverTime;
  if (left > 0) showClientTips(COOLING, Math.trunc(left / 1000));
  return left > 0;
}
