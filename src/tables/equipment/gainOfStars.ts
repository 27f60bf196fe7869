import type { AttributeCfg } from '../role/AttributeCfg';
import type { Property } from '../role/Property';
import type { EquipmentStarsCfg } from './EquipmentStarsCfg';

/**
 * Returns the attributes that stars add to a worn piece of gear: a share of its own attributes, with a minimum for each
 * star.
 */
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
