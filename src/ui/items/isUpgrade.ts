import { singleton } from '#framework/core/singleton';
import { EquipmentCfg } from '#tables/equipment/EquipmentCfg';
import { EquVO } from '#tables/equipment/EquVO';
import type { ItemVO } from '#tables/items/ItemVO';
import { GodRuneVO } from '#tables/rune/GodRuneVO';
import { upperFeatures } from '#world/upperFeatures';
import { EquipProxy } from '../equip/EquipProxy';

/** Returns whether the hero becomes stronger by wearing the item now. Such items have a green arrow. */
export function isUpgrade(item: ItemVO): boolean {
  if (item instanceof GodRuneVO) return upperFeatures.godRuneModel?.isShowZdlUp(item) ?? false;
  if (!(item instanceof EquVO)) return false;
  if (item.cfg instanceof EquipmentCfg) return singleton(EquipProxy).isShowZdlUp(item);
  const worn = upperFeatures.godEquips?.getEquipByPart(item.eqpart);
  return !worn || worn.cfg.level < item.cfg.level;
}
