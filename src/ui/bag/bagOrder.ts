import { EquVO } from '#tables/equipment/EquVO';
import { BagType } from '#tables/items/BagType';
import type { ItemVO } from '#tables/items/ItemVO';
import { UseKind } from '#tables/items/UseKind';
import { GodRuneVO } from '#tables/rune/GodRuneVO';

/** Compares two items in the order in which a bag shows them. */
export function compareInBag(a: ItemVO, b: ItemVO): number {
  if (a instanceof EquVO && b instanceof EquVO) return b.cfg.order - a.cfg.order || byId(a, b);
  if (a.cfg.itemType === BagType.RUNES) {
    const power = (item: ItemVO) => (item instanceof GodRuneVO ? item.zdl : 0);
    return first(a, b, isRune) || rarerFirst(a, b) || power(b) - power(a) || byId(a, b);
  }
  return first(a, b, isBox) || rarerFirst(a, b) || byId(a, b);
}

const isRune = (item: ItemVO): boolean => item instanceof GodRuneVO;
const isBox = ({ cfg }: ItemVO): boolean => cfg.type === UseKind.BOX;

const first = (a: ItemVO, b: ItemVO, test: (item: ItemVO) => boolean): number =>
  Number(test(b)) - Number(test(a));
const rarerFirst = (a: ItemVO, b: ItemVO): number => b.rareLevel - a.rareLevel;
const byId = (a: ItemVO, b: ItemVO): number => Number(a.cfg.id) - Number(b.cfg.id);
