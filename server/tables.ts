import { decodeRows } from '#tools/sample-world/decodeRows';
import { createWorld } from '#tools/sample-world/index';
import { MapInfo, type MapRow } from '#world/map/MapInfo';
import type { FightTables } from './fight/Realm';

/** The sample world as far as fights need it. */
export function loadTables(): { tables: FightTables; grounds: Record<string, MapInfo> } {
  const world = createWorld();
  const lines = ['MapLine', 'MonsterPoint'] as const;
  const fighters = ['Monster', 'PetChange', 'Role', 'Skill', 'SkillUpgrade', 'Buff'] as const;
  const grounds: Record<string, MapInfo> = {};
  for (const [id, row] of Object.entries(world.maps)) {
    grounds[id] = MapInfo.decodeFromArray(row as unknown as MapRow);
  }
  return { tables: decodeRows(world, [...lines, ...fighters], {} as FightTables), grounds };
}
