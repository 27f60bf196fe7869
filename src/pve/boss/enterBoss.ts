import { Core } from '#framework/core/Core';
import { DateUtils } from '#framework/time/DateUtils';
import { showClientTips } from '#framework/tips/SystemTips';

const COOLING = 2655;

/** Bosses that many fight are for members of camps. */
export function hasCamp(): boolean {
  const isMember = Core.hero!.camp !== '0';
  if (!isMember) showClientTips('无阵营无法参加');
  return isMember;
}

/** Whoever has left a living boss may not go back at once. */
export function isCooling(end = 0): boolean {
  const left = end - DateUtils.serverTime;
  if (left > 0) showClientTips(COOLING, Math.trunc(left / 1000));
  return left > 0;
}
