import { singleton } from '#framework/core/singleton';
import type { GodbookCfg } from '#tables/godbook/GodbookCfg';
import { RoleDB } from '#tables/role/RoleDB';

/** What a god gives, or would give when it was woken. Fates only count for those who are awake. */
export const powerOf = ({ levelinfo, isActivite, fateZDL }: GodbookCfg): number =>
  singleton(RoleDB).caculateZDLObj(levelinfo ?? {}) + (isActivite ? fateZDL : 0);
