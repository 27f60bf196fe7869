import { containsPoint } from '#engine/geometry';
import { getTween } from '#engine/time/Tween';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { DEG_TO_RAD, random2 } from '#framework/values/numbers';
import { EFBase } from './EFBase';

const ANGLE = 295;
const SHORTEST_MS = 1000;
const LONGEST_MS = 2000;

/** A meteor that flies through its point and across the whole screen, again and again while the point is in view */
export class Meteor extends EFBase {
  protected override start(): void {
    super.start();
    const [angle, shortest, longest] = this.cfg.params.map((value) => Math.trunc(Number(value)));
    const degrees = angle || ANGLE;
    this.rotation = degrees;
    this.scaleX = this.scaleY = random2(0.7, 1.3);
    this.alpha = random2(0.6, 1.1);
    this.fly(degrees * DEG_TO_RAD, random2(shortest || SHORTEST_MS, longest || LONGEST_MS));
  }

  private fly(angle: number, duration: number): void {
    const { home } = this;
    const way = this.getWay();
    const [x, y] = [Math.trunc(way * Math.cos(angle)), Math.trunc(way * Math.sin(angle))];
    this.x = home.x + x;
    this.y = home.y + y;
    getTween(this, { loop: true, onStep: () => this.checkSight() }).to(
      { x: home.x - x, y: home.y - y },
      duration,
    );
  }

  /** Returns the distance in pixels between the meteor's point and each end of its flight, where it is out of view. */
  private getWay(): number {
    const { home, view } = this;
    const { width, height } = resizeMgr.stage;
    const { y } = home;
    return Math.max(Math.hypot(width, height) / 2, y - view.y, view.y + view.height - y);
  }

  private checkSight(): void {
    if (!containsPoint(this.view, this.home.x, this.home.y)) this.removedFromParent();
  }
}
