import type { NewRow, Rows } from './Rows';

type Skill = NewRow<'Skill'>;

/** Values that all test skills have in common: three hits in a second on up to three enemies near the target */
const COMMON: Omit<Skill, 'id'> = {
  cd1: 1000,
  type: 1,
  damageType: 1,
  choose: 3,
  areaType: 2,
  mainTarget: 2,
  maxTarget: 3,
  skillTime: 900,
  skillSpace: 300,
  rang: 300,
  width: 400,
  throwMax: 400,
  hitEf: ['hit', 4, 1],
};

/** Test skills, one for each class that shows attacks, by the number of the class. */
const operators: Record<number, Omit<Skill, 'id'>> = {
  1: { action: [11, 12, 13], params: ['slash', 'x_hit', 'slash'], atkEf: [['mark', 6, 1]] },
  2: { skillEf: [['hit', 6, 1]], params: [100] },
  3: {
    skillEf: [['plungingsword', 4, 2]],
    params: [300, 270, 0, 500],
  },
  4: { areaEf: [['hit', 1, 3]] },
  5: {
    skillEf: [
      ['hit', 1, 1],
      ['dot', 1, 1],
    ],
    params: [200, 1, 160, 6, 80, 5],
  },
  6: { skillEf: [['hit', 4, 1]], params: [50, 300, 64, 128, 192], areaType: 1 },
  7: { skillEf: [['dot', 3, 1]], params: [200, 500, 300, 2, 20, 0], areaType: 1 },
  8: {
    skillEf: [
      ['flames', 8, 1],
      ['meteor', 8, 1],
      ['ring', 1, 1],
      ['dot', 1, 1],
      ['dot', 4, 1],
    ],
    params: [270, 180, 600, 300, 4, 400, 1.2],
  },
  9: {
    skillEf: [
      ['ring', 1, 1],
      ['dot', 8, 1],
      ['hit', 8, 1],
    ],
    params: [600, 4, 400, 0.5, 1.2, 1],
  },
  10: {
    skillEf: [
      ['dot', 1, 1],
      ['ring', 1, 1],
      ['mark', 4, 1],
    ],
    params: [90, 180, 1],
  },
  11: { skillEf: [['dot', 1, 1]], action: [11] },
  12: {
    skillEf: [
      ['hit', 6, 1],
      ['dot', 6, 1],
      ['dot', 8, 1],
      ['dot', 10, 1],
      ['dot', 12, 1],
    ],
    params: [0, 300, 60, 110, 160, 210, 0, 0.6, 1.2, 1, 1, 1, 1],
    areaType: 1,
  },
  13: {
    skillEf: [
      ['hit', 1, 1],
      ['dot', 1, 1],
    ],
    params: [800, 10],
  },
};

/** Numbers of the classes that also show the attacks with the numbers from 102 on, in this order */
const variants = [2, 3, 4, 5, 6, 7, 8, 9, 9];

export function addOperators(rows: Rows): void {
  const types = Object.keys(operators).map(Number);
  const all = [
    ...types.map((type) => [type, type] as const),
    ...variants.map((type, index) => [102 + index, type] as const),
  ];
  for (const [index, [optype, look]] of all.entries()) {
    const id = String(9001 + index);
    rows.add('Skill', { id, name: `op${optype}`, ...COMMON, optype, ...operators[look] });
  }
}
