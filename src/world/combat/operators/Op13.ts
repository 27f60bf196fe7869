/*
 * Scatters effects over a square around the unit, each drawn anew from the whole list and started
 * at a random moment.
 */
import { random2 } from '#framework/values/numbers';
import type { EffectEntry } from '#tables/skill/effectEntry';
import type { GUnit } from '../../units/GUnit';
import { EffectOperator } from './EffectOperator';

/** Plays effects chosen at random near the unit. */
export class Op13 extends EffectOperator {
  protected override show(
    { seenAt: { x, y } }: GUnit,
    _first: EffectEntry,
    all: readonly EffectEntry[],
  ): void {
    // With a `rang` of 280, this is 100, so points lie up to 100 away on each axis.
    const half = (this.context.skillCfg.rang - 80) >> 1;
    for (let i = 0; i < this.int(1); i++) {
      const effect = all[Math.floor(Math.random() * all.length)]!;
      const point = { x: x + random2(-half, half), y: y + random2(-half, half) };
      this.callLater(random2(0, this.int(0)), () => this.play(effect, point));
    }
  }
}
