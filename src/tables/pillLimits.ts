import type { Pair } from './columns';

/** Levels, each with the number of pills allowed from there on */
type Limits = readonly Pair[];

/** Returns the number of pills allowed at a level of the mount, outfit or pet that takes them. */
export const mostPillsAt = (level: number, limits: Limits): number =>
  Math.max(0, ...limits.filter(([from]) => from <= level).map(([, most]) => most));

/** Returns the next level that allows more pills, or undefined before the first limit and after the last. */
export function nextLimitAfter(level: number, limits: Limits): number | undefined {
  const reached = limits.findLastIndex(([from]) => from <= level);
  return reached < 0 ? undefined : limits[reached + 1]?.[0];
}
