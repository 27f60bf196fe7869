import {
  GEAR_GRADES,
  gearAt,
  gearId,
  gearParts,
  gearRarities,
  levelOfGrade,
  type Rarity,
} from '#tables/balance/gear';
import type { ItemPicture } from '#tools/art/icons/items';
import type { World } from '../World';

/** Names of the equipment slots 1 to 8 */
const parts = [
  { name: '剑', picture: 'blade' },
  { name: '道袍', picture: 'robe' },
  { name: '护腕', picture: 'bracers' },
  { name: '云履', picture: 'boots' },
  { name: '发冠', picture: 'helmet' },
  { name: '玉坠', picture: 'necklace' },
  { name: '指环', picture: 'ring' },
  { name: '腰带', picture: 'belt' },
] as const;

const grades = [
  ...['青木', '寒铁', '玄铜', '赤金', '紫霄', '碧落', '流云', '沧海', '烈阳', '皓月'],
  ...['星辰', '幽冥', '天罡', '九霄', '太虚', '混元', '乾坤', '无极', '鸿蒙', '太初'],
];

export function addEquipment(world: World): void {
  for (let grade = 0; grade < GEAR_GRADES; grade++) {
    for (const rarity of gearRarities) {
      for (let part = 1; part <= parts.length; part++) addPiece(world, part, grade, rarity);
    }
  }
}

function addPiece(world: World, equipPart: number, grade: number, rareLevel: Rarity): void {
  const { name, picture } = parts[equipPart - 1]!;
  const level = levelOfGrade(grade);
  const url = (grade === 0 ? picture : `${picture}${grade + 1}`) as ItemPicture;
  world.add('Equipment', {
    id: gearId(equipPart, level, rareLevel),
    name: grades[grade]! + name,
    equipPart,
    rareLevel,
    level,
    [gearParts[equipPart - 1]!]: gearAt(equipPart, level, rareLevel),
    url,
    dropUrl: url,
    order: 10 * grade + rareLevel,
  });
}
