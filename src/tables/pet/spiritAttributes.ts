import type { Property } from '../role/Property';
import type { RoleDB } from '../role/RoleDB';
import type { SpiritPetFateCfg } from './SpiritPetFateCfg';

/** Progress of one kind of spirit pet, as rows of its tables. */
export interface SpiritParts {
  /** Table row of the spirit pet's current stage. */
  stage: object;
  /** Share by which groups of spirit pets increase the attributes of the stage */
  share?: number;
  pill?: object;
  pills?: number;
}

/** Returns the attributes of a kind of spirit pet. They may be fractions, because groups increase them by a share. */
export function spiritAttributes(
  roles: RoleDB,
  { stage, share = 0, pill = {}, pills = 0 }: SpiritParts,
): Property {
  const gains: Property = {};
  roles.addProperties(gains, stage, 1 + share);
  if (pills > 0) roles.addProperties(gains, pill, pills);
  return gains;
}

/** Returns the share by which groups at these levels increase the attributes of a kind of spirit pet. */
export const shareOfGroups = (kind: number, levels: readonly SpiritPetFateCfg[]): number =>
  levels
    .filter(({ fabao }) => fabao.includes(kind))
    .reduce((sum, { AttributeAddPet }) => sum + AttributeAddPet, 0);
