import type { Property } from '../role/Property';
import type { RoleDB } from '../role/RoleDB';

/** Progress of a pet, as rows of its tables. */
export interface PetParts {
  level: object | undefined;
  looks: readonly { row: object; level: number }[];
  gear: readonly object[];
}

/** Value of the attribute for energy, for pets that have energy. */
const FULL_ENERGY = 100;

/** Returns the attributes of a pet from its level, its looks multiplied by their advance levels, and its gear. */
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
