import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { RuneDTO } from '#framework/net/messages.generated';
import { upperLayers } from '#framework/upperLayers';
import { BagType } from '#tables/items/BagType';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemVO } from '#tables/items/ItemVO';
import { purse } from '#tables/purse';
import { canDevour, getDevourExp, getRuneExp, REFINABLE } from '#tables/rune/devouring';
import { GodRuneVO } from '#tables/rune/GodRuneVO';
import { BagProxy } from '#ui/bag/BagProxy';
import { sortFun } from './runeOrder';

export const RUNE_PARTS = [1, 2, 3, 4, 5] as const;
/** Ways to improve a rune. Each can cause a red dot. */
export const RuneCheck = { WEAR: 0, STRENGTHEN: 1, REFINE: 2 } as const;

/** State of the runes, and their possible improvements. */
export class GodRuneModel {
  /** Worn runes by rune slot. */
  readonly slotRunes: Partial<Record<number, GodRuneVO>> = {};
  /** Rune selected for strengthening or refinement. */
  curRune: GodRuneVO | undefined;
  /** Items that the selected rune will devour to gain experience. */
  curRonglian: ItemVO[] = [];
  readonly sortFun = sortFun;
  private readonly steakDic = {
    [RuneCheck.WEAR]: (part: number) => this.checkEquipHasBetter(part),
    [RuneCheck.STRENGTHEN]: (part: number) => this.checkStrengthRune(part),
    [RuneCheck.REFINE]: (part: number) => this.checkJinglian(part),
  };

  /** Stores a rune that the server has sent, either among the worn ones or in the bag. */
  addRune(record: RuneDTO): GodRuneVO | undefined {
    const rune = singleton(GoodsConfigParse).getRuneVOByItemDTO(record);
    if (!rune) return undefined;
    rune.count = 1;
    if (rune.slot) this.slotRunes[rune.slot] = rune;
    else singleton(BagProxy).replaceItem(rune);
    return rune;
  }

  get wornRunes(): GodRuneVO[] {
    return RUNE_PARTS.flatMap((part) => this.slotRunes[part] ?? []);
  }

  isWorn({ eqpart, guid }: GodRuneVO): boolean {
    return this.slotRunes[eqpart]?.guid === guid;
  }

  // ---- possible improvements

  isShowZdlUp({ eqpart, zdl }: GodRuneVO): boolean {
    const worn = this.slotRunes[eqpart];
    return !worn || zdl > worn.zdl;
  }

  checkEquipHasBetter(part: number): boolean {
    const power = this.slotRunes[part]?.zdl ?? 0;
    return runesInBag().some((rune) => rune.eqpart === part && rune.zdl > power);
  }

  /**
   * Returns whether the rune in a slot can devour another rune. Pills, which it can devour as well, cause no red dot,
   * because there are always some.
   */
  checkStrengthRune(part: number): boolean {
    const worn = this.slotRunes[part];
    return (
      worn?.nextStrengthenInfo !== undefined && runesInBag().some((rune) => canDevour(worn, rune))
    );
  }

  checkJinglian(part: number): boolean {
    const worn = this.slotRunes[part];
    const [copies, material] = worn?.nextRefineInfo?.item ?? [];
    if (!worn || !copies || !material) return false;
    return this.getCopies(worn, copies[0]).length >= copies[1] && purse.canPay(material);
  }

  /**
   * Returns the copies of a rune that its refinement can consume: those that are not refined further than the rune
   * itself.
   */
  getCopies(rune: GodRuneVO, id: string): GodRuneVO[] {
    return runesInBag().filter(
      ({ itemId, guid, refinelevel }) =>
        itemId === id && guid !== rune.guid && refinelevel <= rune.refinelevel,
    );
  }

  checkType(kind: keyof GodRuneModel['steakDic']): boolean {
    return RUNE_PARTS.some(this.steakDic[kind]);
  }

  getSteak(): boolean {
    if (!upperLayers.checkModuleOpenByPanelID(ScreenId.GOD_RUNE)) return false;
    return Object.values(RuneCheck).some((kind) => this.checkType(kind));
  }

  // ---- runes selected by default

  /** Returns the worn rune to select first, preferably one that can be strengthened. */
  findRune(lowestRarity = 0): GodRuneVO | undefined {
    const canStrengthen = this.checkType(RuneCheck.STRENGTHEN);
    return this.wornRunes
      .filter(({ rareLevel }) => rareLevel >= lowestRarity)
      .filter(({ eqpart }) => !canStrengthen || this.checkStrengthRune(eqpart))
      .reduce<GodRuneVO | undefined>(
        (found, rune) => (!found || isBetter(rune, found) ? rune : found),
        undefined,
      );
  }

  /** Returns the worn rune to select for refinement, preferably one that can be paid for. */
  findRare(): GodRuneVO | undefined {
    const rare = this.wornRunes.filter(({ rareLevel }) => rareLevel >= REFINABLE);
    return rare.find(({ eqpart }) => this.checkJinglian(eqpart)) ?? rare[0];
  }

  /** Returns all items that the selected rune can devour. */
  findRonglian(): ItemVO[] {
    const rune = this.curRune;
    if (!rune) return [];
    return singleton(BagProxy)
      .getRuneVosByPart(rune.eqpart, true)
      .filter((item) => canDevour(rune, item))
      .sort(sortFun);
  }

  getAllRonglianExp(items: readonly ItemVO[]): number {
    return items.reduce((sum, item) => sum + getDevourExp(item), 0);
  }

  getRuneExp(rune: GodRuneVO): number {
    return getRuneExp(rune);
  }
}

const runesInBag = (): GodRuneVO[] =>
  singleton(BagProxy)
    .getItemListByType(BagType.RUNES)
    .filter((item) => item instanceof GodRuneVO);

/** Returns whether a rune is rarer than another or has a higher combat power. Ids decide between equal ones. */
function isBetter(rune: GodRuneVO, than: GodRuneVO): boolean {
  if (rune.rareLevel > than.rareLevel || rune.zdl > than.zdl) return true;
  const isEqual = rune.rareLevel === than.rareLevel && rune.zdl === than.zdl;
  return isEqual && Number(rune.itemId) < Number(than.itemId);
}
