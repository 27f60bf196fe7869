import { BaseDB } from '../BaseDB';
import type { Table } from '../DD';
import { indexGroups } from '../grouping';

/** Attributes from strengthening, stars and masteries, by equipment slot and level */
export class EquipDB extends BaseDB {
  readonly equipStrengthenData = byPartAndLevel(this.rows('EquipmentStrengthen'));
  readonly equipStarsData = byPartAndLevel(this.rows('EquipmentStars'));
  readonly equipMasterData = byPartAndLevel(this.rows('EquipmentMaster'));
}

function byPartAndLevel<Row extends { equipPart: number; level: number }>(
  rows: Row[],
): Table<Table<Row>> {
  return indexGroups(
    rows,
    ({ equipPart }) => equipPart,
    ({ level }) => level,
  );
}
