/*
 * Leaves all but the number of repetitions to `play`; that number comes from the effect's entry
 * instead of the default of one.
 */
import type { EffectEntry } from '#tables/skill/effectEntry';
import type { GUnit } from '../../units/GUnit';
import { EffectOperator } from './EffectOperator';

/** Plays one effect at the unit's position. */
export class Op4 extends EffectOperator {
  protected override show({ seenAt: { x, y } }: GUnit, first: EffectEntry): void {
    this.play(first, { x, y }, { loop: first.loop });
  }
}
