import type { MapInfo } from '#world/map/MapInfo';

/** Returns the cells of all groups of a map in turns, so that the monsters of a wave come from all sides. */
export function allSides({ monsterList }: MapInfo): (readonly number[])[] {
  const groups = Object.values(monsterList);
  return groups[0]!.flatMap((_, place) => groups.map((group) => group[place]!));
}
