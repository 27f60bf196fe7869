import type { GUnit } from '../../units/GUnit';
import type { EffectSpec } from '../effectSpec';
import { EffectOperator } from './EffectOperator';

/** One effect where the unit stands. */
export class Op4 extends EffectOperator {
  protected override show({ x, y }: GUnit, first: EffectSpec): void {
    this.play(first, { x, y }, { loop: first.loop });
  }
}
