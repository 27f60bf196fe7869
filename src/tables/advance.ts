import type { ItemCount, LevelCost, Look } from './columns';

/** The picture of an advance level; nothing where the first one still holds. */
export function lookAt(level: number, looks: readonly Look[]): string | undefined {
  return level > 0 ? looks.findLast(([from]) => from <= level)?.[1] : undefined;
}

/** The cost of reaching an advance level; nothing where the first one still holds. */
export function costAt(level: number, costs: readonly LevelCost[]): ItemCount | undefined {
  const cost = level > 0 ? costs.findLast(([from]) => from <= level) : undefined;
  return cost && [cost[1], cost[2]];
}
