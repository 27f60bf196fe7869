import type { Property } from '../role/Property';
import type { RoleDB } from '../role/RoleDB';
import type { MountDevelopCfg } from './MountDevelopCfg';

/** A kind of pills, and the number of them that the mount has taken */
export interface EatenPills {
  row: MountDevelopCfg;
  count: number;
}

/**
 * Returns the attributes of a mount's level. Pills of the first kind increase each of them by a share, pills of the
 * second kind by a fixed amount.
 */
export function mountLevelAttributes(
  roles: RoleDB,
  level: object,
  sharing: EatenPills,
  adding: EatenPills,
): Property {
  const gains: Property = {};
  roles.addProperties(gains, level);
  const more = roles.getBasePropertyObj(adding.row);
  for (const name in gains) {
    const value = gains[name]!;
    // Whole percentages, because 0.07 times 100 would be slightly more than 7.
    const share = Math.trunc((value * sharing.count * percentOf(sharing.row)) / 100);
    gains[name] = value + share + (more[name] ?? 0) * adding.count;
  }
  return gains;
}

const percentOf = ({ increasePercent }: MountDevelopCfg): number =>
  Math.round(increasePercent * 1e6) / 1e4;
