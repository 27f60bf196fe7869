import { bossAt, coinsOf, experienceOf, monsterAt } from '#tables/balance/curve';
import { LAST_STAGE, levelOfStage, REGION } from '#tables/balance/levels';
import { Currency } from '#tables/items/Currency';
import { MonsterType } from '#tables/map/MonsterCfg';
import type { NewRow } from './Rows';
import {
  type Field,
  fieldMonster,
  fieldOfStage,
  fields,
  regions,
  STAGES_OF_FIELD,
  stageBoss,
} from './regions';
import type { World } from './World';

/** Bosses at the end of each region. */
const lords = [
  'lord_01',
  'lord_02',
  'lord_03',
  'lord_04',
  'lord_05',
  'lord_06',
  'boss_07',
  'boss_17',
  'boss_09',
  'boss_06',
] as const;
/** Names of the human villains who are the bosses of every fifth stage, in the order of their figures. */
const rogues = [
  '黑风刀客',
  '赤发戟魔',
  '竹海女枭',
  '金甲山贼王',
  '白发妖道',
  '寒音魔女',
  '玄冰剑魔',
  '紫衣毒姬',
  '焰翼剑狂',
  '蒙面邪尊',
] as const;
const STAGES_PER_ROGUE = 5;
const isOfRogue = (stage: number): boolean =>
  stage % STAGES_PER_ROGUE === 0 && stage % REGION !== 0;

const skills = [['5001'], ['5003', '5002']];

/** Factor of a boss's total damage if it has poison, which ignores defence. Such a boss has less health in return. */
const HARM_OF_POISON = 1.35;
export const harmOfBoss = (stage: number): number =>
  stage % REGION === 0 || kindOfBoss(stage) === 0 ? 1 : HARM_OF_POISON;
const kindOfBoss = (stage: number): 0 | 1 => (stage % 2 === 0 ? 1 : 0);

/**
 * First stage from which on bosses become slowly harder. The last boss of a region is not much harder than the ones
 * before: otherwise all players would be stuck there for days, and the next region would be too easy.
 */
const HARDER_FROM = 150;
const harderAt = (stage: number): number => Math.max(0, stage - HARDER_FROM) / 220;
const LORD = 0.92;
/** Ranks that are part of the names of a field's bosses, from its first stage to its last */
const ranks = ['斥候', '先锋', '头目', '勇士', '护法', '巫祝', '统领', '大将', '长老', '首领'];

export function addMonsters(world: World): void {
  for (const field of fields) {
    addMonster(world, field, 0);
    addMonster(world, field, 1);
  }
  for (let stage = 1; stage <= LAST_STAGE; stage++) world.add('Monster', bossOfStage(stage));
}

function addMonster(world: World, field: Field, kind: 0 | 1): void {
  const level = Math.max(1, field.level) + 2 * kind;
  const [name, body] = field.monsters[kind];
  world.add('Monster', {
    id: fieldMonster(field.number, kind),
    name,
    type: MonsterType.ORDINARY,
    ...figure(body),
    skill: skills[kind]!,
    level,
    hp: monsterAt(level).hp,
    drop: [
      [Currency.EXPERIENCE, experienceOf(level)],
      [Currency.COIN, coinsOf(level)],
    ],
  });
}

/**
 * Levels by which bosses exceed the hero's expected level, because the gifts of the first days make heroes stronger:
 * none at first, most from stage 8 to 40, and none from stage 80 on.
 */
const levelsAhead = (stage: number): number => {
  const most = isOfRogue(stage) ? 6 : 4;
  return Math.round(most * Math.max(0, Math.min(1, stage / 8, (80 - stage) / 40)));
};

/** Returns the boss of a stage: the leader of the field's monsters, or the one at the end of a region. */
export function bossOfStage(stage: number): NewRow<'Monster'> {
  const level = levelOfStage(stage) + levelsAhead(stage);
  if (stage % REGION === 0) {
    const region = stage / REGION - 1;
    const { lord } = regions[region]!;
    const common = {
      ...boss(stageBoss(stage), lord, level),
      ...figure(lords[region]!),
      scale: 1.3,
    };
    return {
      ...common,
      hp: Math.round(LORD * bossAt(level).hp),
      skill: ['5001', '5004'],
      hpNum: 6,
    };
  }
  const kind = kindOfBoss(stage);
  const [name, body] = isOfRogue(stage) ? rogueOf(stage) : leaderOf(stage);
  // The first bosses have fewer hit points, because the hero meets them without its pet and with little equipment.
  const share = (Math.min(1, 0.35 + stage / 20) + harderAt(stage)) / harmOfBoss(stage);
  const large = { ...figure(body), scale: 1.25 };
  const common = boss(stageBoss(stage), name, level);
  return { ...common, ...large, hp: Math.round(share * bossAt(level).hp), skill: skills[kind]! };
}

/**
 * Kinds of leaders in the first region, by the stage's number in its field. Later fields have one figure for each kind of
 * monster.
 */
const firstLeaders: Partial<Record<number, string>> = {
  ...{ 3: 'captain', 4: 'captain' },
  ...{ 6: 'elder', 7: 'elder' },
  ...{ 8: 'veteran', 9: 'veteran' },
};

/** Returns the name and figure of a boss that leads one of the field's two kinds of monsters. */
function leaderOf(stage: number): [name: string, body: string] {
  const [monster, body] = fieldOfStage(stage).monsters[kindOfBoss(stage)];
  const name = monster + ranks[(stage - 1) % STAGES_OF_FIELD]!;
  const kind = (stage < REGION && firstLeaders[stage % STAGES_OF_FIELD]) || 'chief';
  return [name, body.replace('monster', kind)];
}

/** Returns the name and figure of a villain. The last stage of each region has a boss of its own instead. */
function rogueOf(stage: number): [name: string, body: string] {
  const turn = stage / STAGES_PER_ROGUE - Math.floor(stage / REGION) - 1;
  const index = turn % rogues.length;
  return [rogues[index]!, `rogue_${index + 1}`];
}

function boss(id: number, name: string, level: number): NewRow<'Monster'> {
  return {
    id,
    name,
    type: MonsterType.BOSS,
    level,
    hp: bossAt(level).hp,
    hpNum: 3,
    drop: [
      [Currency.EXPERIENCE, 10 * experienceOf(level)],
      [Currency.COIN, 10 * coinsOf(level)],
    ],
  };
}

const figure = (name: string) => ({ pst: name, pak: name });
