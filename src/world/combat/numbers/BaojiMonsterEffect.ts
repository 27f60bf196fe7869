/*
 * Animates a label that pops up small at the chest, swells, slides sideways and fades out.
 */
import { quadIn } from '#engine/time/ease';
import { getTween, type Tween } from '#engine/time/Tween';
import { random2 } from '#framework/values/numbers';
import type { AttackText } from './AttackText';
import { BaseEffect } from './BaseEffect';
import type { DmgInfo } from './DmgInfo';

/** Moves the number of an enemy's critical hit from the victim's chest to the side. */
export class BaojiMonsterEffect extends BaseEffect {
  protected override move(
    label: AttackText,
    { x, y, hurtY, isSelf }: DmgInfo,
    haste: number,
  ): Tween {
    label.x = x;
    label.y = y + hurtY;
    label.scaleX = label.scaleY = 0.5;
    // The number flies left if the hero is the victim, otherwise right, with some scatter so that
    // successive numbers don't cover each other.
    const end = {
      x: x + (isSelf ? -100 : 100) + random2(-30, 30),
      y: label.y - 60 + random2(0, 50),
    };
    // Haste doesn't shorten the swelling: with a haste of 2 the whole takes 300 + 900 ms instead
    // of 300 + 1800.
    return getTween(label)
      .to({ scaleX: 1.6, scaleY: 1.6 }, 100)
      .to({ scaleX: 0.8, scaleY: 0.8 }, 200)
      .to(end, 300 / haste, quadIn)
      .wait(1000 / haste)
      .to({ alpha: 0 }, 500 / haste);
  }
}
