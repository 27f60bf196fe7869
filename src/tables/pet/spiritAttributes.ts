import type { Property } from '../role/Property';
import type { RoleDB } from '../role/RoleDB';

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
