/*
 * Mends a saved role in place, with a new role as the model for types and the tables as the source
 * of upper limits.
 */
import { clamp } from '#framework/values/numbers';
import { newRole } from '#server/game/boot/newRole';
import type { StoredRole } from '#server/store/Store';
import { loadTables } from './tables';

/** Replaces invalid values of a saved role. The file may have been edited or damaged, or be older than the tables. */
export function repairRole(stored: StoredRole): void {
  const { Role, VIP, TransmigrateGoals } = loadTables();
  const { role } = stored;
  const begin = newRole({ id: role.id, name: `无名${role.id}` });
  // A null `level` has the type 'object' instead of 'number', so it becomes the level of a new
  // role.
  for (const [field, value] of Object.entries(begin)) {
    const values = role as unknown as Record<string, unknown>;
    if (typeof values[field] !== typeof value) values[field] = value;
  }
  // Has to come before the levels are counted: a job without rows would give an upper limit of 0.
  if (!Role[`${role.job}1`]) role.job = begin.job;
  const levels = Object.values(Role).filter((row) => row!.job === role.job).length;
  role.level = integerWithin(role.level, 1, levels);
  role.exp = integerWithin(role.exp);
  role.gender = integerWithin(role.gender, 0, 1);
  role.vipLevel = integerWithin(role.vipLevel, 0, Math.max(...Object.keys(VIP).map(Number)));
  stored.coin = integerWithin(stored.coin);
  stored.diamond = integerWithin(stored.diamond);
  const breakthroughs = Object.values(TransmigrateGoals).map((row) => row!.id2);
  if (stored.rebirth !== undefined)
    stored.rebirth = integerWithin(stored.rebirth, 0, Math.max(...breakthroughs));
  for (const [skill, level] of Object.entries(stored.skills ?? {}))
    stored.skills![skill] = integerWithin(level, 1, levels);
}

/**
 * NaN and 0 both fall back to `least`. With 100 levels, 9999 becomes 100 and 0 becomes 1.
 */
const integerWithin = (value: number, least = 0, most = Number.MAX_SAFE_INTEGER): number =>
  clamp(Math.trunc(value) || least, least, most);
