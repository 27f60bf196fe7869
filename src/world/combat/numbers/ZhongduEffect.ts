import type { Tween } from '#engine/time/Tween';
import { HealEffect } from './HealEffect';

/** Enlarges the damage number of poison before it floats up. */
export class ZhongduEffect extends HealEffect {
  protected override swell(tween: Tween): Tween {
    return tween.to({ scaleX: 2, scaleY: 2 }, 300);
  }
}
