import type { Property } from '../role/Property';
import type { RoleDB } from '../role/RoleDB';
import type { MountDevelopCfg } from './MountDevelopCfg';

/** Pills of a kind, and how many of them the mount has eaten. */
export interface EatenPills {
  row: MountDevelopCfg;
  count: number;
}

/**
 * What a mount's level gives: pills of the first kind raise each attribute by a share, those of the second add to the
 * attributes that the level has.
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
    // In whole percents: 0.07 by 100 would be a little more than 7.
    const share = Math.trunc((value * sharing.count * percentOf(sharing.row)) / 100);
    gains[name] = value + share + (more[name] ?? 0) * adding.count;
  }
  return gains;
}

const percentOf = ({ increasePercent }: MountDevelopCfg): number =>
  Math.round(increasePercent * 1e6) / 1e4;
