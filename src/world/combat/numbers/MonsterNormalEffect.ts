import { quadIn } from '#engine/time/ease';
import { getTween, type Tween } from '#engine/time/Tween';
import { random2 } from '#framework/values/numbers';
import type { AttackText } from './AttackText';
import { BaseEffect } from './BaseEffect';
import type { DmgInfo } from './DmgInfo';

/** Lets the damage number of an enemy's normal hit rise from the victim's head. */
export class MonsterNormalEffect extends BaseEffect {
  protected override move(label: AttackText, { x, y, headY }: DmgInfo, haste: number): Tween {
    label.x = x + 32;
    label.y = y + headY;
    return getTween(label)
      .to({ y: label.y - random2(150, 200) }, 300 / haste, quadIn)
      .wait(1000 / haste)
      .to({ alpha: 0 }, 300 / haste);
  }
}
