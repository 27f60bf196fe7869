import { quadIn } from '#engine/time/ease';
import { getTween, type Tween } from '#engine/time/Tween';
import { random2 } from '#framework/values/numbers';
import type { AttackText } from './AttackText';
import { BaseEffect } from './BaseEffect';
import type { DmgInfo } from './DmgInfo';

/** Shows the word for a missed or dodged hit instead of a number, and moves it to the side. */
export class MissEffect extends BaseEffect {
  protected override textOf(): string {
    return this.prefix;
  }

  protected override move(label: AttackText, { x, y, isSelf }: DmgInfo, haste: number): Tween {
    const side = isSelf ? -1 : 1;
    label.x = x + side * 50 - (isSelf ? label.width : 0);
    label.y = y - 150;
    const end = { x: label.x + side * random2(120, 180), y: label.y + random2(-10, 10) };
    return getTween(label)
      .to(end, 300 / haste, quadIn)
      .wait(500 / haste)
      .to({ alpha: 0 }, 200 / haste);
  }
}
