import { singleton } from '#framework/core/singleton';
import type { GodbookCfg } from '#tables/godbook/GodbookCfg';
import { RoleDB } from '#tables/role/RoleDB';

/**
 * Returns the combat power that a god adds, or would add after its awakening. Bonds with other gods count only for
 * awakened ones.
 */
export const powerOf = ({ levelinfo, isActivite, fateZDL }: GodbookCfg): number =>
  singleton(RoleDB).caculateZDLObj(levelinfo ?? {}) + (isActivite ? fateZDL : 0);
