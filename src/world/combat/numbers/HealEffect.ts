/*
 * Floats a label upwards with some scatter, then fades it out. Subclasses can insert an animation
 * before the rise through swell.
 */
import { quadIn } from '#engine/time/ease';
import { getTween, type Tween } from '#engine/time/Tween';
import { random2 } from '#framework/values/numbers';
import type { AttackText } from './AttackText';
import { BaseEffect } from './BaseEffect';
import type { DmgInfo } from './DmgInfo';

/** Lets the number of healed hit points float up from above the unit's head. */
export class HealEffect extends BaseEffect {
  protected override move(label: AttackText, { x, y }: DmgInfo, haste: number): Tween {
    label.x = x - label.width / 2;
    label.y = y - 150;
    // The scale is included so that a label enlarged by swell shrinks back to 1 while it rises.
    const end = {
      x: label.x + random2(-10, 40),
      y: label.y - random2(160, 210),
      scaleX: 1,
      scaleY: 1,
    };
    return this.swell(getTween(label))
      .to(end, 500 / haste, quadIn)
      .wait(500 / haste)
      .to({ alpha: 0 }, 200 / haste);
  }

  /**
   * Must return the tween, because move chains the rise onto the result.
   */
  protected swell(tween: Tween): Tween {
    return tween;
  }
}
