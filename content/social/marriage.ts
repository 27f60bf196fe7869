import { ScreenId } from '#framework/core/ScreenId';
import { coinsOf, heroAt } from '#tables/balance/curve';
import { gainsAt } from '#tables/balance/gains';
import { growthLines } from '#tables/balance/growth';
import { levelOfStage, MAX_LEVEL } from '#tables/balance/levels';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { MapType } from '#tables/map/MapType';
import { TaskEvent } from '#tables/task/TaskEvent';
import type { Place } from '../linkTo';
import { addBoss } from '../pve/bosses';
import type { World } from '../World';

const { intimacy, house, houseSkill } = growthLines;
const [CAKE, WOOD, LETTER] = [intimacy.material, house.material, houseSkill.material];

/**
 * Adds the tasks, house and dungeon of couples. Together they yield the material that couples need for a day's
 * upgrades.
 */
export function addMarriage(world: World): void {
  world.add('Marry', {
    id: 1,
    expend1: [['10005', 1]],
    expend2: 520,
    reward: [
      [2, CAKE, 8],
      [4, WOOD, 5],
      [6, LETTER, 5],
      [8, Currency.COIN, 200 * coinsOf(levelOfStage(intimacy.opens))],
    ],
    divorce: 100,
    intimacyCost: [CAKE, 1],
    houseCost: [WOOD, 1],
  });
  for (let level = 1; level <= intimacy.steps; level++) {
    const exp = intimacy.price(level);
    world.add('Intimacy', { id: level, level, exp, ...gainsAt('intimacy', 1, level) });
  }
  addTasks(world);
  addHouse(world);
  addTrials(world);
}

// ---- daily tasks of the couple

const tasks: readonly (Place & { name: string; event: number; count: number })[] = [
  { name: '击败怪物', event: TaskEvent.KILL_ANY, count: 1000, screen: ScreenId.CUSTOMS },
  { name: '熔炼装备', event: TaskEvent.SMELT, count: 50, screen: ScreenId.BAG },
  { name: '击败个人首领', event: TaskEvent.PERSONAL_BOSS, count: 4, screen: ScreenId.BOSS, tab: 0 },
  { name: '击败多人首领', event: TaskEvent.MULTI_BOSS, count: 1, screen: ScreenId.BOSS, tab: 1 },
  {
    name: '通关秘境',
    event: TaskEvent.MATERIAL_DUNGEON,
    count: 6,
    screen: ScreenId.FUBEN_MATERIALS,
  },
  { name: '镶嵌或合成宝石', event: TaskEvent.GEM, count: 3, screen: ScreenId.EQUIP, tab: 1 },
  { name: '向好友送礼', event: TaskEvent.GIFT, count: 1, screen: ScreenId.FRIEND },
  {
    name: '通关同心试炼',
    event: TaskEvent.COUPLE_DUNGEON,
    count: 1,
    screen: ScreenId.MARRIAGE_FUBEN,
  },
];

function addTasks(world: World): void {
  tasks.forEach(({ name, event, count, screen, tab }, index) => {
    world.add('MarryTask', {
      id: index + 1,
      name,
      reward: [
        [CAKE, 2],
        [WOOD, 1],
        [LETTER, 1],
      ],
      completeEventId: event,
      completeEventConfig: [count],
      linkPanel: tab !== undefined ? `${screen}:${tab}` : String(screen),
    });
  });
}

// ---- house of the couple

/** Skills of the couple's house. Each increases one attribute and is unlocked by a level of the house. */
const skills = [
  { name: '灵泉', url: 'spring', opens: 1, attribute: 'hp', word: '生命' },
  { name: '剑台', url: 'swords', opens: 5, attribute: 'atk', word: '攻击' },
  { name: '护山阵', url: 'wards', opens: 10, attribute: 'def', word: '防御' },
  { name: '听雨轩', url: 'pavilion', opens: 15, attribute: 'crit', word: '暴击' },
  { name: '迷踪竹', url: 'bamboo', opens: 20, attribute: 'dodge', word: '闪避' },
] as const;
/** Minimum that a level of a skill adds, so that small values visibly grow, too. */
const LEAST = 0.05;

function addHouse(world: World): void {
  for (let level = 1; level <= house.steps; level++) {
    const skill = 1 + skills.findIndex(({ opens }) => opens === level);
    world.add('HouseUp', { id: level, level, exp: house.price(level), skill });
  }
  const last = heroAt(MAX_LEVEL);
  skills.forEach(({ name, url, opens, attribute, word }, index) => {
    const skillid = index + 1;
    const step = (last[attribute] * houseSkill.gain) / houseSkill.steps / house.steps;
    for (let level = 1; level <= houseSkill.steps; level++) {
      // The client multiplies this value by the level of the house.
      const gain = Math.round(100 * level * Math.max(LEAST, step)) / 100;
      world.add('HouseSkill', {
        id: 100 * skillid + level,
        skillid,
        url,
        name,
        level,
        describe: `${word}随洞府等级增加，最多${Math.round(gain * house.steps)}`,
        houesrLevel: opens + 2 * (level - 1),
        cost: [LETTER, houseSkill.price(level)],
        [attribute]: gain,
      });
    }
  });
}

// ---- dungeon of the couple

const FIRST_MAP = 3600;
const BAND = 10;
/**
 * Health of the boss, relative to that of a stage's boss. The fight takes a minute and a half for one hero, and half of
 * that for two.
 */
const ENDURANCE = 3;
const demons = ['boss_03', 'boss_09', 'boss_05', 'boss_07', 'boss_06'] as const;

function addTrials(world: World): void {
  for (let band = 0; BAND * band < MAX_LEVEL; band++) {
    const lv = Math.max(1, BAND * band);
    const map = FIRST_MAP + band;
    const figure = demons[band % demons.length]!;
    const mapType = MapType.COUPLE_DUNGEON;
    const boss = { id: map, name: '同心魔', figure, level: lv, endurance: ENDURANCE };
    addBoss(world, { ...boss, mapType, ground: '1468' });
    const rewardShow: ItemCount[] = [
      [CAKE, 8],
      [WOOD, 6],
      [LETTER, 6],
      [Currency.COIN, 60 * coinsOf(lv)],
    ];
    world.add('MarryInstance', {
      id: band + 1,
      lv,
      map,
      rewardShow,
      max: 2,
      buyNumber: 2,
      buyCost: 50,
      mapTime: 180,
      cost: 10,
      revivecd: 10,
    });
  }
}
