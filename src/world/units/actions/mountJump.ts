import { pointPolar } from '#framework/util/geometry';
import { faceToAngel, faceToAngel2, getMirrorFace } from '../../render/FaceToUtils';
import { gameEngine } from '../../render/view/GameEngine';
import type { GUnit } from '../GUnit';
import { mountParts } from '../Unit';
import { Bezier } from './Bezier';

/** Height of the curve's middle point, as negative pixels. The unit jumps half as high. */
const BEND = -256;
/** Added to the depth of a jumping unit, to bring it in front of all others nearby */
const JUMP_DEPTH = 256;
const FEET = { x: 0, y: 0 };

/**
 * Lets a unit jump onto its mount, which comes from outside the screen, or off the mount, which leaves. Call
 * `restorePosition` afterwards.
 */
export function mountJump(unit: GUnit, duration: number, up: boolean): Bezier[] {
  const face = getMirrorFace(unit.faceTo);
  const distance = (gameEngine.stage!.height + 128) >> 1;
  const far = pointPolar(distance, distance, up ? faceToAngel2(face) : faceToAngel(face));
  unit.adjustDepth = JUMP_DEPTH;
  const hop = [FEET, { x: 0, y: BEND }, FEET];
  const jumps = [...unit.resDict].map(([kind, part]) => {
    if (!mountParts.includes(kind)) return new Bezier(part, hop, duration);
    return new Bezier(part, up ? [far, FEET] : [FEET, far], duration);
  });
  return [...jumps, new Bezier(unit.ui.lift, hop, duration)];
}
