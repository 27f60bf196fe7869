import { faceToAngel, getMirrorFace, isMirrored } from '../../render/FaceToUtils';
import type { GUnit } from '../../units/GUnit';
import { AniController } from '../AniController';
import { OpBase } from './OpBase';

/** On the caster's body. */
const BODY = 6;

/** Plain blows. Each movement has an effect of its own, which follows the direction of the blow. */
export class Op1 extends OpBase {
  /** Effects with pictures for all directions have a plain name, others are called "x_name" and are turned. */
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
