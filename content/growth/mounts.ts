/*
 * Adds the rows for mounts to the world: their levels, their looks, two kinds of pill and the
 * tiers of flight. Step counts, materials and prices come from `growthLines` and attributes from
 * `gainsAt`, so balance changes belong there, while the loops here shape the numbers into rows.
 * `addMounts` writes the tables in turn and leaves the pills to `addPills`.
 */
import { gainsAt } from '#tables/balance/gains';
import { flightStones, growthLines } from '#tables/balance/growth';
import type { LevelCost, Pair } from '#tables/columns';
import { levelInRank, rankOf } from '#tables/mount/mountRanks';
import type { World } from '../World';
import { mealOf } from './mealOf';
import { mounts, PIECES_OF_CALL } from './mountNames';

const { mount, mountSkin, dragonSoul, phoenixSoul, mountFlight } = growthLines;

/** Ranks of a mount, each with the number of pills of a kind allowed from that rank on */
const pillLimits: Pair[] = [
  [1, 5],
  [3, 10],
  [5, 20],
  [8, dragonSoul.steps],
];

export function addMounts(world: World): void {
  for (let step = 1; step <= mount.steps; step++) {
    world.add('Mount', {
      id: step,
      rate: rankOf(step),
      level: levelInRank(step),
      ...gainsAt('mount', 1, step),
      exp: mealOf(mount.price(step)),
      // There is no food after the last level, because no level follows.
      ...(step < mount.steps && {
        consume: [mount.material, mealOf(mount.price(step))],
        maxExp: mount.price(step),
      }),
    });
  }
  mounts.forEach(({ id, name, figure, item }, index) => {
    world.add('MountChange', {
      id,
      name,
      nameRes: `name${id}`,
      face: figure,
      pst: figure,
      pak: figure,
      activation: [item, PIECES_OF_CALL],
      limit: mountSkin.steps,
      // These are the attributes of one star. Each further star gives the same again.
      ...gainsAt('mountSkin', index + 1, 1),
      upgradeItems: Array.from({ length: mountSkin.steps - 1 }, (_, step): LevelCost => {
        // Unlocking the mount gives level 1, so the entries start at level 2: step 0 yields 2, and
        // the last of the `steps - 1` entries yields `mountSkin.steps`.
        return [step + 2, mountSkin.material, mountSkin.price(step + 2)];
      }),
    });
  });
  addPills(world);
  for (let tier = 1; tier <= mountFlight.steps; tier++) {
    // The price of a tier is split evenly among the flight stones and not rounded, so it has to be
    // divisible by their number to give whole counts.
    world.add('MountFate', {
      id: tier,
      level: tier,
      target: mountSkin.material,
      activation: flightStones.map((stone) => [
        stone,
        mountFlight.price(tier) / flightStones.length,
      ]),
      ...gainsAt('mountFlight', 1, tier),
    });
  }
}

function addPills(world: World): void {
  world.add('MountDevelop', {
    id: 1,
    name: '龙魂',
    url: 'dragonsoul',
    consume: [dragonSoul.material, 1],
    limit: pillLimits,
    increasePercent: 0.01,
  });
  // This pill shares `pillLimits` with the first one. The last limit there is the step count of
  // `dragonSoul`, so changing that line also moves the limit here.
  world.add('MountDevelop', {
    id: 2,
    name: '凤魄',
    url: 'phoenixsoul',
    consume: [phoenixSoul.material, 1],
    limit: pillLimits,
    ...gainsAt('phoenixSoul', 1, 1),
  });
}
