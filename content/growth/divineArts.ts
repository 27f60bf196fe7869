import { ScreenId } from '#framework/core/ScreenId';
import { accMul } from '#framework/values/numberTexts';
import { gainsAt } from '#tables/balance/gains';
import { growthLines } from '#tables/balance/growth';
import { UseKind } from '#tables/items/UseKind';
import { fromMonsters } from '../items';
import type { World } from '../World';

const { steps, price, material } = growthLines.divineBook;

/** Divine arts with their four books. */
export const divineArts = [
  { name: '太虚剑诀', books: ['御剑篇', '凝锋篇', '流光篇', '归墟篇'] },
  { name: '玄天心经', books: ['守一篇', '养气篇', '明心篇', '通神篇'] },
  { name: '九霄雷法', books: ['引雷篇', '聚电篇', '破云篇', '天罚篇'] },
  { name: '不灭金身', books: ['锻骨篇', '易筋篇', '洗髓篇', '不灭篇'] },
] as const;

/**
 * Share by which each level of a divine art increases or reduces critical damage. Less than a hundredth would add no
 * combat power.
 */
const SHARE = 0.01;

export function addDivineArts(world: World): void {
  world.add('Item', {
    id: material,
    name: '神诀残页',
    describe: '参悟神诀所需的残页。',
    type: UseKind.MATERIAL,
    level: 1,
    maxStack: 9999,
    rareLevel: 5,
    url: 'divinepage',
    dropUrl: 'divinepage',
    getUrl: fromMonsters,
    useUrl: String(ScreenId.SHEN_SHU),
  });
  divineArts.forEach(({ name, books }, index) => {
    const type = index + 1;
    const share = index % 2 === 0 ? 'critAdd' : 'critReduce';
    for (let level = 1; level <= steps; level++) {
      world.add('Shenshu', {
        id: 100 * type + level,
        icon: `art${type}`,
        type,
        equipPart: name,
        level,
        [share]: accMul(SHARE, level),
        masterLevel: level,
      });
    }
    books.forEach((book, place) => {
      addBook(world, type, place + 1, book);
    });
  });
}

function addBook(world: World, type: number, type1: number, name: string): void {
  for (let level = 1; level <= steps; level++) {
    world.add('Shenjue', {
      id: 1000 * type + 100 * type1 + level,
      icon: `book${type}${type1}`,
      type,
      type1,
      name,
      level,
      cost: [material, price(level)],
      ...gainsAt('divineBook', 4 * (type - 1) + type1, level),
    });
  }
}
