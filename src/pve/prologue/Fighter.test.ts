import { expect, it } from 'vitest';
import { Bitmap } from '#engine/display/Bitmap';
import { Texture } from '#engine/display/Texture';
import { type Beat, Fighter, Pose } from './Fighter';

const beats: readonly Beat[] = [
  [0, 100, 0, 0, Pose.READY],
  [400, 100, 0, 0, Pose.READY],
  [500, 300, 40, 8, Pose.STRIKE],
  [900, 100, 0, 0, Pose.READY],
];

it('a fighter leaves fading copies behind during a dash, and returns to the starting point', () => {
  const fighter = new Fighter(beats, 900, false);
  fighter.pictures = new Texture();
  const [near, far, body] = fighter.children.filter((each) => each instanceof Bitmap);
  const seen = () => [near, far].map((ghost) => ghost!.alpha > 0);
  fighter.moveTo(200);
  expect([body!.x, body!.y, ...seen()]).toEqual([100, 900, false, false]);
  const ready = body!.texture;
  fighter.moveTo(460);
  expect(body!.texture).not.toBe(ready);
  expect(body!.x).toBeGreaterThan(near!.x);
  expect(near!.x).toBeGreaterThanOrEqual(far!.x);
  expect(seen()).toEqual([true, true]);
  fighter.moveTo(900);
  expect([body!.x, body!.y, body!.rotation]).toEqual([100, 900, 0]);
});
