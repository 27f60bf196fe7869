/*
 * Chains its waves through the end callbacks of their effects: the last effect of a wave to end
 * starts the next wave. The cast survives the change of waves because `endEffect` calls `onEnd`
 * before it checks whether anything is still playing.
 */
import { getTween } from '#engine/time/Tween';
import { pointPolarAdd } from '#framework/util/geometry';
import type { EffectEntry } from '#tables/skill/effectEntry';
import type { GUnit } from '../../units/GUnit';
import { EffectOperator } from './EffectOperator';
import { randomPoint } from './randomPoint';

/** Lets effects fly in from one side in waves. Each wave waits for the end of the previous one. */
export class Op3 extends EffectOperator {
  protected override show(_unit: GUnit, first: EffectEntry, all: readonly EffectEntry[]): void {
    this.showWave(0, first, all);
  }

  private showWave(wave: number, first: EffectEntry, all: readonly EffectEntry[]): void {
    // A `loop` of 3 plays waves 0, 1 and 2; a `loop` of 0 plays none.
    if (wave === first.loop) return;
    let playing = 0;
    const onEnd = () => {
      if (--playing === 0) this.showWave(wave + 1, first, all);
    };
    // Only effects that really play are counted, since the others never call `onEnd`. Waves past
    // the end of the list use the first effect.
    for (let i = 0; i < first.count; i++) if (this.shoot(all[wave] ?? first, onEnd)) playing++;
  }

  private shoot(effect: EffectEntry, onEnd: () => void): boolean {
    // Looked up again for each shot, so that later waves aim at where the unit is by then.
    const { unit } = this;
    if (!unit) return false;
    const distance = this.int(0);
    const angle = this.int(1);
    const end = randomPoint(this.context.skillCfg, unit.seenAt, unit.faceTo);
    const start = pointPolarAdd(end, distance, distance, angle);
    const display = this.play(effect, start, {}, onEnd)?.display;
    if (!display) return false;
    display.rotation = 90 + angle;
    getTween(display)
      .wait(this.int(2))
      .to({ x: end.x, y: end.y }, this.int(3) || 400);
    return true;
  }
}
