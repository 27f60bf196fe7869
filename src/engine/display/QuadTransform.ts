import { Mesh, MeshGeometry } from 'pixi.js';
import type { Point } from '../geometry';
import { Bitmap } from './Bitmap';
import { DisplayObject } from './DisplayObject';
import { RenderTexture } from './RenderTexture';

/**
 * Point to which one corner of a picture moves. `Rx` and `Ry` select another point of the picture that moves there
 * instead of the corner.
 */
export interface QuadCorner extends Point {
  Rx?: number;
  Ry?: number;
}

/** Number of cells into which the picture is divided along each side. With fewer, straight lines would look bent. */
const CELLS = 16;

/** Draws an object into a texture, with its corners moved to other points. */
export function drawDisplay(
  display: DisplayObject,
  tl?: QuadCorner,
  tr?: QuadCorner,
  bl?: QuadCorner,
  br?: QuadCorner,
): Bitmap {
  const { width, height } = display.getBounds();
  const own = [
    { x: 0, y: 0 },
    { x: width, y: 0 },
    { x: 0, y: height },
    { x: width, y: height },
  ];
  const corners: QuadCorner[] = [tl, tr, bl, br].map((corner, at) => corner ?? own[at]!);
  const sources = corners.map(({ Rx, Ry }, at) => ({
    x: (Rx ?? own[at]!.x) / width,
    y: (Ry ?? own[at]!.y) / height,
  }));
  const source = new RenderTexture(width, height);
  source.draw(display);

  const [left, right] = extent(corners.map(({ x }) => x));
  const [top, bottom] = extent(corners.map(({ y }) => y));
  const mesh = new Mesh({
    geometry: new MeshGeometry({
      positions: grid(corners.map(({ x, y }) => ({ x: x - left, y: y - top }))),
      uvs: grid(sources),
      indices: triangles(),
    }),
    texture: source.pixels!,
  });
  const picture = new RenderTexture(right - left, bottom - top);
  picture.draw(new DisplayObject(mesh));
  picture.forget();
  mesh.destroy();
  source.dispose();
  return Object.assign(new Bitmap(picture), { x: left, y: top });
}

const extent = (values: number[]) => [Math.min(...values), Math.max(...values)] as const;

/** Returns points that are evenly spaced between four corners, row by row. */
function grid([tl, tr, bl, br]: Point[]): Float32Array {
  const points: number[] = [];
  for (let row = 0; row <= CELLS; row++) {
    for (let column = 0; column <= CELLS; column++) {
      const across = column / CELLS;
      const down = row / CELLS;
      for (const axis of ['x', 'y'] as const) {
        const upper = tl![axis] + (tr![axis] - tl![axis]) * across;
        const lower = bl![axis] + (br![axis] - bl![axis]) * across;
        points.push(upper + (lower - upper) * down);
      }
    }
  }
  return new Float32Array(points);
}

/** Returns the vertex indexes of two triangles for each cell of the grid. */
function triangles(): Uint32Array {
  const corners: number[] = [];
  for (let row = 0; row < CELLS; row++) {
    for (let column = 0; column < CELLS; column++) {
      const at = row * (CELLS + 1) + column;
      const below = at + CELLS + 1;
      corners.push(at, at + 1, below, at + 1, below + 1, below);
    }
  }
  return new Uint32Array(corners);
}
