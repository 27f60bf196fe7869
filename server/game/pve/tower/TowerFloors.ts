import type { Instance, InstancePlan } from '#server/rules/Instance';
import type { Maps } from '#server/rules/Maps';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { openSoloFight } from '../soloFight';

/** Progress of a role in both towers. */
export const towerProgress = roleRecord('towers', () => ({
  /** Highest cleared floor of the tower with a hundred floors. */
  floor: 0,
  /** Last floor on whose forked road the hero has collected the coins. */
  robbedFloor: 0,
  /** Highest cleared floor in the current run of the tower of seven treasures. */
  sevenFloor: 0,
  /**
   * Number of prizes won at the top of the tower of seven treasures, and whether the current run's prize is one of
   * them.
   */
  prizes: 0,
  hasPrize: false,
}));

/** Floors of a tower, each with a fight of its own. From a cleared floor, the hero can go on to the next. */
export class TowerFloors {
  private readonly won = new WeakSet<Instance>();

  constructor(private readonly maps: Maps) {}

  /** Refuses players who are neither on a field nor on a cleared floor. */
  requireWay(player: Player): void {
    const fight = this.maps.instanceOf(player);
    if (!fight || !this.won.has(fight)) this.maps.requireField(player);
  }

  open(
    player: Player,
    mapId: number,
    finish: (isWin: boolean) => void,
    plan?: InstancePlan,
  ): Instance {
    const end = (isWin: boolean) => {
      if (isWin) this.won.add(fight);
      finish(isWin);
    };
    const fight = openSoloFight(this.maps, mapId, end, plan);
    fight.enter(player);
    return fight;
  }
}
