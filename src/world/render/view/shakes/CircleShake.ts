import { Shake } from './Shake';

/** Moves the target in a circle that shrinks to a point */
export class CircleShake extends Shake {
  private swing = 0;
  private endRad = 0;
  private frames = 1;

  init(swing: number, endRad: number, frames: number, gap = 30): this {
    this.swing = Math.abs(swing);
    this.endRad = endRad;
    this.frames = frames;
    this.gap = gap;
    return this;
  }

  /** Moves the target for the given number of steps. One more step puts it back in its place. */
  protected override step(count: number): boolean {
    const radius = this.swing * (1 - (count - 1) / this.frames);
    const angle = (this.endRad * count) / this.frames;
    this.place(radius * Math.cos(angle), radius * Math.sin(angle));
    return count <= this.frames;
  }
}
