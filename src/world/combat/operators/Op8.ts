/*
 * Schedules pairs of a mark and an impact, which share a random point and are a fixed time apart.
 * The ends of the impacts are counted to decide when the circle fades, while the remaining ones
 * still come down.
 */
import { random2 } from '#framework/values/numbers';
import type { EffectEntry } from '#tables/skill/effectEntry';
import type { GUnit } from '../../units/GUnit';
import { CircleOperator } from './CircleOperator';

/** Lets effects rain down on a magic circle. Marks show in advance where they will hit. */
export class Op8 extends CircleOperator {
  protected override show(unit: GUnit, impact: EffectEntry, all: readonly EffectEntry[]): void {
    const [, mark, circle, , light] = all;
    if (!mark) return;
    const centre = unit.seenAt;
    this.showCircle(circle, centre, light ? this.num(6, 1) : 1);
    this.showLights(light, centre, this.int(1, 180), 80);
    const count = Math.max(4, impact.count, mark.count);
    let hits = 0;
    const hit = () => {
      // The shift binds tighter than the comparison: with 9 impacts, the circle fades when the
      // fourth has ended.
      if (++hits === count >> 1) this.fadeCircle();
    };
    for (let i = 0; i < count; i++) {
      const start = this.batchStart(i, this.int(4, 25), this.int(5, 600));
      // With batches of 4 that are 600 ms apart, index 5 is in the second batch and waits 600 ms
      // plus its random share.
      const time = start + random2(0, this.int(2, 1000));
      const point = this.randomPoint(centre);
      this.callLater(time, () => {
        const ani = this.play(mark, point);
        if (ani) ani.display.rotation = 90 + this.int(0);
      });
      this.callLater(time + this.int(3, 400), () => this.play(impact, point, {}, hit));
    }
  }
}
