/*
 * Follows one column of mesh points through a sway, then checks that disposing the texture leaves
 * the picture with an empty one.
 */
import { Texture as PixiTexture } from 'pixi.js';
import { expect, it } from 'vitest';
import { SwayingPicture } from './SwayingPicture';
import { Texture } from './Texture';

it('sways marked areas of a picture and, more weakly, their surroundings; the edges of the picture stay still', () => {
  const texture = new Texture(new PixiTexture({ source: PixiTexture.WHITE.source }));
  const area = { x: 100, y: 0, width: 140, height: 140 };
  const sway = { x: 170, y: 70, halfWidth: 10, halfHeight: 10, rim: 40, dx: 0, dy: 8, period: 400 };
  const picture = new SwayingPicture(texture, area, [sway]);
  const heights = () => {
    const { positions } = picture.node.geometry;
    // Even indexes hold x. The area is split into 10 columns of 14 pixels, so column 5 lies at
    // 170, the centre of the sway.
    const column = [...positions.keys()].filter((at) => at % 2 === 0 && positions[at] === 170);
    return column.map((at) => positions[at + 1]!);
  };
  const rest = heights();
  picture.sway(100);
  const moved = heights().map((y, row) => y - rest[row]!);
  expect([moved[0], moved[5], moved.at(-1)]).toEqual([0, 8, 0]);
  // Row 3 is at y 42, 18 pixels outside the inner half height. Its strength is (1 - 0.45²)² ≈
  // 0.64, about 5 of the 8 pixels.
  expect(moved[3]).toBeGreaterThan(0);
  expect(moved[3]).toBeLessThan(8);
  picture.sway(200);
  expect(heights().map(Math.round)).toEqual(rest);
  texture.dispose();
  expect(picture.node.texture).toBe(PixiTexture.EMPTY);
  picture.dispose();
});
