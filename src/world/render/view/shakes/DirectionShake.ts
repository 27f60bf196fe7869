import { Shake } from './Shake';

const STEPS_PER_PERIOD = 6;

/** Swings the target along a line */
export class DirectionShake extends Shake {
  private times = 0;
  private swing = 0;
  private direction = 0;
  private offsetX = 0;
  private offsetY = 0;

  /** The direction is in radians. The offsets are the position to which the target returns. */
  init(times: number, swing: number, direction: number, offsetX = 0, offsetY = 0, gap = 30): this {
    this.times = times;
    this.swing = swing;
    this.direction = direction;
    this.offsetX = offsetX;
    this.offsetY = offsetY;
    this.gap = gap;
    return this;
  }

  protected override step(count: number): boolean {
    const way = this.swing * Math.sin((2 * Math.PI * count) / STEPS_PER_PERIOD);
    this.place(
      this.offsetX + way * Math.cos(this.direction),
      this.offsetY + way * Math.sin(this.direction),
    );
    return count < this.times * STEPS_PER_PERIOD;
  }

  protected override rest(): void {
    this.place(this.offsetX, this.offsetY);
  }
}
