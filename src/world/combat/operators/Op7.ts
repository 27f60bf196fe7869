/*
 * Launches batches of projectiles that fan out to both sides of the unit's facing. The origin and
 * the facing are read once, so later batches keep them even if the unit turns. Looping animations
 * would never end by themselves, so the tween of each projectile calls `arrived` at its
 * destination, which lets the cast finish.
 */
import { getTween } from '#engine/time/Tween';
import { pointAdd, pointPolarAdd } from '#framework/util/geometry';
import type { EffectEntry } from '#tables/skill/effectEntry';
import { Animation } from '../../render/Animation';
import { faceToAngel } from '../../render/FaceToUtils';
import type { GUnit } from '../../units/GUnit';
import { EffectOperator } from './EffectOperator';

const OUTWARDS = 0;

/** Lets a fan of projectiles fly from the caster's hand, or back to it. */
export class Op7 extends EffectOperator {
  protected override show(unit: GUnit, first: EffectEntry): void {
    // Falls back to the hand of the standing pose; if that has no cast point either, nothing is
    // shown.
    const hand = unit.getCastPoint() ?? unit.getCastPoint(Animation.STAND);
    if (!hand) return;
    const origin = pointAdd(unit.seenAt, hand);
    const facing = faceToAngel(unit.faceTo);
    const batches = this.int(3, 3) || 1;
    for (let batch = 0; batch < batches; batch++) {
      this.callLater(batch * this.int(2, 400), () => {
        for (let i = 0; i < first.count; i++) {
          const side = i % 2 === 0 ? -1 : 1;
          // With a spread of 10, projectiles 0 to 4 are turned by 0, 10, -10, 20 and -20 degrees.
          this.shoot(first, origin, facing + side * this.int(4, 10) * Math.ceil(i / 2));
        }
      });
    }
  }

  private shoot(effect: EffectEntry, origin: { x: number; y: number }, angle: number): void {
    const distance = this.int(0, 128);
    // The halved vertical radius flattens the fan into an ellipse.
    const far = pointPolarAdd(origin, distance, distance / 2, angle);
    const isOut = this.int(5) === OUTWARDS;
    const [start, end] = isOut ? [origin, far] : [far, origin];
    const ani = this.play(effect, start, { loop: 0 });
    if (!ani) return;
    // Projectiles that return start at the far end, so they are turned round to point at the hand.
    ani.display.rotation = isOut ? angle : angle + 180;
    getTween(ani.display)
      .to({ x: end.x, y: end.y }, this.int(1, 1000))
      .call(this.arrived, this, [ani]);
  }
}
