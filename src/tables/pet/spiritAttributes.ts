import type { Property } from '../role/Property';
import type { RoleDB } from '../role/RoleDB';
import type { SpiritPetFateCfg } from './SpiritPetFateCfg';

/** One kind of spirit pet, as rows of its tables. */
export interface SpiritParts {
  /** The kind at its stage. */
  stage: object;
  /** By which share groups of spirits raise that. */
  share?: number;
  pill?: object;
  pills?: number;
}

/** What a kind of spirit pet gives. Shares leave fractions. */
export function spiritAttributes(
  roles: RoleDB,
  { stage, share = 0, pill = {}, pills = 0 }: SpiritParts,
): Property {
  const gains: Property = {};
  roles.addProperties(gains, stage, 1 + share);
  if (pills > 0) roles.addProperties(gains, pill, pills);
  return gains;
}

/** By which share groups at these levels raise what the stage of a kind gives. */
export const shareOfGroups = (kind: number, levels: readonly SpiritPetFateCfg[]): number =>
  levels
    .filter(({ fabao }) => fabao.includes(kind))
    .reduce((sum, { AttributeAddPet }) => sum + AttributeAddPet, 0);
