import type { Point } from '#engine/geometry';
import { Core } from '#framework/core/Core';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { map2Grid } from '../../map/cells';
import type { GUnit } from '../GUnit';
import { WalkAction } from './WalkAction';

const REPORT_MS = 200;
const here: Point = { x: 0, y: 0 };

/** The walk of a unit that this client moves. Reports each new cell to the server, but not too often. */
export class ReportedWalkAction extends WalkAction {
  private lastReport = 0;
  private readonly lastCell: Point = { x: 0, y: 0 };

  override start(unit: GUnit, now: number): void {
    super.start(unit, now);
    this.report(unit, now);
  }

  override doData(unit: GUnit, now: number): void {
    if (this._isEnd || now < this.lastReport + REPORT_MS) return;
    const { x, y } = map2Grid(unit, here);
    if (x !== this.lastCell.x || y !== this.lastCell.y) this.report(unit, now);
  }

  /** Reports that one of the player's own units has stopped, so that other clients don't let it walk on. */
  override terminate(unit: GUnit): void {
    if (unit.guid !== Core.hero?.id && unit.guid !== Core.petGuid) return;
    getProxySync(ServiceId.MAP)?.moveTo(unit.x, unit.y, unit.x, unit.y, unit.guid, unit.faceTo);
  }

  private report(unit: GUnit, now: number): void {
    const { x, y } = this.target;
    this.lastReport = now;
    map2Grid(unit, this.lastCell);
    getProxySync(ServiceId.MAP)?.moveTo(unit.x, unit.y, x, y, unit.guid, unit.faceTo);
  }
}
