import type { Point } from '#engine/geometry';
import { grid2Map, map2Grid } from '#world/map/cells';
import { walkingTime } from '#world/units/actions/walkingTime';

/** Position of a unit in pixels of the map, also while it walks. */
export class Place {
  private start: Readonly<Point> = { x: 0, y: 0 };
  private goal: Readonly<Point> = this.start;
  private departure = 0;
  /** Time at which the unit's last walk ends, or at which it was put where it stands. */
  arrival = 0;

  stand(point: Readonly<Point>, now = 0): void {
    this.start = this.goal = { x: point.x, y: point.y };
    this.arrival = now;
  }

  standOn(cell: Readonly<Point>, now?: number): void {
    this.stand(grid2Map({ x: cell.x, y: cell.y }), now);
  }

  walk(start: Readonly<Point>, goal: Readonly<Point>, speed: number, now: number): void {
    this.start = start;
    this.goal = goal;
    this.departure = now;
    this.arrival = now + walkingTime(start, goal, speed);
  }

  isWalking(now: number): boolean {
    return now < this.arrival;
  }

  /** Returns the position at a time. Writes it to `out` if given, to avoid a new object. */
  at(now: number, out: Point = { x: 0, y: 0 }): Point {
    const { start, goal, departure, arrival } = this;
    if (now >= arrival) {
      out.x = goal.x;
      out.y = goal.y;
    } else {
      const share = (now - departure) / (arrival - departure);
      out.x = Math.trunc(start.x + (goal.x - start.x) * share);
      out.y = Math.trunc(start.y + (goal.y - start.y) * share);
    }
    return out;
  }

  cellAt(now: number): Point {
    return map2Grid(this.at(now));
  }
}
