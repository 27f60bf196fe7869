import type { MapInfo } from '#world/map/MapInfo';

/**
 * Returns the cells of all monster groups of a map, taking one from each group in turn, so that the monsters of a wave
 * come from all sides.
 */
export function allSides({ monsterList }: MapInfo): (readonly number[])[] {
  const groups = Object.values(monsterList);
  return groups[0]!.flatMap((_, place) => groups.map((group) => group[place]!));
}
