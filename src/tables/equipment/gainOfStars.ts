import type { AttributeCfg } from '../role/AttributeCfg';
import type { Property } from '../role/Property';
import type { EquipmentStarsCfg } from './EquipmentStarsCfg';

/** What stars add to the piece that is worn: a share of it, and of a weak one as much as each star needs to count. */
export function gainOfStars(
  piece: Property,
  { level, increasePercent }: EquipmentStarsCfg,
  attributes: readonly AttributeCfg[],
): Property {
  const gain: Property = {};
  for (const { name, parameter } of attributes) {
    if (name in piece) gain[name] = Math.max(piece[name]! * increasePercent, level * parameter);
  }
  return gain;
}
