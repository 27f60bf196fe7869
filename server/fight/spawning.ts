import { type MonsterCfg, MonsterType } from '#tables/map/MonsterCfg';
import type { Cell } from '#world/map/MapInfo';
import type { Battlefield } from './Battlefield';
import { Monster } from './Monster';

/** Time after which a killed group of monsters respawns. In the meantime, heroes fly to the next group. */
const RESPAWN_MS = 12_000;

/** Adds the map's monsters at their places. If `respawns` is set, killed groups return after some time. */
export function populate(field: Battlefield, respawns: boolean): void {
  const { realm, map, mapId } = field;
  const groups = realm.tables.MonsterPoint[mapId]?.monsterlist ?? [];
  groups.forEach(([template], index) => {
    const row = realm.tables.Monster[template]!;
    const cells = map.monsterList[index + 1] ?? [];
    spawnGroup(
      field,
      row,
      row.type === MonsterType.BOSS ? cells.slice(0, 1) : cells,
      index + 1,
      respawns,
    );
  });
}

/** Adds a group of monsters. It respawns as a whole, some time after its last monster has died. */
function spawnGroup(
  field: Battlefield,
  row: MonsterCfg,
  cells: readonly Cell[],
  group: number,
  respawns: boolean,
): void {
  let alive = cells.length;
  const onDeath = () => {
    if (--alive > 0 || !respawns) return;
    field.after(RESPAWN_MS, () => spawnGroup(field, row, cells, group, respawns));
  };
  const options = { group, onDeath, isShared: respawns };
  field.addMonsters(
    cells.map(([x, y]) => new Monster(field.realm.nextId(), row, { x, y }, options)),
  );
}
