import { MapType } from '#tables/map/MapType';
import type { MapId } from '#tools/art/maps/places';
import { addMap } from '../maps';
import type { World } from '../World';

const MAP = 3803;
const GROUND: MapId = '1461';

/** Chances for a fragment after a victory, by rarity of the rune: against a player and against a robot. */
const chances = [
  [2, 0.9, 0.6],
  [3, 0.8, 0.5],
  [4, 0.7, 0.4],
  [5, 0.5, 0.3],
  [6, 0.4, 0.2],
] as const;

/** Returns the number of the label for a chance to capture a fragment: from 1 for a high chance to 4 for a low one. */
const labelOf = (chance: number): string => {
  if (chance >= 0.8) return '1';
  if (chance >= 0.5) return '2';
  return chance >= 0.3 ? '3' : '4';
};

export function addCapture(world: World): void {
  addMap(world, { id: MAP, resPath: GROUND, mapType: MapType.ARENA_INSTANCE });
  chances.forEach(([rareLevel, playerProbability, robotProbability], index) => {
    world.add('TreasureSnatch', {
      id: index + 1,
      rareLevel,
      playerProbability,
      robotProbability,
      extrProbability: 0.2,
      playerLabel: labelOf(playerProbability),
      robotLabel: labelOf(robotProbability),
    });
  });
  const setting = (id: number, value: string, comment: string) =>
    world.add('Config', { id, value, comment });
  setting(73, '20', '夺宝精力上限');
  setting(75, '20:1|50:3|100:6', '购买夺宝精力的元宝，以及从第几次起');
  setting(76, '0', '一键夺宝的VIP等级');
  setting(133, '10', '夺宝精力每日恢复次数上限');
}
