import { type MonsterCfg, MonsterType } from '#tables/map/MonsterCfg';
import type { Cell } from '#world/map/MapInfo';
import type { Battlefield } from './Battlefield';
import { Monster } from './Monster';

/** Time for the heroes to fly to the next group. */
const RETURN_MS = 12_000;

/** Adds the map's monsters at their places. On fields, killed groups respawn. */
export function populate(field: Battlefield, comeAgain: boolean): void {
  const { realm, map, mapId } = field;
  const groups = realm.tables.MonsterPoint[mapId]?.monsterlist ?? [];
  groups.forEach(([template], index) => {
    const row = realm.tables.Monster[template]!;
    const cells = map.monsterList[index + 1] ?? [];
    appear(
      field,
      row,
      row.type === MonsterType.BOSS ? cells.slice(0, 1) : cells,
      index + 1,
      comeAgain,
    );
  });
}

/** Adds a group of monsters. It respawns as a whole, some time after its last monster has died. */
function appear(
  field: Battlefield,
  row: MonsterCfg,
  cells: readonly Cell[],
  group: number,
  comesAgain: boolean,
): void {
  let standing = cells.length;
  const onFall = () => {
    if (--standing > 0 || !comesAgain) return;
    field.after(RETURN_MS, () => appear(field, row, cells, group, comesAgain));
  };
  const options = { group, onFall, isShared: comesAgain };
  field.addMonsters(
    cells.map(([x, y]) => new Monster(field.realm.nextId(), row, { x, y }, options)),
  );
}
