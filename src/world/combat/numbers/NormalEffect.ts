import { getTween, type Tween } from '#engine/time/Tween';
import { random2 } from '#framework/values/numbers';
import { Bezier } from '../../units/actions/Bezier';
import type { AttackText } from './AttackText';
import { BaseEffect } from './BaseEffect';
import type { DmgInfo } from './DmgInfo';

const FLIGHT_MS = 700;
const FADE_MS = 100;

/** Lets the damage number leap up from the victim, and fall to the side to which the attacker looks. */
export class NormalEffect extends BaseEffect {
  protected override move(label: AttackText, { x, y, side }: DmgInfo): Tween {
    const top = y - 64;
    const bend = x + side * random2(40, 60);
    const path = [
      { x, y: top },
      { x: bend, y: top - random2(260, 300) },
      { x: bend + side * random2(40, 60), y: top - 100 },
    ];
    new Bezier(label, path, FLIGHT_MS);
    label.scaleX = label.scaleY = 1.5;
    return getTween(label).to({ scaleX: 0.8, scaleY: 0.8 }, FLIGHT_MS).to({ alpha: 0 }, FADE_MS);
  }
}
