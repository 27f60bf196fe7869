import { ScreenId } from '#framework/core/ScreenId';
import { LAST_STAGE } from '#tables/balance/levels';
import { unlockWithStage } from './unlocks';
import type { World } from './World';

/** Doors of the hero's page whose rooms are still to come. Whoever builds one opens it earlier. */
const rooms: readonly (readonly [id: number, name: string, screen: number])[] = [
  [124, '称号', ScreenId.TITLE],
];

export function addRoleDoors(world: World): void {
  for (const [id, name, screen] of rooms) {
    unlockWithStage(world, LAST_STAGE, { id, name, functionId: [screen], opens: [screen] });
  }
}
