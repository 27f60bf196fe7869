import { coinsOf } from '#tables/balance/curve';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest } from '#tables/items/gifts';
import { MapType } from '#tables/map/MapType';
import { BATTLE, type Cell, GATES } from '#tools/art/maps/places';
import { bossRow } from '../pve/bosses';
import type { World } from '../World';

const MAP = 3900;
const BOSS_LEVEL = 40;
const BUFF = 31;
/**
 * Start position below the upper gate. The gate is so near the edge of the map that the boss's bar would cover the
 * units.
 */
const BELOW_GATE: Cell = [GATES[1]![0], GATES[1]![1] + 7];
/**
 * Returns a reward of coins and boxes. `coins` is the number of monsters of the boss's level that would drop the same
 * amount.
 */
const prize = (coins: number, boxes: number): ItemCount[] => [
  [Currency.COIN, coins * coinsOf(BOSS_LEVEL)],
  [Chest.SILVER, boxes],
];

/** Rewards in each ranking, for camps or for heroes, each with the last place that gets it */
const prizes = [
  [1, 1, [...prize(300, 2), [Chest.GOLD, 2]]],
  [1, 2, [...prize(200, 2), [Chest.GOLD, 1]]],
  [1, 3, prize(150, 2)],
  [2, 1, [[Chest.GOLD, 2]]],
  [2, 3, [[Chest.GOLD, 1]]],
  [2, 10, [[Chest.SILVER, 1]]],
] as const;

/**
 * Adds the war of the camps. Its map has a gate for each camp, a boss in the middle and places for gathering between
 * them.
 */
export function addCampWar(world: World): void {
  world.add('MapLine', { id: MAP, resPath: '1425', mapType: MapType.CAMP_BATTLE });
  const boss = { id: MAP, name: '镇域石君', figure: 'boss_11', level: BOSS_LEVEL, layers: 9 };
  world.add('Monster', bossRow(boss));
  world.add('Collection', { id: 3, name: '灵脉', pst: 'spiritvein', max: 1, time: 5 });
  world.add('Buff', { id: BUFF, name: '宗门士气', type: 1, effectvalue1: 0.02, maxNumber: 15 });
  world.add('TribeBattle', {
    id: 1,
    name: '宗门战争',
    map: MAP,
    npc: MAP,
    npcPoint: BATTLE,
    bornPoint1: GATES[0],
    bornPoint2: BELOW_GATE,
    bornPoint3: GATES[2],
    startDay1: [2, 5, 8, 11, 15],
    startDay2: [3, 6],
    // Written without seconds, because the page shows it unchanged.
    time: '21:10',
    lastTime: 1200,
    cost: 20,
    revivecd: 15,
    miningIntegral: 10,
    battleIntegral: 10,
    pkPoint: 15,
    /** Number of times that a camp's members have to gather for a bonus on the strength of the whole camp. */
    buffNumber: 5,
    buffId: BUFF,
  });
  prizes.forEach(([type, value, reward], index) => {
    world.add('TribeBattleReward', { id: index + 1, type, value, reward });
  });
}
