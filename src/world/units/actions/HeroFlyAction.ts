/*
 * Tells the map service about a flight that the base class carries out. `start` turns the points
 * into cells, on which the later messages rely. From then on `doData` sends the remaining route
 * when the unit has changed cells, at most every 200 ms.
 */
import type { Point } from '#engine/geometry';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { getDist } from '#framework/util/geometry';
import { map2Grid } from '../../map/cells';
import type { GUnit } from '../GUnit';
import { FlyAction } from './FlyAction';

const REPORT_MS = 200;

/** The flight of a unit that this client moves. Reports it to the server from start to end. */
export class HeroFlyAction extends FlyAction {
  private cells: readonly Readonly<Point>[] = [];
  private lastReport = 0;
  private lastCell: Readonly<Point> = { x: 0, y: 0 };

  override start(unit: GUnit, now: number): void {
    super.start(unit, now);
    this.cells = this.points.map((point) => map2Grid(point, { x: 0, y: 0 }));
    this.lastReport = now;
    getProxySync(ServiceId.MAP)?.fly(unit.guid, this.time, this.cells, this.hasZuoqi);
  }

  override doData(unit: GUnit, now: number): void {
    if (this._isEnd || now < this.lastReport + REPORT_MS) return;
    const cell = map2Grid(unit, { x: 0, y: 0 });
    if (cell.x === this.lastCell.x && cell.y === this.lastCell.y) return;
    this.lastReport = now;
    this.lastCell = cell;
    this.report(unit, cell);
  }

  /** Reports the rest of the flight, for players who come to the map meanwhile. */
  private report(unit: GUnit, cell: Readonly<Point>): void {
    const { cells } = this;
    const end = cells.at(-1)!;
    const left = getDist(cell, end);
    const whole = getDist(cells[0]!, end);
    // With more than two cells, the route resumes at the first one nearer to the end than the
    // unit: with distances of 30, 18 and 0, a unit at 20 resumes at index 1. At the end itself
    // none is nearer, so nothing is sent.
    const next = cells.length === 2 ? 1 : cells.findIndex((point) => getDist(point, end) < left);
    if (next < 0) return;
    const time = whole > 0 ? Math.floor((this.time * left) / whole) : 0;
    getProxySync(ServiceId.MAP)?.flying(
      unit.guid,
      time,
      [cell, ...cells.slice(next)],
      this.hasZuoqi,
    );
  }

  /**
   * Relies on the argument, because `end` has already cleared the `unit` field. `cells` is still
   * filled then.
   */
  protected override toMoveOver(unit: GUnit): void {
    getProxySync(ServiceId.MAP)?.flyEnd(unit.guid, this.cells.at(-1)!);
    if (Core.hasPetFollow || Core.hasMiniPetFollow) dispatch(Events.HERO_TELEPORTED, unit);
  }
}
