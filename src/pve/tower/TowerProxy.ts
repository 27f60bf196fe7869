import { $DD } from '#tables/DD';
import type { TowerCfg } from '#tables/dungeon/TowerCfg';

/** The hero's progress in the tower. */
export class TowerProxy {
  /** Highest cleared floor, or 0. */
  curId = 0;

  /** Next floor, which is also the one being fought. Undefined after the last one. */
  get nextFloor(): TowerCfg | undefined {
    return $DD.Tower[this.curId + 1];
  }
}
