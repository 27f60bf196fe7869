import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { EquipDB } from '#tables/equipment/EquipDB';
import { MasteryType } from '#tables/equipment/MasteryType';
import { PetDB } from '#tables/pet/PetDB';
import { EquipProxy } from '#ui/equip/EquipProxy';
import { PetModel } from '../pet/PetModel';

/** A mastery: a bonus for raising the gear in all equipment slots to a level. */
export interface Mastery {
  /** Id of the row in `FunctionOpen` that unlocks the mastery. */
  unlock: number;
  /** Returns the level that belongs to the tier reached so far, or 0 before the first tier. */
  level(): number;
  /** Returns the table rows of the tiers, by the level that each one requires. */
  tiers(): Partial<Record<number, { masterLevel: number }>>;
  /** Returns the number of equipment slots that have reached a level. */
  getPassCount(level: number): number;
}

const ofGear = (type: number) => () => singleton(EquipDB).equipMasterData[type] ?? {};

/** Returns the number of equipment slots whose value, such as the number of stars, has reached a level. */
const countParts = (numberOf: (part: number) => number, level: number) =>
  singleton(EquipProxy).equipPartOrder.filter((part) => numberOf(part) >= level).length;
const forged = (part: number) => singleton(EquipProxy).strongData[part];

/** Masteries by type. */
export const masteries: Readonly<Record<number, Mastery>> = {
  [MasteryType.STRENGTHEN]: {
    unlock: 23,
    level: () => singleton(EquipProxy).strongLevel,
    tiers: ofGear(MasteryType.STRENGTHEN),
    getPassCount: (level) => countParts((part) => forged(part)?.level ?? 0, level),
  },
  [MasteryType.STARS]: {
    unlock: 103,
    level: () => singleton(EquipProxy).starLevel,
    tiers: ofGear(MasteryType.STARS),
    getPassCount: (level) => countParts((part) => forged(part)?.star ?? 0, level),
  },
  [MasteryType.GEMS]: {
    unlock: 102,
    level: () => getProxySync(ServiceId.GEM)?.getGemMatserLevel() ?? 0,
    tiers: ofGear(MasteryType.GEMS),
    getPassCount: (level) =>
      countParts((part) => getProxySync(ServiceId.GEM)?.getPartLevel(part) ?? 0, level),
  },
  [MasteryType.PET_GEAR]: {
    unlock: 110,
    level: () => singleton(PetModel).findPetMaster()?.EquipmentLevel ?? 0,
    tiers: () => singleton(PetDB).masterDic,
    getPassCount: (tier) => singleton(PetModel).findCountBySlotLevel(tier),
  },
  [MasteryType.GOD_EQUIPMENT]: {
    unlock: 111,
    level: () => getProxySync(ServiceId.GOD_EQUIPS)?.getSuitLevel() ?? 0,
    tiers: ofGear(MasteryType.GOD_EQUIPMENT),
    getPassCount: (level) => getProxySync(ServiceId.GOD_EQUIPS)?.getReachCount(level) ?? 0,
  },
};
