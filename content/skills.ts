import { coinsAt } from '#tables/balance/curve';
import { MAX_LEVEL } from '#tables/balance/levels';
import { COMPANION_SKILL } from '#tables/boss/MultiplayerCfg';
import type { SkillPicture } from '#tools/art/icons/skills';
import { skillsOfJob1 } from './hero';
import type { NewRow } from './Rows';
import type { World } from './World';

const Kind = { POSITIVE: 1, PET: 3, COMBINED: 4, MONSTER: 5 };
const Area = { AROUND_CASTER: 1, AROUND_TARGET: 2 };
const Shake = { SOFT: 1, JOLT: 3, HARD: 5 };

/** Numbers of the classes that show a skill in the fight */
const Op = { BLOWS: 1, SCATTER: 2, RINGS: 5, FAN: 7, RAIN: 8, FLIGHT: 11 };

/** Layer behind the units, for effects around the target. */
const ON_THE_GROUND = 5;
/** Layer in front of all units, for other effects. */
const ON_THE_MAP = 2;

/** Id of the buff that a skill adds to its targets. */
const POISON = 11;

type Skill = NewRow<'Skill'> & { url: SkillPicture };

/** Returns an effect around the target. It is behind the units, so that it hides none of them. */
const around = (effect: string, count: number): Pick<Skill, 'areaEf'> => ({
  areaEf: [[effect, count, 1]],
});

/** Returns the values of a pet's attack with its claws, which hits one enemy. */
const petBlow = (params: string[]) => ({
  optype: Op.BLOWS,
  params,
  areaType: Area.AROUND_TARGET,
  maxTarget: 1,
  rang: 140,
});
const petShot = (effect: string, maxTarget: number) => ({
  optype: Op.FLIGHT,
  skillEf: [[effect, 1, 1]] as const,
  areaType: Area.AROUND_TARGET,
  maxTarget,
  rang: 260,
});
const petShower = (effect: string, maxTarget: number) => ({
  optype: Op.SCATTER,
  ...around(effect, 5),
  params: [80],
  areaType: Area.AROUND_TARGET,
  maxTarget,
  rang: 220,
});
const petRing = (effect: string) => ({
  optype: Op.RINGS,
  ...around(effect, 1),
  params: [200, 1, 80, 5, 150, 8],
  areaType: Area.AROUND_CASTER,
  maxTarget: 5,
  rang: 180,
});
const petFan = (effect: string) => ({
  optype: Op.FAN,
  skillEf: [[effect, 3, 1]] as const,
  params: [280, 500, 250, 2, 14, 0],
  areaType: Area.AROUND_CASTER,
  maxTarget: 5,
  rang: 280,
});

type PetSkill = readonly [
  id: string,
  name: string,
  describe: string,
  url: SkillPicture,
  seconds: number,
  rest: Partial<Skill>,
];
/** Skills of pets. Each pet learns four of them. Those with a longer cooldown cause more damage. */
const petSkills: Skill[] = (
  [
    ['3001', '灵狐火', '吐出一团狐火。', 'wolfhowl', 2.5, petShot('dot', 1)],
    ['3002', '燎原', '身周腾起一圈火环，灼烧近敌。', 'meteor', 7, petRing('flames')],
    ['3003', '冰棱刺', '冰棱自敌人脚下刺出。', 'icespear', 6, petShower('icespikes', 3)],
    ['3004', '裂空爪', '挥爪撕裂身前的敌人。', 'claws', 2.5, petBlow(['claws'])],
    ['3005', '烈焰弹', '掷出火球，命中后炸开。', 'fireray', 3, petShot('fireball', 3)],
    ['3006', '飞羽', '飞羽如剑，射穿四周的敌人。', 'swordspin', 8, petFan('flyingsword')],
    ['3007', '惊雷', '引来惊雷，劈向成群的敌人。', 'lightning', 9, petShower('thunder', 4)],
    ['3008', '天火', '天火接连坠下。', 'starfall', 12, petShower('flames', 6)],
    [
      '3009',
      '毒牙',
      '咬伤敌人，并使其中毒。',
      'crescents',
      3,
      { ...petBlow(['claws']), buffType: POISON },
    ],
    ['3010', '霜环', '寒霜向四周扩散。', 'frost', 7, petRing('icespikes')],
    ['3011', '灵珠', '灵珠四散，击穿敌阵。', 'tornado', 8, petFan('dot')],
    ['3012', '落剑', '剑雨自空中落下。', 'swordarray', 10, petShower('swordrain', 5)],
  ] satisfies PetSkill[]
).map(([id, name, describe, url, seconds, rest]) => ({
  id,
  name,
  describe,
  url,
  type: Kind.PET,
  action: [11],
  cd1: 1000 * seconds,
  cd2: 500,
  ...rest,
}));

/** Skills that the hero casts together with each pet. */
const jointSkills: Skill[] = (
  [
    ['4001', '天雷合击', '与灵狐合力引下天雷', 'lightning', 'thunder', 'burst_thunder'],
    ['4002', '万竹合击', '与灵熊合力唤来剑雨', 'swordarray', 'swordrain', 'burst_sword'],
    ['4003', '涅槃合击', '与凤凰合力燃起天火', 'fireray', 'inferno', 'burst_fire'],
    ['4004', '镇岳合击', '与白虎合力震裂大地', 'claws', 'thunder', 'burst_earth'],
    ['4005', '冰魄合击', '与雪狐合力冰封四野', 'frost', 'icespikes', 'burst_ice'],
    ['4006', '幽影合击', '与玄豹合力斩落星辰', 'starfall', 'swordrain', 'burst_night'],
    ['4007', '月华合击', '与仙子合力洒下月华', 'lotusstorm', 'icespikes', 'burst_moon'],
    ['4008', '赤霞合击', '与剑姬合力点燃晚霞', 'meteor', 'inferno', 'burst_dusk'],
  ] satisfies [string, string, string, SkillPicture, string, string][]
).map(([id, name, deed, url, effect, burst]) => ({
  id,
  name,
  describe: `${deed}，重创周围所有敌人。`,
  url,
  type: Kind.COMBINED,
  optype: Op.RINGS,
  action: [13],
  // An explosion below the target, and rings that close around it.
  areaEf: [burst, effect, effect, effect].map((name) => [name, 1, 1] as const),
  params: [190, 1, 0, 1, 110, 6, 210, 10, 150, 8],
  cd1: 3000,
  // The other skills wait for a second, so that the joint skill hits before them, also on a slow connection.
  cd2: 1000,
  areaType: Area.AROUND_TARGET,
  maxTarget: 10,
  rang: 320,
  shake: Shake.HARD,
  // Fewer effects, because each enemy has its own lightning
  ...(effect === 'thunder' && {
    params: [190, 1, 0, 1, 130, 3, 230, 5],
    hitEf: ['skybolt', ON_THE_MAP, 1],
  }),
}));

/** Id of the joint skill in the battle at the start of the game, where all lightning strikes one target. */
export const OLD_JOINT_SKILL = '4000';
const oldJointSkill: Skill = {
  ...jointSkills[0]!,
  id: OLD_JOINT_SKILL,
  areaEf: [
    ['burst_thunder', 1, 1],
    ['thunder', 1, 1],
    ['thunder', 1, 1],
  ],
  atkEf: [],
  params: [190, 1, 0, 1, 120, 4, 220, 5],
  areaType: Area.AROUND_TARGET,
  maxTarget: 1,
};

const swordBlow: Skill = {
  id: '1001',
  name: '连环三剑',
  describe: '连出三剑，斩击身前的敌人。',
  url: 'swordslice',
  type: Kind.POSITIVE,
  optype: Op.BLOWS,
  action: [11, 12, 13],
  params: ['atk1', 'atk2', 'atk3'],
  cd1: 1000,
  areaType: Area.AROUND_TARGET,
  maxTarget: 1,
  rang: 128,
};

const skills: Skill[] = [
  swordBlow,
  { ...swordBlow, id: COMPANION_SKILL },
  {
    id: '1002',
    name: '剑雨',
    describe: '召来漫天飞剑，斩向成群的敌人。',
    url: 'swordarray',
    type: Kind.POSITIVE,
    optype: Op.SCATTER,
    action: [12],
    ...around('swordrain', 6),
    params: [90],
    cd1: 5000,
    cd2: 500,
    areaType: Area.AROUND_TARGET,
    maxTarget: 4,
    rang: 180,
    shake: Shake.SOFT,
  },
  {
    id: '1003',
    name: '烈焰环',
    describe: '身周腾起一圈火环，灼烧周围所有敌人。',
    url: 'meteor',
    type: Kind.POSITIVE,
    optype: Op.RINGS,
    action: [13],
    ...around('flames', 1),
    atkEf: [['firering', ON_THE_GROUND, 1]],
    params: [200, 1, 90, 6, 170, 10],
    cd1: 8000,
    cd2: 500,
    areaType: Area.AROUND_CASTER,
    maxTarget: 6,
    rang: 190,
    shake: Shake.SOFT,
  },
  {
    id: '1004',
    name: '御剑诀',
    describe: '三柄飞剑齐出，穿透四周的敌人。',
    url: 'swordspin',
    type: Kind.POSITIVE,
    optype: Op.FAN,
    action: [11],
    skillEf: [['flyingsword', 3, 1]],
    params: [320, 500, 250, 2, 14, 0],
    cd1: 10000,
    cd2: 500,
    areaType: Area.AROUND_CASTER,
    maxTarget: 6,
    rang: 320,
  },
  {
    id: '1005',
    name: '炎龙弹',
    describe: '掷出一团真火，命中后炸开。',
    url: 'fireray',
    type: Kind.POSITIVE,
    optype: Op.FLIGHT,
    action: [11],
    skillEf: [['firedragon', 1, 1]],
    hitEf: ['dragonburst', ON_THE_GROUND, 1],
    cd1: 6000,
    cd2: 500,
    areaType: Area.AROUND_TARGET,
    maxTarget: 3,
    rang: 350,
    shake: Shake.JOLT,
  },
  ...petSkills,
  ...jointSkills,
  oldJointSkill,
  {
    id: '5001',
    name: '劈砍',
    url: 'crescents',
    type: Kind.MONSTER,
    optype: Op.BLOWS,
    action: [11],
    cd1: 2000,
    areaType: Area.AROUND_TARGET,
    maxTarget: 1,
    rang: 140,
  },
  {
    id: '5002',
    name: '毒牙',
    url: 'claws',
    type: Kind.MONSTER,
    optype: Op.BLOWS,
    action: [11],
    params: ['claws'],
    cd1: 9000,
    areaType: Area.AROUND_TARGET,
    maxTarget: 1,
    rang: 140,
    buffType: POISON,
  },
  {
    id: '5003',
    name: '利爪',
    url: 'claws',
    type: Kind.MONSTER,
    optype: Op.BLOWS,
    action: [11],
    params: ['claws'],
    cd1: 2000,
    areaType: Area.AROUND_TARGET,
    maxTarget: 1,
    rang: 140,
  },
  {
    id: '5004',
    name: '赤炎陨火',
    url: 'meteor',
    type: Kind.MONSTER,
    optype: Op.RAIN,
    // These effects are behind the units, because they would hide the hero.
    areaEf: [
      ['flames', 4, 1],
      ['meteor', 4, 1],
      ['ring', 1, 1],
    ],
    atkEf: [['bossfire', ON_THE_GROUND, 1]],
    params: [270, 180, 700, 420, 6, 0],
    skillTime: 900,
    skillSpace: 900,
    cd1: 8000,
    areaType: Area.AROUND_TARGET,
    maxTarget: 1,
    rang: 140,
    width: 220,
    shake: Shake.JOLT,
  },
  {
    id: '5005',
    name: '天雷',
    url: 'lightning',
    type: Kind.MONSTER,
    optype: Op.SCATTER,
    ...around('thunder', 3),
    atkEf: [['bossthunder', ON_THE_GROUND, 1]],
    params: [70],
    cd1: 2000,
    areaType: Area.AROUND_TARGET,
    maxTarget: 1,
    rang: 140,
    shake: Shake.SOFT,
  },
];

/** Factor by which a skill multiplies the hero's attack, and how much each skill level adds to it */
const strengths: Record<string, { factor: number; perLevel: number }> = {
  1001: { factor: 1, perLevel: 2 },
  1002: { factor: 2, perLevel: 3 },
  1003: { factor: 2.5, perLevel: 4 },
  1004: { factor: 3, perLevel: 6 },
  1005: { factor: 2.5, perLevel: 5 },
};

const HIT: Skill['hitEf'] = ['hit', 4, 1];
const HARM = { damageType: 1, choose: 3, mainTarget: 2 };

export function addSkills(world: World): void {
  for (const skill of skills) {
    // Monsters have no hit effect, because it would hide a hero with many attackers.
    const flash = skill.type === Kind.MONSTER ? {} : { hitEf: HIT };
    world.add('Skill', { ...HARM, ...flash, ...skill, describe: describe(skill) });
  }
  let id = 0;
  for (const [skillid, { factor, perLevel }] of Object.entries(strengths)) {
    for (let level = 1; level <= MAX_LEVEL; level++) {
      id++;
      world.add('SkillUpgrade', {
        id,
        skillid,
        level,
        coin: Math.round(0.3 * coinsAt(level)),
        combatPower: Math.round(12 * level + level ** 2 / 4),
        formuleA: round(factor * (1 + (level - 1) / (MAX_LEVEL - 1) / 2)),
        formuleB: perLevel * (level - 1),
      });
    }
  }
  addPetStrengths(world, id);
}

/** Factor by which a joint skill multiplies the hero's attack. It has to beat a critical hit, which doubles it. */
const JOINT_FACTOR = 8;

/** Returns the description of a skill. It tells heroes without the skill how to get it. */
function describe({ id, describe = '' }: Skill): string {
  const level = skillsOfJob1[id] ?? 1;
  return level > 1 ? `${describe}${level}级领悟。` : describe;
}

/** Adds the levels of pet skills and joint skills. They have only one, because they grow with the hero's attack. */
function addPetStrengths(world: World, lastId: number): void {
  [...petSkills, ...jointSkills].forEach(({ id: skillid, type, cd1 = 0 }, index) => {
    const formuleA = type === Kind.COMBINED ? JOINT_FACTOR : round(0.5 + cd1 / 5000);
    world.add('SkillUpgrade', { id: lastId + index + 1, skillid, level: 1, formuleA });
  });
}

const round = (factor: number): number => Math.round(1000 * factor) / 1000;
