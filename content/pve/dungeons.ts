/*
 * Builds the rows for three kinds of dungeons: the defence of a unit against waves, the formation,
 * and the dungeons for teams. Monsters and maps are rows of their own, and the rows of the
 * dungeons refer to them by number. These numbers are calculated from the wave or the dungeon's
 * position, so the functions that add monsters and those that refer to them have to use the same
 * formulas. Health and coins follow from the level through the shared curves.
 */
import { bossAt, coinsOf, heroAt, monsterAt } from '#tables/balance/curve';
import { growthLines } from '#tables/balance/growth';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest } from '#tables/items/gifts';
import { MapType } from '#tables/map/MapType';
import { MonsterType } from '#tables/map/MonsterCfg';
import { COURT, type MapId } from '#tools/art/maps/places';
import { fragmentOf } from '../growth/runes';
import { openGifts } from '../items';
import type { World } from '../World';
import { dungeonBosses } from './bosses';

/** Map with a free centre and a way from each side. */
const OPEN_COURT: MapId = '1424';
/**
 * Two sets of skills, chosen by index. Even waves and the first follower of a team dungeon use the
 * first set; odd waves and the second follower use the other.
 */
const skills = [['5001'], ['5003', '5002']] as const;

export function addDungeons(world: World): void {
  addAttackers(world);
  addDefense(world);
  addFormation(world);
  teams.forEach((_, index) => {
    addTeamDungeon(world, index);
  });
}

// ---- dungeons with waves of enemies: defence of a unit, and one for a single hero

const WAVES = 30;
/**
 * Rises from level 20 in the first wave to 78 in the thirtieth. Both the health of the attackers
 * and the coins of the reward depend on it.
 */
const levelOfWave = (wave: number): number => 18 + 2 * wave;
/**
 * Gives 3501 to 3530. A wave 31 would get 3531, which already belongs to the chief of wave 5, so
 * more waves need other ids for the chiefs.
 */
const waveMonster = (wave: number): number => 3500 + wave;
/** Returns the id of the boss that leads every fifth wave. */
const waveChief = (wave: number): number => 3530 + wave / 5;
/** Number of the side to which monsters belong that attack all other units, also with attacks on several targets. */
const WILD = 3;

/**
 * The waves go through this list again and again: wave 7 brings the monster of wave 1 back at a
 * higher level.
 */
const attackers = [
  ['噬灵小妖', 'monster_13'],
  ['白骨妖兵', 'monster_37'],
  ['裂地妖蝎', 'monster_43'],
  ['焚心熔妖', 'monster_39'],
  ['霜牙妖狼', 'monster_24_frost'],
  ['惊雷妖蟾', 'monster_45'],
] as const;

/**
 * Adds the monsters to which addDefense refers through waveMonster and waveChief.
 */
function addAttackers(world: World): void {
  for (let wave = 1; wave <= WAVES; wave++) {
    const level = levelOfWave(wave);
    const [name, figure] = attackers[(wave - 1) % attackers.length]!;
    world.add('Monster', {
      id: waveMonster(wave),
      name,
      type: MonsterType.ORDINARY,
      pst: figure,
      pak: figure,
      level,
      hp: 2 * monsterAt(level).hp,
      skill: skills[wave % 2]!,
      camp: WILD,
    });
    if (wave % 5 !== 0) continue;
    // Waves 5 to 30 use up the six figures exactly, one for each chief. The name comes from the
    // wave's ordinary monster instead: the chief of wave 5 looks like boss_01 but is named after
    // the frost wolf.
    const chief = dungeonBosses[wave / 5 - 1]!;
    world.add('Monster', {
      id: waveChief(wave),
      name: `${name}王`,
      type: MonsterType.BOSS,
      pst: chief,
      pak: chief,
      level,
      hp: Math.round(bossAt(level).hp / 2),
      hpNum: 3,
      skill: ['5001', '5004'],
      camp: WILD,
    });
  }
}

const DEFENSE_MAP = 3500;
/**
 * Lies just below the id of the first wave's monster, so the two do not collide. The map may have
 * the same number, because it is a row of another table.
 */
const DEFENDED = 3500;
const SIZE_OF_WAVE = 5;

function addDefense(world: World): void {
  const level = 50;
  world.add('Monster', {
    id: DEFENDED,
    name: '洛霜菱',
    type: MonsterType.HUMAN,
    pst: 'NA11',
    pak: 'NA11',
    level,
    hp: 20 * heroAt(level).hp,
    hpNum: 3,
  });
  world.add('MapLine', { id: DEFENSE_MAP, resPath: OPEN_COURT, mapType: MapType.DEFENSE });
  for (let wave = 1; wave <= WAVES; wave++) {
    // Pairs of a monster's id and its count. Wave 5 becomes [[3505, 5], [3531, 1]], with the chief
    // after its followers.
    const monster = [[waveMonster(wave), SIZE_OF_WAVE]];
    if (wave % 5 === 0) monster.push([waveChief(wave), 1]);
    world.add('Guardmonster', { id: wave, monster, reward: rewardOfWave(wave) });
  }
  // The reward here is that of the last wave alone. Rewards of waves are totals, so adding them up
  // would count the earlier waves repeatedly.
  world.add('Guard', {
    id: 1,
    name: '守护仙灵',
    map: DEFENSE_MAP,
    npc: DEFENDED,
    checkPoint: COURT,
    reward: rewardOfWave(WAVES),
    max: 2,
    buffCd: 30,
    cost: 20,
    revivecd: 10,
    brushcd: 20,
    diebrush: true,
    mapTime: 600,
  });
}

/** Returns the party's total reward after a wave. */
const rewardOfWave = (wave: number): ItemCount[] =>
  openGifts([
    [Currency.COIN, 20 * wave * coinsOf(levelOfWave(wave))],
    [growthLines.body.material, 2 * wave],
    [Chest.SILVER, Math.ceil(wave / 5)],
  ]);

// ---- dungeon against many monsters

const FORMATION_MAP = 3540;

function addFormation(world: World): void {
  world.add('MapLine', { id: FORMATION_MAP, resPath: OPEN_COURT, mapType: MapType.KILL_FORMATION });
  /** Reward that the hero gets for each finished wave. */
  const settlement: ItemCount[] = [
    [growthLines.meridian.material, 3],
    [Currency.COIN, 3000],
  ];
  world.add('KillFormation', {
    id: 1,
    map: FORMATION_MAP,
    count: 2,
    settlement,
    reward: settlement,
    diebrush: true,
    brushcd: 15,
    time: 300,
  });
  // Each range starts one after the end of the previous one, so that no rank is left out or
  // rewarded twice. The large last number keeps the final range open for everybody else.
  const ranks: [first: number, last: number, meridian: number][] = [
    [1, 1, 60],
    [2, 2, 50],
    [3, 3, 40],
    [4, 10, 30],
    [11, 20, 20],
    [21, 100_000, 10],
  ];
  ranks.forEach(([first, last, meridian], index) => {
    const item: ItemCount[] = [[growthLines.meridian.material, meridian]];
    world.add('KillReward', { id: index + 1, arenaRank: [first, last], item });
  });
}

// ---- dungeons for three players

/** Dungeons with name, boss, level and map. */
const teams = [
  ['幽冥鬼域', 'boss_03', 25, '1432'],
  ['熔岩火窟', 'boss_04', 38, '1433'],
  ['玄冰雪渊', 'boss_05', 52, '1434'],
  ['惊雷龙潭', 'boss_07', 66, '1436'],
  ['葬剑古冢', 'boss_09', 80, '1421'],
] as const;
/** Items that unlock a pet, a different one in each dungeon */
const calls: readonly ItemCount[] = [
  ['12013', 1],
  ['12014', 1],
  ['12015', 1],
  ['12016', 1],
  ['10004', 1],
];
/** Kinds of monsters that the party meets before each boss. */
const followers = [
  [
    ['幽冥骨兵', 'monster_37'],
    ['幽冥鬼差', 'monster_38'],
  ],
  [
    ['熔岩小妖', 'monster_39'],
    ['熔岩火蝠', 'monster_40'],
  ],
  [
    ['玄冰巨猿', 'monster_41'],
    ['玄冰妖狼', 'monster_24_frost'],
  ],
  [
    ['惊雷鼓妖', 'monster_46'],
    ['惊雷毒蟾', 'monster_45'],
  ],
  [
    ['葬剑怨灵', 'monster_50'],
    ['葬剑骨兵', 'monster_37'],
  ],
] as const;
/** Health of the bosses in party dungeons, relative to that of a stage's boss. */
const LORD = 6;

/**
 * Reads teams, followers and calls at the same index, so a new dungeon needs an entry at the same
 * position in all three.
 */
function addTeamDungeon(world: World, index: number): void {
  const [name, figure, level, ground] = teams[index]!;
  const id = index + 1;
  const map = 3550 + id;
  // Each dungeon takes three ids in a row: two followers, then the boss. The fourth dungeon has
  // map 3554 and monsters 3562 to 3564. Monsters of the first dungeon share numbers with maps,
  // which is harmless because they are in different tables.
  const first = 3550 + 3 * id;
  followers[index]!.forEach(([follower, figure], kind) => {
    world.add('Monster', {
      id: first + kind,
      name: follower,
      type: MonsterType.ORDINARY,
      pst: figure,
      pak: figure,
      level,
      hp: 2 * monsterAt(level).hp,
      skill: skills[kind]!,
    });
  });
  // The boss is named after the first two characters of the dungeon's name, so these have to make
  // sense on their own.
  world.add('Monster', {
    id: first + 2,
    name: `${name.slice(0, 2)}之主`,
    type: MonsterType.BOSS,
    pst: figure,
    pak: figure,
    level,
    hp: LORD * bossAt(level).hp,
    hpNum: 6,
    skill: ['5001', '5004'],
  });
  world.add('MapLine', { id: map, resPath: ground, mapType: MapType.TEAM_DUNGEON });
  // Three groups of one monster each, with the boss last, so that the followers come before it.
  world.add('MonsterPoint', { id: map, monsterlist: [[first], [first + 1], [first + 2]] });
  const { star } = growthLines;
  world.add('Replica', {
    id,
    lv: level,
    name,
    tabPicture: figure,
    map,
    reward: openGifts([
      [star.material, Math.round(star.supply() / 10)],
      [Currency.COIN, 60 * coinsOf(level)],
      [Chest.SILVER, 1],
      ['13703', 1],
      calls[index]!,
    ]),
    mvpReward: [[Chest.GOLD, 1], [star.material, 3], ['13704', 1], fragmentOf(index, 6)],
    max: 2,
    mapTime: 480,
    cost: 10,
    revivecd: 10,
  });
}
