import type { Table } from '../DD';
import type { PetUpgradeCfg } from './PetUpgradeCfg';

/** The level that opens each skill slot, from slot 1 on. */
export function getSkillLevels(rows: readonly PetUpgradeCfg[]): Table<number> {
  const levels: Table<number> = {};
  for (const { id, skillNum } of rows) for (const slot of skillNum) levels[slot] = id;
  return levels;
}
