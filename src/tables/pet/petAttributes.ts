import type { Property } from '../role/Property';
import type { RoleDB } from '../role/RoleDB';

/** What a pet has grown to, as rows of its tables. */
export interface PetParts {
  level: object | undefined;
  looks: readonly { row: object; level: number }[];
  gear: readonly object[];
}

/** A pet that has energy at all has all of it. */
const FULL_ENERGY = 100;

/** The attributes of a pet: those of its level, each look as often as it is advanced, and its gear. */
export function petAttributes(roles: RoleDB, { level, looks, gear }: PetParts): Property {
  const sum: Property = {};
  if (level) roles.addProperties(sum, level);
  for (const look of looks) {
    const gains = roles.getBasePropertyObj(look.row);
    for (const name in gains) if (gains[name]! > 0) gains[name]! *= look.level;
    roles.addProperties(sum, gains);
  }
  for (const piece of gear) roles.addProperties(sum, piece);
  if (sum.energy) sum.energy = FULL_ENERGY;
  return sum;
}
