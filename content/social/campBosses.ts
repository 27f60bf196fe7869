/*
 * Adds two kinds of camp fights: a dungeon of ten bosses, each on its own map, and a single beast
 * with rankings and purchasable bonuses. Both create a monster through bossRow, register a map and
 * then add a row that refers to the two by id. Coin rewards are given in minutes and scaled by the
 * level of the boss, so a change of level also changes the rewards.
 */
import { coinsOf } from '#tables/balance/curve';
import { InspireKind } from '#tables/boss/InspireCfg';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest } from '#tables/items/gifts';
import { MapType } from '#tables/map/MapType';
import type { MapId } from '#tools/art/maps/places';
import { addMap } from '../maps';
import { bossRow } from '../pve/bosses';
import type { World } from '../World';

const DRAGON_POOL: MapId = '1462';
const ABYSS: MapId = '1465';
const FIRST_MAP = 3700;

/** Bosses of the camp's dungeon by name and figure, from top to bottom. */
const abyss = [
  ['噬影魔狼', 'boss_01'],
  ['幽泉虎煞', 'boss_02'],
  ['沉渊石魔', 'boss_11'],
  ['忘川鬼姥', 'boss_03'],
  ['渊火巨灵', 'boss_04'],
  ['寒渊狼后', 'boss_05'],
  ['流沙渊主', 'boss_10'],
  ['幽雷蛟皇', 'boss_07'],
  ['万骨魔龙', 'boss_08'],
  ['深渊之主', 'boss_06'],
] as const;
/** Returns the level of a boss. New members can beat the first one, members with some days of play the last one. */
const levelInAbyss = (number: number): number => 21 + 3 * number;
/** Number of background pictures for the camp's dungeon, one for each depth. */
const DEPTHS = 3;

export function addCampBosses(world: World): void {
  addAbyss(world);
  addBeast(world);
}

function addAbyss(world: World): void {
  abyss.forEach(([name, figure], index) => {
    const id = index + 1;
    // One number serves as the id of both the monster and the map. The dungeon uses 3701 to 3710,
    // and the list must stay short enough not to reach the beast's 3720.
    const map = FIRST_MAP + id;
    const level = levelInAbyss(id);
    const coins = (minutes: number): ItemCount => [Currency.COIN, 25 * minutes * coinsOf(level)];
    world.add('Monster', bossRow({ id: map, name, figure, level, layers: 9 }));
    addMap(world, { id: map, resPath: ABYSS, mapType: MapType.CAMP_DUNGEON });
    // The pictures divide the bosses by rounding up 3 * id / 10: bosses 1 to 3 get picture 1,
    // bosses 4 to 6 picture 2, and bosses 7 to 10 picture 3.
    world.add('Dungeons', {
      id,
      name,
      mapId: map,
      bossId: map,
      icon: figure,
      background: `abyss_${Math.ceil((DEPTHS * id) / abyss.length)}`,
      itemOrder: [[Chest.GOLD, 1], [Chest.SILVER, 2], coins(20)],
      damageRewards: [
        [0, [[Chest.SILVER, 1], coins(5)]],
        [0.03, [[Chest.SILVER, 2], coins(10)]],
        [0.08, [[Chest.GOLD, 1], coins(15)]],
      ],
      KillRewards: [[Chest.GOLD, 2], coins(20)],
    });
  });
}

const BEAST = 3720;
const BEAST_LEVEL = 30;
const inspiration = 3720;
const INSPIRES = 5;
const Money = { COINS: 1, DIAMONDS: 2 } as const;

function addBeast(world: World): void {
  const coins = (minutes: number): ItemCount => [
    Currency.COIN,
    25 * minutes * coinsOf(BEAST_LEVEL),
  ];
  // The preview adds both numbers and shows 5 gold chests, so it stays in step with the two
  // rewards when either changes.
  const chests = { each: 2, owner: 3 };
  const reward: ItemCount[] = [[Chest.GOLD, chests.each], coins(30)];
  const ascription: ItemCount[] = [[Chest.GOLD, chests.owner]];
  const name = '镇宗雷龙';
  const beast = { id: BEAST, name, figure: 'boss_07', level: BEAST_LEVEL, layers: 9 };
  world.add('Monster', bossRow(beast));
  addMap(world, { id: BEAST, resPath: DRAGON_POOL, mapType: MapType.CAMP_BOSS });
  world.add('FactionsBoss', {
    id: 1,
    bossid: BEAST,
    map: BEAST,
    time: '20:30',
    reward,
    ascription,
    preview: [[Chest.GOLD, chests.each + chests.owner], coins(30)],
    cost: 20,
    revivecd: ['10', '5'],
  });
  // The position in this list is the place in the ranking. The count also sets the coins: first
  // place gets 5 chests and 25 minutes of coins, tenth place 1 chest and 5 minutes.
  [5, 4, 3, 2, 2, 1, 1, 1, 1, 1].forEach((count, index) => {
    world.add('FactionsRanking', {
      id: index + 1,
      reward: [[Chest.GOLD, count], coins(5 * count)],
    });
  });
  addInspiration(world);
}

/** Adds the damage bonuses that members can buy against the beast. Their price increases with each purchase. */
function addInspiration(world: World): void {
  world.add('Buff', { id: inspiration, name: '鼓舞', type: 1, effectvalue1: 0.1 });
  const prices = [
    [InspireKind.CAMP, Money.COINS, 20_000],
    [InspireKind.OWN, Money.DIAMONDS, 10],
  ] as const;
  for (const [type, money, price] of prices) {
    for (let num = 1; num <= INSPIRES; num++) {
      // The price grows linearly: the five purchases cost 20,000 to 100,000 coins, or 10 to 50
      // diamonds.
      const consume = [money, num * price] as const;
      // Ids stay unique as long as the kinds differ and there are fewer than 100 purchases of
      // each. Both kinds refer to the same buff.
      world.add('Inspire', { id: 100 * type + num, type, buffId: inspiration, num, consume });
    }
  }
}
