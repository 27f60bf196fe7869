import type { Point } from '#engine/geometry';
import { DEG_TO_RAD } from '#framework/values/numbers';

/**
 * A face is the direction in which a unit looks: 0 is down, and the others follow anticlockwise. Faces 5 to 7 look to
 * the left. Their pictures are those of 3 to 1, mirrored.
 */

/** Direction of each face as a step to the next cell */
export const FACE_POS: readonly Readonly<Point>[] = [
  { x: 0, y: 1 },
  { x: 1, y: 1 },
  { x: 1, y: 0 },
  { x: 1, y: -1 },
  { x: 0, y: -1 },
  { x: -1, y: -1 },
  { x: -1, y: 0 },
  { x: -1, y: 1 },
];

const ANGLES = [90, 45, 0, 315, 270, 225, 180, 135];

/**
 * Slopes at which the face changes. They are halved because the ground is seen from the side, which halves vertical
 * distances.
 */
const STEEP = Math.tan(67.5 * DEG_TO_RAD) / 2;
const FLAT = Math.tan(22.5 * DEG_TO_RAD) / 2;

/** Returns the face of a unit that looks from one point of the map to another. */
export function getFaceTo8(x1: number, y1: number, x2: number, y2: number): number {
  const slope = (y2 - y1) / (x2 - x1);
  if (x2 >= x1) {
    if (slope > STEEP) return 0;
    if (slope > FLAT) return 1;
    if (slope > -FLAT) return 2;
    return slope > -STEEP ? 3 : 4;
  }
  if (slope <= -STEEP) return 0;
  if (slope <= -FLAT) return 7;
  if (slope <= FLAT) return 6;
  return slope <= STEEP ? 5 : 4;
}

export const getFaceTo8$ = (from: Readonly<Point>, to: Readonly<Point>): number =>
  getFaceTo8(from.x, from.y, to.x, to.y);

/** Returns the angle of a face in degrees: 0 points to the right, 90 down. */
export const faceToAngel = (face: number): number => ANGLES[face]!;
/** Returns the angle opposite to a face, in degrees. */
export const faceToAngel2 = (face: number): number => (faceToAngel(face) + 180) % 360;
export const faceToRadius = (face: number): number => faceToAngel(face) * DEG_TO_RAD;

export const isMirrored = (face: number): boolean => face > 4;
/** Returns the face whose pictures are used for the given one: for faces to the left, the mirrored one to the right. */
export const getMirrorFace = (face: number): number => (isMirrored(face) ? 8 - face : face);
