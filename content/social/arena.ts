/*
 * Fills the arena's tables with a settings row, the map and two sets of rewards. The daily list
 * stores only the last rank of a range, and addArena derives the first. Both lists become rows
 * numbered from 1 and share one helper for their items.
 */
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { Chest } from '#tables/items/gifts';
import { MapType } from '#tables/map/MapType';
import type { MapId } from '#tools/art/maps/places';
import type { World } from '../World';

const MAP = 3801;
const GROUND: MapId = '1426';

/** Daily rewards for arena ranks at midnight: coins and golden boxes */
const daily = [
  [1, 120_000, 5],
  [2, 100_000, 4],
  [3, 80_000, 3],
  [10, 60_000, 2],
  [50, 45_000, 1],
  [100, 35_000, 0],
  [300, 25_000, 0],
  [600, 18_000, 0],
  [1000, 12_000, 0],
] as const;

/** One-time rewards for reaching an arena rank */
const achievements = [
  [900, 8000, 0],
  [700, 12_000, 0],
  [500, 16_000, 1],
  [300, 24_000, 1],
  [200, 32_000, 1],
  [100, 45_000, 2],
  [50, 60_000, 2],
  [20, 80_000, 3],
  [10, 100_000, 4],
  [5, 130_000, 5],
  [3, 160_000, 6],
  [1, 250_000, 10],
] as const;

/**
 * A reward has two items even without gold boxes: daily ranks 51 to 1000 get one silver chest
 * instead.
 */
const prize = (coins: number, boxes: number): ItemCount[] => [
  [Currency.COIN, coins],
  boxes > 0 ? [Chest.GOLD, boxes] : [Chest.SILVER, 1],
];

export function addArena(world: World): void {
  world.add('Arena', {
    id: 1,
    buymoney: [
      [1, 20],
      [3, 50],
      [6, 100],
    ],
  });
  world.add('MapLine', { id: MAP, resPath: GROUND, mapType: MapType.ARENA });
  daily.forEach(([last, coins, boxes], index) => {
    // A range starts one after the previous entry's last rank, so the list must stay in ascending
    // order. The entry for 10 follows 3 and gives [4, 10]; the first entry has no predecessor and
    // gives [1].
    const first = (daily[index - 1]?.[0] ?? 0) + 1;
    const arenaRank = first === last ? [last] : [first, last];
    world.add('ArenaReward', { id: index + 1, arenaRank, item: prize(coins, boxes) });
  });
  achievements.forEach(([arenaRank, coins, boxes], index) => {
    const row = { id: index + 1, arenaRank, item: prize(coins, boxes) };
    world.add('ArenaAchievementReward', row);
  });
}
