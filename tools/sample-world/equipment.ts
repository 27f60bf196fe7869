import { heroAt } from '#tables/balance/curve';
import { gear } from '#tables/balance/growth';
import type { ItemPicture } from '#tools/art/icons/items';
import type { World } from './World';

interface Part {
  name: string;
  picture: 'blade' | 'robe' | 'bracers' | 'boots' | 'helmet' | 'necklace' | 'ring' | 'belt';
  attribute: 'hp' | 'atk' | 'def';
}

/** Parts 1 to 8. */
const parts: Part[] = [
  { name: '剑', picture: 'blade', attribute: 'atk' },
  { name: '道袍', picture: 'robe', attribute: 'hp' },
  { name: '护腕', picture: 'bracers', attribute: 'def' },
  { name: '云履', picture: 'boots', attribute: 'def' },
  { name: '发冠', picture: 'helmet', attribute: 'hp' },
  { name: '玉坠', picture: 'necklace', attribute: 'atk' },
  { name: '指环', picture: 'ring', attribute: 'atk' },
  { name: '腰带', picture: 'belt', attribute: 'hp' },
];

/** One for every five levels. */
const GRADE = 5;
const grades = [
  ...['青木', '寒铁', '玄铜', '赤金', '紫霄', '碧落', '流云', '沧海', '烈阳', '皓月'],
  ...['星辰', '幽冥', '天罡', '九霄', '太虚', '混元', '乾坤', '无极', '鸿蒙', '太初'],
];

/** How much of a full piece each rarity gives. A grade's 4 beats the next one's 2, and no piece lasts for ever. */
const rarities = { 2: 0.6, 3: 0.8, 4: 1, 5: 1.2, 6: 1.4 } as const;
type Rarity = keyof typeof rarities;

export function addEquipment(world: World): void {
  grades.forEach((_, grade) => {
    for (const rarity of [2, 3, 4, 5, 6] as const) {
      for (let part = 1; part <= parts.length; part++) addPiece(world, part, grade, rarity);
    }
  });
  world.add('Gem', {
    id: '30101',
    name: '一级红玉',
    describe: '镶嵌在武器上，提升攻击。',
    url: 'ruby',
    equipPart: 1,
    level: 1,
    rareLevel: 2,
    maxStack: 999,
    atk: 6,
  });
  world.add('Artifact', {
    id: '60101',
    name: '诛仙剑',
    describe: '上古神兵，锋芒可断山河。',
    equipPart: 1,
    rareLevel: 6,
    level: 1,
    atk: 120,
    url: 'godblade6',
    dropUrl: 'godblade6',
  });
}

/** The id of the best piece that a hero of a level can wear: 20101 is the first sword, 20102 a rarer one. */
export function gearId(part: number, level: number, rarity: Rarity): string {
  const grade = Math.min(grades.length - 1, Math.floor(level / GRADE));
  return idOf(part, grade, rarity);
}

const idOf = (part: number, grade: number, rarity: Rarity): string =>
  `2${pad(part)}${pad(5 * grade + rarity - 1)}`;

function addPiece(world: World, number: number, grade: number, rarity: Rarity): void {
  const { name, attribute, picture } = parts[number - 1]!;
  const level = Math.max(1, GRADE * grade);
  // A grade serves until the next one comes.
  const ofHero = heroAt(level + GRADE - 1)[attribute];
  const bearers = parts.filter((part) => part.attribute === attribute).length;
  const url: ItemPicture = `${picture}${rarity}`;
  world.add('Equipment', {
    id: idOf(number, grade, rarity),
    name: grades[grade]! + name,
    equipPart: number,
    rareLevel: rarity,
    level,
    [attribute]: Math.round((gear.gain * rarities[rarity] * ofHero) / bearers),
    url,
    dropUrl: url,
    order: 10 * grade + rarity,
  });
}

const pad = (number: number): string => String(number).padStart(2, '0');
