import type { Pair } from './columns';

/** From a level on, so many pills. */
type Limits = readonly Pair[];

/** How many pills may be eaten at a level. */
export const mostPillsAt = (level: number, limits: Limits): number =>
  Math.max(0, ...limits.filter(([from]) => from <= level).map(([, most]) => most));

/** The level at which more may be eaten; none before the first limit is reached, and after the last. */
export function nextLimitAfter(level: number, limits: Limits): number | undefined {
  const reached = limits.findLastIndex(([from]) => from <= level);
  return reached < 0 ? undefined : limits[reached + 1]?.[0];
}
