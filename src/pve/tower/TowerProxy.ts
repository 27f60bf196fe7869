import { $DD } from '#tables/DD';
import type { TowerCfg } from '#tables/dungeon/TowerCfg';

/** How far the hero has climbed the tower. */
export class TowerProxy {
  /** The highest floor that is cleared; 0 for none. */
  curId = 0;

  /** The floor that comes next, which is also the one that is fought; none above the last. */
  get nextFloor(): TowerCfg | undefined {
    return $DD.Tower[this.curId + 1];
  }
}
