import { faceToAngel, getMirrorFace, isMirrored } from '../../render/FaceToUtils';
import type { GUnit } from '../../units/GUnit';
import { AniController } from '../AniController';
import { OpBase } from './OpBase';

/** The value of `Place` for effects on the caster's body */
const BODY = 6;

/** Basic attacks. Each animation has an effect of its own, which points in the direction of the attack. */
export class Op1 extends OpBase {
  /**
   * Plays the effect of one attack. Effects with pictures for all directions have a plain name; others are called
   * "x_name" and are rotated.
   */
  protected override fire(caster: GUnit): void {
    const { action, params } = this.context.skillCfg;
    const [name = '', turnedName] = String(params[this.loopCount % action.length] ?? '').split('_');
    const { faceTo } = caster;
    const key = turnedName ?? `${name}_${getMirrorFace(faceTo)}`;
    const display = AniController.playAniByType(BODY, key, caster)?.display;
    if (!display) return;
    if (turnedName) display.rotation = 90 + faceToAngel(faceTo);
    else if (isMirrored(faceTo)) display.scaleX = -1;
  }
}
