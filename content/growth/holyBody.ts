import { accMul } from '#framework/values/numberTexts';
import { gainsAt } from '#tables/balance/gains';
import { growthLines } from '#tables/balance/growth';
import type { NewRow } from '../Rows';
import type { World } from '../World';

const { steps, price, material } = growthLines.body;

/**
 * Holy bodies in the order of their tabs. One reduces the damage that the hero takes, another increases the damage that
 * it deals.
 */
export const holyBodies: readonly { name: string; harm?: Partial<NewRow<'Shengti'>> }[] = [
  { name: '金刚体', harm: { harmReduce: 0.002, harmDesc: '伤害减免' } },
  { name: '烈阳体' },
  { name: '雷霆体' },
  { name: '流云体' },
  { name: '混元体', harm: { harmAdd: 0.002, harmDesc: '伤害加成' } },
];

export function addHolyBody(world: World): void {
  holyBodies.forEach(
    ({ name, harm: { harmAdd = 0, harmReduce = 0, harmDesc = '' } = {} }, index) => {
      const type = index + 1;
      const body = { type, name, icon: `name${type}`, bg: `body${type}`, harmDesc };
      for (let level = 1; level <= steps; level++) {
        world.add('Shengti', {
          ...body,
          id: 100 * type + level,
          level,
          cost: [material, price(level)],
          ...gainsAt('body', type, level),
          harmAdd: accMul(harmAdd, level),
          harmReduce: accMul(harmReduce, level),
        });
      }
    },
  );
}
