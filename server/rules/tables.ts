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

/**
 * Returns the id itself if the table has it, else the last one before it. Needed where a chain of rows has become
 * shorter.
 */
export function nearestId(table: TableKey, id: number): number {
  const ids = Object.keys(loadTables()[table]).map(Number);
  return ids.findLast((known) => known <= id) ?? ids[0]!;
}

/** Fills `$DD`, through which table rows find rows of other tables. In a browser, the client does this. */
export function shareTables(): void {
  Object.assign($DD, loadTables());
}
