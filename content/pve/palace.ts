import { ScreenId } from '#framework/core/ScreenId';
import { growthLines } from '#tables/balance/growth';
import { LAST_STAGE, levelOfStage, REGION } from '#tables/balance/levels';
import { MapType } from '#tables/map/MapType';
import { type MapId, places } from '#tools/art/maps/places';
import { addMap } from '../maps';
import { levelFrom } from '../openings';
import { fieldMonster, fields } from '../regions';
import type { World } from '../World';
import { bossRow } from './bosses';

const GROUND: MapId = '1306';
const TICKET = '10031';
const CHEST = '10032';
const { steps } = growthLines.breakthrough;
/** Returns the hero's level after a number of breakthroughs. */
const levelAfter = (rebirths: number): number =>
  Math.max(
    levelFrom(ScreenId.FUBEN_MATERIALS, 2),
    levelOfStage(Math.min(LAST_STAGE, REGION * rebirths)),
  );

/**
 * Adds a version of the treasure palace for each number of breakthroughs. The hero fights one group of monsters after
 * the other on a map, and then a boss.
 */
export function addPalace(world: World): void {
  for (let rebirth = 0; rebirth <= steps; rebirth++) {
    const id = 39_000 + rebirth;
    const level = levelAfter(rebirth);
    const { number } = fields.findLast((field) => field.level <= level)!;
    const guards = places[GROUND].clearings
      .slice(1)
      .map((_, index) => [fieldMonster(number, index % 2 === 0 ? 0 : 1)]);
    const boss = { id, name: '地宫魔将', figure: 'boss_09', level, endurance: 0.5 };
    world.add('Monster', bossRow(boss));
    addMap(world, { id, resPath: GROUND, mapType: MapType.ROUND_INSTANCE, canFly: 1 });
    world.add('MonsterPoint', { id, monsterlist: [...guards, [id]] });
    world.add('Palace', {
      id: rebirth + 1,
      rebirth,
      mapId: id,
      cost: [TICKET, 1],
      time: 30,
      bossReward: [[CHEST, 1]],
      reward: [
        [CHEST, 1],
        ['12001', 2],
        ['12004', 3],
        ['12005', 4],
      ],
    });
  }
}
