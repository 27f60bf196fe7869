import { expect, it } from 'vitest';
import type { NewRow, TableName } from '#content/Rows';
import { fillTables } from '../../test/tables';
import { $DD } from './DD';

/** Rows, and the fields of the resulting records. */
const cases: { [Name in TableName]?: [NewRow<Name>, object][] } = {
  Role: [[{ id: '2100' }, { job: '2', level: 100, isFashi: true }]],
  Function: [
    [{ id: 1 }, { descArr: [''] }],
    [{ id: 1, des: 'a|b' }, { descArr: ['a', 'b'] }],
  ],
  MainTask: [
    [
      { id: 1, completeEventId: 1, completeEventConfig: [101, 3] },
      { maxCount: 3, taskMonsterId: 101 },
    ],
    [
      { id: 1, completeEventId: 2, completeEventConfig: [7, 1] },
      { maxCount: 1, guankaId: 7 },
    ],
    [{ id: 1, completeEventId: 29, completeEventConfig: [4, 9] }, { maxCount: 4 }],
    [{ id: 1, completeEventId: 32, completeEventConfig: [69, 9] }, { maxCount: 690 }],
  ],
  AchieveGoals: [[{ id: 1, completeEventId: 32, completeEventConfig: [65, 4] }, { maxjindu: 645 }]],
  DailyGoals: [
    [{ id: 1, completeEventId: 12, completeEventConfig: [5] }, { maxjindu: 1 }],
    [{ id: 1, completeEventId: 3, completeEventConfig: [5, 2] }, { maxjindu: 5 }],
  ],
  Skill: [
    [{ id: '1', optype: 1, areaType: 5, rang: 90, throwMax: 300 }, { distanceValid: 90 }],
    [{ id: '1', optype: 4, areaType: 5, rang: 90, throwMax: 300 }, { distanceValid: 300 }],
    [{ id: '1', optype: 4, areaType: 2, rang: 0, throwMax: 300 }, { distanceValid: 0 }],
  ],
  Donate: [
    [{ id: 1, price: '1:2' }, { priceArr: [] }],
    [
      { id: 2, price: '10:1|20:5' },
      {
        priceArr: [
          ['10', '1'],
          ['20', '5'],
        ],
      },
    ],
  ],
  TribeBattle: [[{ id: 1, time: '20:30' }, { time: { hour: 20, minute: 30 } }]],
};

it.each(
  Object.entries(cases).flatMap(([name, rows]) => rows.map(([row, record]) => [name, row, record])),
)('converts a row of the table "%s" to the values that the game uses: %j', (name, row, record) => {
  fillTables((rows) => rows.add(name as TableName, row as NewRow<TableName>));
  expect(Object.values($DD[name as TableName])[0]).toMatchObject(record as object);
});

it('returns the picture of an outfit and the price of its upgrade for each level', () => {
  fillTables((rows) => {
    rows.add('Fashion', {
      id: 1,
      url: 'NA10',
      item: ['10101', 1],
      specialEffect: [
        [0, 'NA11'],
        [3, 'NA12'],
      ],
      upgradeItems: [[2, '10102', 5]],
    });
  });
  const look = $DD.Fashion[1]!;
  expect([0, 1, 3, 9].map((level) => look.getUrlByLevel(level))).toEqual([
    'NA10',
    'NA11',
    'NA12',
    'NA12',
  ]);
  expect([1, 2].map((level) => look.getUpgradeItems(level)[0])).toEqual(['10101', '10102']);
});
