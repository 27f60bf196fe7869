import type { Table } from '../DD';
import type { PetUpgradeCfg } from './PetUpgradeCfg';

/** Returns the level that unlocks each skill slot, counted from 1. */
export function getSkillLevels(rows: readonly PetUpgradeCfg[]): Table<number> {
  const levels: Table<number> = {};
  for (const { id, skillNum } of rows) for (const slot of skillNum) levels[slot] = id;
  return levels;
}
