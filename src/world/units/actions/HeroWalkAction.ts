import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import type { GUnit } from '../GUnit';
import { ReportedWalkAction } from './ReportedWalkAction';

/** Where a unit that others follow goes. */
export interface UnitMove {
  x: number;
  y: number;
  faceTo: number;
  guid: number;
}

/** The walk of the hero, and of the fighters that are moved like it: their followers come along. */
export class HeroWalkAction extends ReportedWalkAction {
  override start(unit: GUnit, now: number): void {
    super.start(unit, now);
    const { x, y } = this.target;
    const move: UnitMove = { x, y, faceTo: unit.faceTo, guid: unit.guid };
    dispatch(Events.UNIT_MOVED, move);
  }
}
