import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import type { GUnit } from '../GUnit';
import { ReportedWalkAction } from './ReportedWalkAction';

/** Destination of a unit that has followers */
export interface UnitMove {
  x: number;
  y: number;
  faceTo: number;
  guid: number;
}

/** The walk of a unit with followers, such as the hero. The followers are notified of the destination. */
export class HeroWalkAction extends ReportedWalkAction {
  override start(unit: GUnit, now: number): void {
    super.start(unit, now);
    const { x, y } = this.target;
    const move: UnitMove = { x, y, faceTo: unit.faceTo, guid: unit.guid };
    dispatch(Events.UNIT_MOVED, move);
  }
}
