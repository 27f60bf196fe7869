/*
 * Staggers the copies of one effect by a fixed interval, and draws each point only when its copy
 * starts.
 */
import type { EffectEntry } from '#tables/skill/effectEntry';
import type { GUnit } from '../../units/GUnit';
import { EffectOperator } from './EffectOperator';
import { randomPoint } from './randomPoint';

/** Plays effects at random points on the ground, one after another. */
export class Op2 extends EffectOperator {
  protected override show({ seenAt: { x, y }, faceTo }: GUnit, first: EffectEntry): void {
    // A missing or zero interval becomes 50 ms, because the copies would otherwise start together.
    const interval = this.int(0) || 50;
    const { loop } = first;
    for (let i = 0; i < first.count; i++) {
      this.callLater(i * interval, () =>
        this.play(first, randomPoint(this.context.skillCfg, { x, y }, faceTo), { loop }),
      );
    }
  }
}
