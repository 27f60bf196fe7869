import { gainsAt } from '#tables/balance/gains';
import { growthLines } from '#tables/balance/growth';
import type { Pair } from '#tables/columns';
import type { World } from '../World';
import { mealOf } from './mealOf';
import { SPIRITS_OF_GROUP, spiritGroups, spirits } from './spiritNames';

const { spirit, spiritKind, spiritPill, spiritFate } = growthLines;

/** Stages of a spirit pet, each with the number of pills of a kind allowed from that stage on */
const pillLimits: Pair[] = [
  [1, 1],
  [4, 2],
  [7, spiritPill.steps],
];
/** Share by which each level of a group of spirit pets increases the attributes of its members. */
const SHARE_OF_LEVEL = 0.01;

export function addSpiritPets(world: World): void {
  for (let level = 1; level <= spirit.steps; level++) {
    const meal = mealOf(spirit.price(level));
    world.add('SpiritPetUpgrade', {
      id: level,
      exp: spirit.price(level),
      ...gainsAt('spirit', 1, level),
      consume: [spirit.material, meal],
      addexp: meal,
    });
  }
  for (const { kind, name, figure, soul } of spirits) {
    for (let stage = 1; stage <= spiritKind.steps; stage++) {
      world.add('SpiritPetChange', {
        id: 100 * kind + stage,
        type: kind,
        name,
        nameRes: `name${kind}`,
        face: figure,
        pst: figure,
        pak: figure,
        level: stage,
        activation: [soul, spiritKind.price(stage)],
        ...gainsAt('spiritKind', kind, stage),
      });
    }
    world.add('SpiritPetDevelop', {
      id: kind,
      item: [spiritPill.material, 1],
      limit: pillLimits,
      ...gainsAt('spiritPill', kind, 1),
    });
  }
  spiritGroups.forEach(addGroup(world));
}

const addGroup =
  (world: World) =>
  (name: string, index: number): void => {
    const group = index + 1;
    const members = spirits.slice(SPIRITS_OF_GROUP * index, SPIRITS_OF_GROUP * group);
    for (let level = 1; level <= spiritFate.steps; level++) {
      world.add('SpiritPetFate', {
        id: 100 * group + level,
        group,
        name,
        fzLv: level,
        fabao: members.map(({ kind }) => kind),
        ...gainsAt('spiritFate', group, level),
        // The first level has no price, because it requires the spirit pets themselves.
        item: [spiritFate.material, Math.max(1, spiritFate.price(level))],
        level,
        AttributeAddPet: Math.round(100 * SHARE_OF_LEVEL * level) / 100,
      });
    }
  };
