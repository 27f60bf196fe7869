import { zeroize } from '#framework/values/texts';
import { bossAt, coinsOf, experienceOf } from '#tables/balance/curve';
import { SPIRIT_KINDS, soulOf, sureStar } from '#tables/balance/growth';
import { REGION, stageOfLevel } from '#tables/balance/levels';
import { FIRST_MULTI_BOSS } from '#tables/boss/MultiplayerCfg';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest, Gift } from '#tables/items/gifts';
import { MapType } from '#tables/map/MapType';
import { MonsterType } from '#tables/map/MonsterCfg';
import type { MapId } from '#tools/art/maps/places';
import { bubble } from '../buffs';
import { fragmentOf } from '../growth/runes';
import { openGifts } from '../items';
import { addMap } from '../maps';
import type { NewRow } from '../Rows';
import type { World } from '../World';

/** Maps for fights against bosses, by the name of the boss's figure */
const grounds: Readonly<Record<string, MapId>> = {
  boss_01: '1473',
  boss_02: '1441',
  boss_03: '1442',
  boss_04: '1443',
  boss_05: '1482',
  boss_06: '1449',
  boss_07: '1446',
  boss_08: '1475',
  boss_09: '1489',
  boss_10: '1445',
  boss_11: '1474',
  boss_12: '1444',
};
const TREASURY: MapId = '1463';
const CRATER: MapId = '1464';
const SHIELD = 21;
/** Shares of health at which personal bosses raise their shields */
const marks = [0.65, 0.25];

/** Figures of the bosses in towers and dungeons, in the order in which heroes meet them. */
export const dungeonBosses = [
  'boss_01',
  'boss_02',
  'boss_11',
  'boss_03',
  'boss_04',
  'boss_05',
] as const;

/** Names and figures of the personal bosses. Each is for heroes eight levels above those of the previous one. */
const lone = [
  ['嗜血狼王', 'boss_01'],
  ['踏雪虎将', 'boss_02'],
  ['石甲山神', 'boss_11'],
  ['引魂鬼母', 'boss_03'],
  ['熔岩巨灵', 'boss_04'],
  ['寒牙狼后', 'boss_05'],
  ['流沙妖皇', 'boss_10'],
  ['怒雷蛟王', 'boss_07'],
  ['枯骨魔蛟', 'boss_08'],
  ['残剑之灵', 'boss_09'],
  ['焚天炎君', 'boss_06'],
  ['玄冰魔神', 'boss_12'],
] as const;
/** Names of the bosses for several players, and the figures of the personal bosses on whose maps they live. */
const shared = [
  ['啸月狼尊', 'boss_01'],
  ['雪岭虎王', 'boss_02'],
  ['撼地石魔', 'boss_11'],
  ['九幽鬼姥', 'boss_03'],
  ['赤岩炎魔', 'boss_04'],
  ['玄冰狼主', 'boss_05'],
  ['黄泉沙帝', 'boss_10'],
  ['沧海雷龙', 'boss_07'],
  ['噬魂骨龙', 'boss_08'],
  ['陨天剑魔', 'boss_09'],
] as const;
const ofVip = [
  ['聚宝灵狼', 'boss_01', 15],
  ['镇宝石灵', 'boss_11', 40],
  ['守宝天龙', 'boss_07', 70],
] as const;
const LEVELS = 8;
/**
 * Returns the level by which the strength of a personal boss is calculated, for the usual hero of a level. Players with
 * little time gain levels offline, but no other upgrades: these are behind by six levels at first, and by twenty after
 * two weeks.
 */
const strengthFor = (level: number): number =>
  Math.max(LEVELS, Math.min(level - 6, 14 + level / 2));
/**
 * Index of the first personal boss that drops souls of spirit pets. Each later boss drops the souls of another kind.
 */
const FIRST_WITH_SOUL = lone.length - SPIRIT_KINDS;
const FIRST_SHARED_LEVEL = 20;

/**
 * Health of bosses, relative to that of a stage's boss, for fights that take a minute alone, two minutes with four
 * heroes, or a whole evening
 */
const Endurance = { FIRST: 1, LONE: 1.5, SHARED: 9, WORLD: 120 } as const;

export function addBosses(world: World): void {
  world.add('Buff', {
    id: SHIELD,
    name: '护体神光',
    type: 1,
    lastTime: 8,
    maxNumber: 1,
    ...bubble,
  });
  addPersonalBosses(world);
  addMultiBosses(world);
  addVipBosses(world);
  addWorldBoss(world);
}

function addPersonalBosses(world: World): void {
  lone.forEach(([name, figure], index) => {
    const level = LEVELS * (index + 1);
    const map = 3101 + index;
    const reward = openGifts(rewardAt(level));
    if (index >= FIRST_WITH_SOUL) reward.push([soulOf(index - FIRST_WITH_SOUL + 1), 1]);
    const mapType = MapType.PERSONAL_BOSS;
    addBoss(world, { id: map, name, figure, level: strengthFor(level), mapType });
    world.add('PersonalBOSS', {
      id: index + 1,
      lv: level,
      map,
      blood: marks,
      shield: SHIELD,
      url: figure,
      times: 2,
      reward,
      preview: [...reward, [sureStar.stone, 1]],
    });
  });
}

function addMultiBosses(world: World): void {
  const add = (id: number, index: number, level: number, endurance: number) => {
    const [name, kin] = shared[index]!;
    const figure = `elder_${zeroize(index + 1)}`;
    const map = id === FIRST_MULTI_BOSS ? 3200 : 3200 + id;
    const reward = [...openGifts(rewardAt(level)), fragmentOf(index, 2 + Math.floor(index / 4))];
    const camp = openGifts([[Chest.SILVER, 1]]);
    const ascription: ItemCount[] = [[Chest.GOLD, 1], fragmentOf(index, 5)];
    addBoss(world, {
      id: map,
      name,
      figure,
      ground: grounds[kin],
      level,
      mapType: MapType.MULTI_BOSS,
      endurance,
      layers: 6,
    });
    world.add('Multiplayer', {
      id,
      bossid: map,
      map,
      rebirth: rebirthsAt(level),
      level,
      bosscd: 600 + 120 * index,
      reward,
      camp,
      ascription,
      cost: 10,
      revivecd: ['10', '5'],
      url: figure,
      preview: [...ascription, ...reward.slice(0, 3)],
    });
  };
  shared.forEach((_, index) => {
    add(index + 1, index, FIRST_SHARED_LEVEL + LEVELS * index, Endurance.SHARED);
  });
  add(FIRST_MULTI_BOSS, 0, FIRST_SHARED_LEVEL, Endurance.FIRST);
}

function addVipBosses(world: World): void {
  ofVip.forEach(([name, figure, level], index) => {
    const id = index + 1;
    const map = 3300 + id;
    // The level is part of the name, because the page shows no other text and players need the level for their choice.
    const fullName = `${name} ${level}级`;
    const mapType = MapType.VIP_BOSS;
    addBoss(world, { id: map, name: fullName, figure, level, mapType, ground: TREASURY });
    world.add('VipBoss', {
      id,
      bossid: map,
      map,
      vipLevel: id,
      shield: SHIELD,
      blood: marks,
      icon: figure,
      preview: [[Currency.DIAMOND, 30 * id], [Chest.GOLD, id], ...rewardAt(level).slice(0, 2)],
    });
  });
}

/** Daily start and length of the fight against the world boss. */
const WORLD_BOSS = { hour: 20, seconds: 1200 } as const;

function addWorldBoss(world: World): void {
  const map = 3400;
  const level = 30;
  const layers = 9;
  const boss = { id: map, name: '赤炎魔君', figure: 'boss_06', level, layers };
  const where = { mapType: MapType.WORLD_BOSS, ground: CRATER };
  addBoss(world, { ...boss, ...where, endurance: Endurance.WORLD });
  const reward: ItemCount[] = [
    [Chest.GOLD, 2],
    [Gift.STONE, 800],
  ];
  const kill: ItemCount[] = [['10019', 1]];
  world.add('Timeboss', {
    id: 1,
    map,
    mapTime: WORLD_BOSS.seconds,
    monster: map,
    bossTime: [[WORLD_BOSS.hour, 0]],
    reward,
    kill,
    camp1: [[Chest.GOLD, 3]],
    camp2: [[Chest.GOLD, 2]],
    camp3: [[Chest.GOLD, 1]],
    cost: 20,
    revivecd: 20,
    preview: [...kill, ...reward],
  });
}

interface Boss {
  id: number;
  name: string;
  figure: string;
  level: number;
  endurance?: number;
  layers?: number;
}

interface BossOnMap extends Boss {
  mapType: number;
  /** Map of the fight. By default the one that `grounds` lists for the boss's figure */
  ground?: MapId;
}

/** Adds a boss with a map of its own. Both have the same id. */
export function addBoss(world: World, { mapType, ground, ...boss }: BossOnMap): void {
  const { id } = boss;
  world.add('Monster', bossRow(boss));
  addMap(world, { id, resPath: ground ?? grounds[boss.figure]!, mapType });
  world.add('MonsterPoint', { id, monsterlist: [[id]] });
}

export const bossRow = ({
  id,
  name,
  figure,
  level,
  endurance = Endurance.LONE,
  layers = 3,
}: Boss): NewRow<'Monster'> => ({
  id,
  name,
  type: MonsterType.BOSS,
  pst: figure,
  pak: figure,
  level,
  hp: Math.round(endurance * bossAt(level).hp),
  hpNum: layers,
  skill: ['5001', '5004'],
  drop: [[Currency.EXPERIENCE, 10 * experienceOf(level)]],
});

/** Returns the number of breakthroughs that a hero has made at a level. */
const rebirthsAt = (level: number): number => Math.floor(stageOfLevel(level) / REGION);

const rewardAt = (level: number): ItemCount[] => [
  [Gift.STONE, 10 + 2 * level],
  [Currency.COIN, 60 * coinsOf(level)],
  [Chest.SILVER, 1],
];
