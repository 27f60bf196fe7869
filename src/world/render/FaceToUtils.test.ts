import { expect, it } from 'vitest';
import { faceToAngel2, getFaceTo8, getMirrorFace } from './FaceToUtils';

it.each([
  ['down', 0, 10, 0],
  ['down, a little to the left', -1, 10, 0],
  ['down to the right', 10, 3, 1],
  ['right', 10, 1, 2],
  ['up to the right', 10, -5, 3],
  ['up', 0, -10, 4],
  ['up, a little to the left', -1, -10, 4],
  ['up to the left', -10, -5, 5],
  ['left', -10, 1, 6],
  ['down to the left', -10, 5, 7],
  ['up if both points are the same', 0, 0, 4],
])('returns the number of the direction from one point to another: %s', (_, x, y, face) => {
  expect(getFaceTo8(100, 100, 100 + x, 100 + y)).toBe(face);
});

it('draws units that face left with mirrored pictures', () => {
  const faces = [0, 1, 2, 3, 4, 5, 6, 7];
  expect(faces.map(getMirrorFace)).toEqual([0, 1, 2, 3, 4, 3, 2, 1]);
  expect(faces.map(faceToAngel2)).toEqual([270, 225, 180, 135, 90, 45, 0, 315]);
});
