import type { EffectEntry } from '#tables/skill/effectEntry';
import type { GUnit } from '../../units/GUnit';
import { EffectOperator } from './EffectOperator';

/** One effect where the unit stands. */
export class Op4 extends EffectOperator {
  protected override show({ seenAt: { x, y } }: GUnit, first: EffectEntry): void {
    this.play(first, { x, y }, { loop: first.loop });
  }
}
