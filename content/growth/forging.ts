import { gainsAt } from '#tables/balance/gains';
import { GEM_SLOTS } from '#tables/balance/gems';
import { growthLines, masteries, starChance, starPrice, sureStar } from '#tables/balance/growth';
import { MasteryType } from '#tables/equipment/MasteryType';
import type { World } from '../World';

const { strengthen, star } = growthLines;

/**
 * Adds the strengthening of the equipment slots, which stays when the hero replaces its equipment, and the bonuses for
 * strengthening all slots.
 */
export function addForging(world: World): void {
  for (let equipPart = 1; equipPart <= strengthen.tracks; equipPart++) {
    for (let level = 1; level <= strengthen.steps; level++) {
      world.add('EquipmentStrengthen', {
        id: 1000 * equipPart + level,
        equipPart,
        level,
        price: `${strengthen.material}:${strengthen.price(level)}`,
        ...gainsAt('strengthen', equipPart, level),
      });
    }
    for (let level = 1; level <= star.steps; level++) {
      world.add('EquipmentStars', {
        id: 1000 * equipPart + level,
        equipPart,
        level,
        price: `${star.material}:${starPrice(level)}`,
        possibility: starChance(level),
        perfectPrice: `${sureStar.stone}:${starPrice(level)}`,
        increasePercent: (star.gain * level) / star.steps,
      });
    }
  }
  addMasteries(world);
}

/** Types of bonuses for upgrading all equipment slots. For gems, the levels of all gems in a slot are added up. */
const masteryTypes = [
  { type: MasteryType.STRENGTHEN, name: 'strengthen', share: 1 },
  { type: MasteryType.STARS, name: 'star', share: 1 },
  { type: MasteryType.GEMS, name: 'gem', share: GEM_SLOTS },
  { type: MasteryType.GOD_EQUIPMENT, name: 'god', share: 1 },
] as const;

function addMasteries(world: World): void {
  for (const { type, name, share } of masteryTypes) {
    masteries[name].forEach((step, index) => {
      const masterLevel = index + 1;
      world.add('EquipmentMaster', {
        // The next level of a bonus has the next id, so the ids of two types need a gap between them.
        id: 100 * type + masterLevel,
        equipPart: type,
        level: share * step,
        masterLevel,
        ...gainsAt(`${name}Master`, 1, masterLevel),
      });
    });
  }
}
