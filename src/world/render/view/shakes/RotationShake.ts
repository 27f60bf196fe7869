import { Shake } from './Shake';

/** Swings the target once, in a direction that rotates meanwhile */
export class RotationShake extends Shake {
  private angle = 0;
  private swing = 0;
  private frames = 1;

  /** The direction rotates by the difference between the two angles, in radians. */
  init(startRad: number, endRad: number, swing = 3, frames = 3, gap = 30): this {
    this.angle = endRad - startRad;
    this.swing = swing;
    this.frames = frames;
    this.gap = gap;
    return this;
  }

  protected override step(count: number): boolean {
    const share = count / this.frames;
    const way = this.swing * Math.sin(Math.PI * share);
    this.place(way * Math.cos(this.angle * share), way * Math.sin(this.angle * share));
    return count < this.frames;
  }
}
