import { decodeRows } from '#content/decodeRows';
import { createWorld } from '#content/index';
import { tableNames } from '#content/Rows';
import { $DD, type TableKey, type Tables } from '#tables/DD';
import { MapInfo, type MapRow } from '#world/map/MapInfo';

let tables: Tables | undefined;

/** Returns the tables as a client has them after its login. They are decoded once for all servers of the process. */
export function loadTables(): Tables {
  if (tables) return tables;
  const world = createWorld();
  const maps: Tables['maps'] = {};
  for (const [id, row] of Object.entries(world.maps)) {
    maps[id] = MapInfo.decodeFromArray(row as unknown as MapRow);
  }
  tables = decodeRows(world, tableNames, { maps } as Tables);
  return decodeRows(world.running, world.running.names, tables);
}

/** The id itself where the table has it, or the last one before it: how far a road leads that has become shorter. */
export function nearestId(table: TableKey, id: number): number {
  const ids = Object.keys(loadTables()[table]).map(Number);
  return ids.findLast((known) => known <= id) ?? ids[0]!;
}

/** Rows find those of other tables in `$DD`, which is empty in a process without a page. */
export function shareTables(): void {
  Object.assign($DD, loadTables());
}
