import { removeTweens } from '#engine/time/Tween';
import type { GUnit } from '../GUnit';
import { UnitAction } from './UnitAction';

/** What a unit does when it has nothing to do. Whatever moved it stops. */
export class StandByAction extends UnitAction {
  override start(unit: GUnit, now: number): void {
    super.start(unit, now);
    removeTweens(unit);
    unit.moving = false;
  }
}
