import { singleton } from '#framework/core/singleton';
import type { GodbookCfg } from '#tables/godbook/GodbookCfg';
import { RoleDB } from '#tables/role/RoleDB';

/**
 * Returns the combat power of a god, or that of a sleeping one after its awakening. Bonds count only for awakened gods.
 */
export const powerOf = ({ levelinfo, isActivite, fateZDL }: GodbookCfg): number =>
  singleton(RoleDB).caculateZDLObj(levelinfo ?? {}) + (isActivite ? fateZDL : 0);
