/*
 * Exercises the tables with tiny worlds that hold just the rows a case needs. Rows go in through
 * `add`, then come out through `toFile` or are validated by `check`, which stops at its first
 * error. Tests that need a world create a new one, so no rows carry over. The cases about opening
 * order pass plain lists to `checkOrder` instead.
 */
import { expect, it } from 'vitest';
import { PayType } from '#tables/shop/PayType';
import { sell } from './events/payments';
import { checkOrder } from './openingRows';
import type { Opening } from './openings';
import { World } from './World';

it("fills missing columns of a table's rows with default values, and writes booleans as 0 or 1", () => {
  const world = new World();
  world.add('TribeType', { id: 1 });
  world.add('ArenaSection', { id: 2, special: true });
  expect(world.toFile('TribeType')).toEqual([[1, '']]);
  // Cells follow the column order of the table, not the order in `add`: `special` comes last and
  // turns from true into 1, while the two omitted columns get their empty values.
  expect(world.toFile('ArenaSection')).toEqual([[2, 0, 0, 1]]);
});

it('rejects wrong columns of a table at compile time', () => {
  const world = new World();
  // @ts-expect-error: the column does not exist.
  world.add('TribeType', { id: 1, nmae: '' });
  // @ts-expect-error: a name must be a text.
  world.add('TribeType', { id: 2, name: 2 });
  // @ts-expect-error: a row needs an id.
  world.add('TribeType', { name: '' });
});

it('rejects a duplicate id in a table', () => {
  const world = new World();
  world.add('TribeType', { id: 1 });
  expect(() => world.add('TribeType', { id: 1 })).toThrow('TribeType 1');
});

it.each<[string, (world: World) => void]>([
  [
    'VipBoss 7, column bossid: there is no "999" in Monster.',
    (world) => world.add('VipBoss', { id: 7, bossid: 999 }),
  ],
  [
    'Signin 1, column reward: there is no "10999" in goods.',
    (world) => world.add('Signin', { id: 1, reward: ['10999', 1] }),
  ],
  [
    'Strength 1, column linkPanel: there is no "999" in Function.',
    (world) => world.add('Strength', { id: 1, linkPanel: '999:setTab:1' }),
  ],
  [
    'Monster 1, column pst: there is no "nobody" in pst.',
    (world) => world.add('Monster', { id: 1, pst: 'nobody' }),
  ],
  [
    'Skill 1, column url: there is no i/nothing.png.',
    (world) => world.add('Skill', { id: '1', url: 'nothing' }),
  ],
  [
    'Skill 2: there is no effect "kick_0".',
    (world) => world.add('Skill', { id: '2', optype: 1, params: ['x_hit', 'kick'] }),
  ],
  [
    'FirstCharge 1: there is no "monster_0" to show off.',
    (world) => world.add('FirstCharge', { id: 1, type: 3, uri: 'monster_0' }),
  ],
  [
    'SpiritPetFate 109 asks for level 9 of 1, which ends before.',
    (world) => world.add('SpiritPetFate', { id: 109, fzLv: 9, fabao: [1] }),
  ],
  [
    'Charge 3 is on sale, but the operator has no number for it.',
    (world) => world.add('Charge', { id: 3, rmb: 68 }),
  ],
  [
    'FirstCharge 2 is on sale, but the operator has no number for it.',
    (world) => {
      world.add('FirstCharge', {
        id: 10001,
        rebate: [
          [6, 60, 60],
          [30, 300, 300],
        ],
      });
      // Registers tier 1 of the two in `rebate`. The expected message therefore names tier 2, not
      // the row's id 10001.
      sell(world, PayType.FIRST_TOP_UP, 1);
    },
  ],
  [
    'Gem 30102 gives no more than 30101.',
    (world) => {
      // The first gem has no predecessor and passes. The second has the same `equipPart` and
      // `atk`, so every gain is 0.
      for (const id of ['30101', '30102']) world.add('Gem', { id, equipPart: 1, atk: 5 });
    },
  ],
])("reports invalid rows of the game's data tables: %s", (message, add) => {
  const world = new World();
  add(world);
  // `toThrow` accepts a part of the message, and needs a function to catch the error.
  expect(() => world.check()).toThrow(message);
});

it.each<[string, Opening[]]>([
  [
    '邮件 opens before 首领',
    [
      { task: 120, id: 1, name: '首领' },
      { stage: 9, id: 2, name: '邮件' },
    ],
  ],
  [
    '邮件 and 竞技 would fly in at once',
    [
      { stage: 9, id: 1, name: '邮件', opens: [204], icon: 'mail' },
      { stage: 9, id: 2, name: '商店', opens: [303] },
      { stage: 9, id: 3, name: '竞技', opens: [209], icon: 'arena' },
    ],
  ],
])(
  'reports features in the wrong order, or two that would unlock at the same moment: %s',
  (message, openings) => {
    expect(() => checkOrder(openings)).toThrow(message);
  },
);
