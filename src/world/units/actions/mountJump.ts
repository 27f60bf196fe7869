import { pointPolar } from '#framework/util/geometry';
import { faceToAngel, faceToAngel2, getMirrorFace } from '../../render/FaceToUtils';
import { gameEngine } from '../../render/view/GameEngine';
import type { GUnit } from '../GUnit';
import { mountParts } from '../Unit';
import { Bezier } from './Bezier';

/** Vertical offset of the curve's middle point. The unit jumps half as high. */
const BEND = -256;
/** Brings the jumping unit in front of all others nearby */
const JUMP_DEPTH = 256;
const FEET = { x: 0, y: 0 };

/**
 * Lets a unit jump onto its mount, which comes from outside the screen, or off it. `restorePosition` resets the parts.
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
