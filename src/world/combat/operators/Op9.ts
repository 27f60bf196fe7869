/*
 * Spreads its effects over time in batches, where each delayed step starts an impact and a spark
 * at separately drawn points. Only the ends of impacts count towards fading the circle.
 */
import { random2 } from '#framework/values/numbers';
import type { EffectEntry } from '#tables/skill/effectEntry';
import type { GUnit } from '../../units/GUnit';
import { CircleOperator } from './CircleOperator';

/**
 * Plays hit effects of different sizes at random points of a magic circle, each with a smaller effect at another point.
 */
export class Op9 extends CircleOperator {
  protected override show(unit: GUnit, circle: EffectEntry, all: readonly EffectEntry[]): void {
    const [, spark, impact] = all;
    // Shows nothing unless the list has exactly three entries. The hits of the cast don't depend
    // on this.
    if (!spark || !impact || all.length > 3) return;
    const centre = unit.seenAt;
    this.showCircle(circle, centre, this.num(5, 1));
    const count = Math.max(8, impact.count, spark.count);
    let hits = 0;
    const hit = () => {
      // With 8 impacts, 5.6 is cut to 5, so the circle fades when the fifth has ended.
      if (++hits === Math.trunc(0.7 * count)) this.fadeCircle();
    };
    for (let i = 0; i < count; i++) {
      const start = this.batchStart(i, this.int(1, 10), this.int(2, 600));
      this.callLater(start + random2(0, this.int(0, 1000)), () => {
        const scale = random2(this.num(3, 0.4), this.num(4, 1.2));
        this.play(impact, this.randomPoint(centre), { scale }, hit);
        this.play(spark, this.randomPoint(centre));
      });
    }
  }
}
