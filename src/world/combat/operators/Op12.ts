/*
 * Spreads copies of the first effect over one period, then starts a ring of the next effect with
 * each further period. All calls are scheduled up front, and the cast stays busy until the last of
 * them has played out.
 */
import { DEG_TO_RAD, random2 } from '#framework/values/numbers';
import type { EffectEntry } from '#tables/skill/effectEntry';
import type { GUnit } from '../../units/GUnit';
import { EffectOperator } from './EffectOperator';

/** Plays a burst around the unit, followed by up to four rings, each wider than the previous one. */
export class Op12 extends EffectOperator {
  protected override show(
    { seenAt: { x, y } }: GUnit,
    burst: EffectEntry,
    all: readonly EffectEntry[],
  ): void {
    const delay = this.num(1);
    // With a delay of 1000 and a count of 4, the copies start at 0, 250, 500 and 750 ms, before
    // the first ring at 1000.
    const interval = Math.trunc(delay / burst.count);
    for (let i = 0; i < burst.count; i++) {
      const scale = random2(this.num(7), this.num(8));
      // The square root spreads the points evenly over the disc; without it, they would crowd
      // around the centre.
      const reach = this.context.skillCfg.rang * Math.sqrt(Math.random());
      const point = pointAt({ x, y: y + this.num(6) }, reach, random2(0, 360));
      this.callLater(i * interval, () => this.play(burst, point, { scale }));
    }
    for (const [i, ring] of all.slice(1, 5).entries()) {
      const radius = this.num(2 + i);
      const scale = this.num(9 + i);
      this.callLater((i + 1) * delay, () => {
        for (let j = 0; j < ring.count; j++) {
          this.play(ring, pointAt({ x, y }, radius, (360 / ring.count) * j), { scale });
        }
      });
    }
  }
}

const pointAt = (centre: { x: number; y: number }, radius: number, angle: number) => ({
  x: centre.x + radius * Math.cos(angle * DEG_TO_RAD),
  y: centre.y + radius * Math.sin(angle * DEG_TO_RAD),
});
