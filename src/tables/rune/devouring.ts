import { singleton } from '#framework/core/singleton';
import { GoodsConfigParse } from '../items/GoodsConfigParse';
import type { ItemVO } from '../items/ItemVO';
import { UseKind } from '../items/UseKind';
import { GodRuneVO } from './GodRuneVO';

/** Rarity from which runes can be refined, and no longer be devoured. */
export const REFINABLE = 5;

/** Returns whether a rune can devour the item: a pill, or another rune for the same slot that is not rarer. */
export function canDevour(rune: GodRuneVO, item: ItemVO): boolean {
  if (!(item instanceof GodRuneVO)) return item.cfg.type === UseKind.RUNE_MATERIAL;
  const isCommon = item.rareLevel <= rune.rareLevel && item.rareLevel < REFINABLE;
  return isCommon && item.eqpart === rune.eqpart && item.guid !== rune.guid;
}

/** Returns the experience gained by devouring a rune, including what it has devoured itself. */
export function getRuneExp(rune: GodRuneVO): number {
  const { devourExp, strengthenExp, strengthenInfo, refineInfo, refinelevel } = rune;
  const copy = refineInfo?.item[0]?.[0] ?? '';
  const ofCopy = singleton(GoodsConfigParse).getAllRuneItems()[copy]?.devourExp ?? 0;
  return devourExp + strengthenExp + (strengthenInfo?.totalExp ?? 0) + ofCopy * refinelevel;
}

export const getDevourExp = (item: ItemVO): number =>
  item instanceof GodRuneVO ? getRuneExp(item) : item.cfg.addMoney;

/**
 * Returns the level and experience of a rune after it has gained experience. At the highest level no experience
 * remains.
 */
export function grownBy(rune: GodRuneVO, gain: number): { level: number; exp: number } {
  let level = rune.strengthenlevel;
  let exp = rune.strengthenExp + gain;
  while (rune.strengthenAt(level + 1)) {
    const need = rune.strengthenAt(level)!.exp;
    if (exp < need) return { level, exp };
    exp -= need;
    level++;
  }
  return { level, exp: 0 };
}
