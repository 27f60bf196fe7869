import { facade } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { EquipDB } from '#tables/equipment/EquipDB';
import { PetDB } from '#tables/pet/PetDB';
import { EquipProxy } from '#ui/equip/EquipProxy';
import type { GemService } from '../equip/GemService';
import type { GodEquipsService } from '../godequips/GodEquipsService';

/** A bonus for bringing every part of a line to a level. */
export interface Mastery {
  /** The row of `FunctionOpen` that unlocks it. */
  unlock: number;
  /** The level of the tier that the hero has reached, or 0. */
  level(): number;
  /** The tiers by their level. */
  tiers(): Partial<Record<number, { masterLevel: number }>>;
}

const ofGear = (type: number) => () => singleton(EquipDB).equipMasterData[type] ?? {};

/** By type. */
export const masteries: Readonly<Record<number, Mastery>> = {
  1: { unlock: 23, level: () => singleton(EquipProxy).strongLevel, tiers: ofGear(1) },
  2: { unlock: 103, level: () => singleton(EquipProxy).starLevel, tiers: ofGear(2) },
  3: { unlock: 102, level: levelOfGems, tiers: ofGear(3) },
  4: { unlock: 110, level: () => 0, tiers: () => singleton(PetDB).masterDic },
  5: { unlock: 111, level: levelOfGodEquips, tiers: ofGear(5) },
};

function levelOfGems(): number {
  return facade.getProxySync<GemService>(ServiceId.GEM)?.getGemMatserLevel() ?? 0;
}

function levelOfGodEquips(): number {
  return facade.getProxySync<GodEquipsService>(ServiceId.GOD_EQUIPS)?.getSuitLevel() ?? 0;
}
