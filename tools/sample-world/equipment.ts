import type { ItemPicture } from '#tools/art/icons/items';
import { heroAt } from './balance';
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

/** Each grade wants a level and is as good as a fifth of a hero of twice that level. */
const grades = [
  { name: '青木', rareLevel: 2, level: 1 },
  { name: '寒铁', rareLevel: 3, level: 5 },
  { name: '紫霄', rareLevel: 4, level: 10 },
] as const;

export function addEquipment(world: World): void {
  parts.forEach((part, index) => {
    grades.forEach((grade, step) => {
      const picture: ItemPicture = `${part.picture}${grade.rareLevel}`;
      world.add('Equipment', {
        id: `2${pad(index + 1)}${pad(step + 1)}`,
        name: grade.name + part.name,
        equipPart: index + 1,
        rareLevel: grade.rareLevel,
        level: grade.level,
        [part.attribute]: Math.round(heroAt(2 * grade.level)[part.attribute] / 5),
        url: picture,
        dropUrl: picture,
        order: 10 * grade.rareLevel + index,
      });
    });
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

const pad = (number: number): string => String(number).padStart(2, '0');
