import { removeTweens } from '#engine/time/Tween';
import type { GUnit } from '../GUnit';
import { UnitAction } from './UnitAction';

/** The action of an idle unit. Stops any movement when it starts. */
export class StandByAction extends UnitAction {
  override start(unit: GUnit, now: number): void {
    super.start(unit, now);
    removeTweens(unit);
    unit.moving = false;
  }
}
