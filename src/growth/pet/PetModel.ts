import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { EquipDTO } from '#framework/net/messages.generated';
import { upperLayers } from '#framework/upperLayers';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import {
  PIECES_FOR_NEXT,
  type Pieces,
  petSlots,
  piecesAt,
  reachedTier,
} from '#tables/pet/composing';
import { PetDB } from '#tables/pet/PetDB';
import { PetEquipVO } from '#tables/pet/PetEquipVO';
import type { PetMasterCfg } from '#tables/pet/PetMasterCfg';
import { purse } from '#tables/purse';
import { BagProxy } from '#ui/bag/BagProxy';
import { LookLevels } from '#ui/looks/LookLevels';
import { PetVO } from './PetVO';

export const GEAR_TAB = 2;

interface GearPrice {
  made: PetEquipVO;
  /** Piece of gear from which the next one is merged. That takes `needed` of these pieces, and the hero has `owned`. */
  piece: PetEquipVO;
  owned: number;
  needed: number;
}

/** State of the hero's pet: its looks, its gear, and possible improvements. */
export class PetModel extends LookLevels {
  /** The pet. It exists from the start, initially without a look. */
  readonly pet = new PetVO(this);
  /** Worn pieces of the pet's gear, by slot. */
  readonly slotEquip = new Map<number, PetEquipVO>();
  /** Random multiplier of the experience that the last feeding gave. Reset to 0 once the screen has shown it. */
  baoji = 0;

  // ---- gear

  addEquip(record: EquipDTO): void {
    const piece = singleton(GoodsConfigParse).getEquipVOByItemDTO(record);
    if (piece instanceof PetEquipVO && record.slot) this.slotEquip.set(record.slot, piece);
  }

  private tierOf(slot: number): number {
    return this.slotEquip.get(slot)?.cfg.level ?? 0;
  }

  /**
   * Returns the next piece of gear for a slot, and whether the bag contains it or the pieces to merge it. Undefined at
   * the highest tier.
   */
  getVOByPart(slot: number): { status: boolean; vo: PetEquipVO | undefined } {
    const goods = singleton(GoodsConfigParse);
    const worn = this.tierOf(slot);
    const reached = reachedTier(piecesOf(slot), worn, goods.maxPetEquipLevel);
    const next = reached > worn ? reached : worn + 1;
    const isAtTop = worn >= goods.maxPetEquipLevel;
    return {
      status: reached > worn,
      vo: isAtTop ? undefined : goods.getPetEquiptByPartAndLevel(slot, next),
    };
  }

  /**
   * Returns the price of the next piece for a slot: the piece itself if it is in the bag, else pieces of the highest
   * tier below it that the hero has, including the worn one.
   */
  getPrice(slot: number): GearPrice | undefined {
    const { vo: made } = this.getVOByPart(slot);
    if (!made) return undefined;
    const pieces = piecesOf(slot);
    const worn = this.tierOf(slot);
    const { level } = made.cfg;
    const owned = pieces[level] ?? 0;
    if (level === 1 || owned > 0) return { made, piece: made, owned, needed: 1 };
    let tier = level - 1;
    while (tier > 1 && tier !== worn && !pieces[tier]) tier--;
    return {
      made,
      piece: singleton(GoodsConfigParse).getPetEquiptByPartAndLevel(slot, tier)!,
      owned: piecesAt(tier, pieces, worn),
      needed: PIECES_FOR_NEXT ** (level - tier),
    };
  }

  checkEquipHasCompose(slot: number): boolean {
    return this.getVOByPart(slot).status;
  }

  checkEquipHasBetter(slot: number): boolean {
    const power = this.slotEquip.get(slot)?.zdl ?? 0;
    return singleton(BagProxy)
      .getPetEquipByPart(slot)
      .some(({ zdl }) => zdl > power);
  }

  /** Returns the tier of the pet's mastery, a bonus that depends on the lowest of its four worn pieces. */
  findPetMaster(): PetMasterCfg | undefined {
    return singleton(PetDB).masterDic[Math.min(...petSlots.map((slot) => this.tierOf(slot)))];
  }

  findCountBySlotLevel(tier: number): number {
    return petSlots.filter((slot) => this.slotEquip.has(slot) && this.tierOf(slot) >= tier).length;
  }

  // ---- red dots

  /** Returns whether the pet can be fed and has not reached its highest level. */
  getLevelUp(): boolean {
    const { templateId, levelCfg, nextLevelCfg } = this.pet;
    if (templateId === 0 || !levelCfg || !nextLevelCfg) return false;
    return purse.canPay(levelCfg.consume);
  }

  getActivityPet(): boolean {
    return this.checkActivation(singleton(PetDB).pets);
  }

  checkAllCanJinjie(): boolean {
    return this.checkAdvancing(singleton(PetDB).pets);
  }

  getNewEquip(): boolean {
    return hasGearTab() && petSlots.some((slot) => this.checkEquipHasBetter(slot));
  }

  getCanCom(): boolean {
    return hasGearTab() && petSlots.some((slot) => this.checkEquipHasCompose(slot));
  }

  getPetSteak(): boolean {
    if (this.pet.templateId === 0 || !upperLayers.checkModuleOpenByPanelID(ScreenId.PET)) {
      return false;
    }
    return this.getLevelUp() || this.getActivityPet() || this.getCanCom() || this.getNewEquip();
  }
}

const hasGearTab = (): boolean => upperLayers.checkModuleOpenByPanelID(ScreenId.PET, GEAR_TAB);

/** Returns the number of pieces for a slot in the bag, by tier. */
function piecesOf(slot: number): Pieces {
  const pieces: Pieces = {};
  for (const { cfg, count = 0 } of singleton(BagProxy).getPetEquipByPart(slot)) {
    pieces[cfg.level] = (pieces[cfg.level] ?? 0) + count;
  }
  return pieces;
}
