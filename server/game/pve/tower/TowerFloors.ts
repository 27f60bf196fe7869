import type { Instance, InstancePlan } from '#server/rules/Instance';
import type { Maps } from '#server/rules/Maps';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { openSoloFight } from '../soloFight';

/** How far a role has come in both towers. */
export const towerProgress = roleRecord('towers', () => ({
  /** The highest floor that is cleared. */
  floor: 0,
  /** The floor on whose roads no coins lie any more, as the hero has found them. */
  robbedFloor: 0,
  /** The same in the present run of the tower of seven treasures. */
  sevenFloor: 0,
  /** Top prizes taken, and whether this run's is among them. */
  prizes: 0,
  hasPrize: false,
}));

/** The floors of a tower, each a fight of its own. From one that is won the hero may go on to the next. */
export class TowerFloors {
  private readonly won = new WeakSet<Instance>();

  constructor(private readonly maps: Maps) {}

  /** Whoever is neither on a field nor on a floor that is won cannot enter. */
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
