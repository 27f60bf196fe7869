/*
 * Adds the rows for pets to the world: the levels all pets share, one row for each look, and the
 * gear with its bonus by tier. The lists here hold names, skills and unlocking items, while prices
 * and attributes come from the balance tables. `addPets` writes levels and looks and then calls
 * `addGear`, which combines each gear slot with each tier.
 */
import { gainsAt } from '#tables/balance/gains';
import { growthLines, petGearId } from '#tables/balance/growth';
import { PIECES_FOR_NEXT } from '#tables/pet/composing';
import type { ItemPicture } from '#tools/art/icons/items';
import { type PetId, petNames } from '#tools/art/scenes/growth/petNames';
import { fromMonsters } from '../items';
import type { World } from '../World';
import { mealOf } from './mealOf';

const { pet, petLook, petGear } = growthLines;

/** Levels at which a pet learns its skills, in their order. */
const skillLevels = [1, 8, 30, 60];

interface Look {
  /**
   * Key into `petNames`, which supplies the displayed name. It does not select the attributes; the
   * position in `looks` does.
   */
  id: PetId;
  figure: string;
  describe: string;
  /** Item of which ten pieces unlock the pet. */
  calledBy: string;
  /**
   * Skill ids in the order of `skillLevels`, so each look needs four of them: the first belongs to
   * level 1 and the last to level 60.
   */
  skills: readonly string[];
  /** Skill that the pet casts together with the hero. */
  joint: string;
}

/** Pets. The fox needs no item to unlock it. Pets with ids from 111 on look like women. */
const looks: readonly Look[] = [
  {
    id: 101,
    figure: 'pet_01',
    describe: '青丘山中修行千年的灵狐，与你心意相通。',
    calledBy: '10004',
    skills: ['3001', '3002', '3005', '3008'],
    joint: '4001',
  },
  {
    id: 102,
    figure: 'pet_02',
    describe: '竹海深处的灵熊，憨态可掬，力大无穷。',
    calledBy: '12013',
    skills: ['3004', '3010', '3011', '3012'],
    joint: '4002',
  },
  {
    id: 103,
    figure: 'pet_03',
    describe: '自烈焰中重生的神鸟，所过之处长空尽赤。',
    calledBy: '10004',
    skills: ['3005', '3002', '3006', '3008'],
    joint: '4003',
  },
  {
    id: 104,
    figure: 'pet_04',
    describe: '镇守西岳的神兽，一啸而百兽伏。',
    calledBy: '12014',
    skills: ['3004', '3009', '3007', '3012'],
    joint: '4004',
  },
  {
    id: 105,
    figure: 'pet_05',
    describe: '昆仑雪线之上的白狐，呼吸间霜花飘落。',
    calledBy: '12015',
    skills: ['3011', '3003', '3010', '3006'],
    joint: '4005',
  },
  {
    id: 106,
    figure: 'pet_06',
    describe: '行于月影的玄豹，来去无声。',
    calledBy: '12016',
    skills: ['3009', '3004', '3011', '3007'],
    joint: '4006',
  },
  {
    id: 111,
    figure: 'pet_07',
    describe: '月宫中走出的仙子，剑光清冷如水。',
    calledBy: '12017',
    skills: ['3001', '3006', '3003', '3012'],
    joint: '4007',
  },
  {
    id: 112,
    figure: 'pet_08',
    describe: '以晚霞铸剑的女子，愿与你共赴天涯。',
    calledBy: '12018',
    skills: ['3005', '3012', '3002', '3008'],
    joint: '4008',
  },
];

/** Equipment of pets, slots 1 to 4. */
const gear: readonly (readonly [name: string, part: string, picture: ItemPicture])[] = [
  ['铜铃', '铃', 'petbell'],
  ['灵犀指套', '指', 'petclaws'],
  ['璎珞圈', '圈', 'petcollar'],
  ['锦披', '披', 'petsaddle'],
];
/**
 * Indexed by tier minus one. With more than seven steps in `petGear`, further names would start
 * with "undefined", so extend this list together with that line.
 */
const tierNames = ['凡品', '良品', '灵品', '珍品', '仙品', '神品', '圣品'];

/** Share by which each tier of the bonus for pet gear increases the energy for joint skills. */
const ENERGY_OF_TIER = 0.05;

export function addPets(world: World): void {
  for (let level = 1; level <= pet.steps; level++) {
    const meal = mealOf(pet.price(level));
    // `skillNum` holds the slot of a skill learned at exactly this level and is empty otherwise:
    // level 8 gives [2], level 9 gives []. `addexp` repeats the consumed count as text, while
    // `exp` keeps the full price.
    world.add('PetUpgrade', {
      id: level,
      exp: pet.price(level),
      ...gainsAt('pet', 1, level),
      skillNum: skillLevels.flatMap((from, slot) => (from === level ? slot + 1 : [])),
      consume: [pet.material, meal],
      addexp: String(meal),
    });
  }
  // The position in the list picks the track of `petLook`: the pet with id 111 is the seventh
  // entry and takes track 7. Inserting or reordering entries therefore changes the attributes of
  // the pets after that point, so append new ones.
  looks.forEach(({ id, figure, describe, calledBy, skills, joint }, index) => {
    // Levels from 2 to `petLook.steps`, because the first level comes with unlocking the pet and
    // has no upgrade price.
    const levels = Array.from({ length: petLook.steps - 1 }, (_, step) => step + 2);
    world.add('PetChange', {
      id,
      name: petNames[id],
      nameRes: `name${id}`,
      face: figure,
      pst: figure,
      pak: figure,
      activation: [calledBy, 10],
      // These are the attributes of the first level. Each further level gives the same again.
      ...gainsAt('petLook', index + 1, 1),
      energy: 5,
      skill: [...skills],
      combinationSkill: [joint],
      describe,
      limit: petLook.steps,
      upgradeItems: levels.map((level) => [level, petLook.material, petLook.price(level)]),
    });
  });
  addGear(world);
}

function addGear(world: World): void {
  gear.forEach(([name, partName, url], index) => {
    const slot = index + 1;
    for (let tier = 1; tier <= petGear.steps; tier++) {
      // The id comes from `petGearId`, so that other tables can refer to the same piece by slot
      // and tier. Level and rarity both equal the tier.
      world.add('PetEquipment', {
        id: petGearId(slot, tier),
        name: `${tierNames[tier - 1]}${name}`,
        describe: `红颜佩戴的${name}，${PIECES_FOR_NEXT}件可合成高一阶的${name}。`,
        equipPart: slot,
        partName,
        level: tier,
        rareLevel: tier,
        maxStack: 99,
        ...gainsAt('petGear', slot, tier),
        getUrl: fromMonsters,
        url,
      });
    }
  });
  for (let tier = 1; tier <= petGear.steps; tier++) {
    // Rounds to whole hundredths, because the plain product can carry a binary remainder: 0.05 * 3
    // is 0.15000000000000002, whereas tier 3 here gives 15 / 100 = 0.15.
    const effectNum = Math.round(100 * ENERGY_OF_TIER * tier) / 100;
    world.add('PetMaster', { id: tier, effectNum, EquipmentLevel: tier, masterLevel: tier });
  }
}
