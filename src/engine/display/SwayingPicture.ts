import { Mesh, MeshGeometry, Texture as PixiTexture } from 'pixi.js';
import type { Rectangle } from '../geometry';
import { DisplayObject } from './DisplayObject';
import type { Texture, TextureUser } from './Texture';

/** An area of a picture that moves to and fro. The movement decreases towards its edge. */
export interface Sway {
  /** Centre of the area, in pixels of the picture, like its size below. */
  x: number;
  y: number;
  halfWidth: number;
  halfHeight: number;
  rim: number;
  /** Largest horizontal movement in pixels. `dy` is the vertical one. */
  dx: number;
  dy: number;
  /** Milliseconds for one movement to and fro. */
  period: number;
  /** Delay with which the loose end of cloth or hair follows the movement, as a share of the period. */
  lag?: number;
}

const CELL = 14;

/** Shows a part of a picture, and lets objects that are painted in it sway, such as hair and clothes. */
export class SwayingPicture extends DisplayObject implements TextureUser {
  declare readonly node: Mesh<MeshGeometry>;
  userIndex = 0;
  private readonly rest: Float32Array;
  private readonly positions: Float32Array;
  private readonly sways: readonly Pull[];

  constructor(
    private readonly texture: Texture,
    area: Readonly<Rectangle>,
    sways: readonly Sway[],
  ) {
    const columns = Math.ceil(area.width / CELL);
    const rows = Math.ceil(area.height / CELL);
    const positions = grid(area, columns, rows);
    const { width, height } = texture;
    const uvs = positions.map((value, at) => value / (at % 2 ? height : width));
    const geometry = new MeshGeometry({ positions, uvs, indices: triangles(columns, rows) });
    // Draw the mesh in one batch with other pictures. Otherwise it would need a shader of its own, which takes long to
    // compile.
    geometry.batchMode = 'batch';
    super(new Mesh({ geometry, texture: texture.pixels ?? PixiTexture.EMPTY }));
    this.positions = positions;
    this.rest = positions.slice();
    this.sways = sways.map((sway) => new Pull(sway, this.rest));
    texture.use(this);
  }

  textureChanged(): void {
    this.node.texture = this.texture.pixels ?? PixiTexture.EMPTY;
  }

  sway(now: number): void {
    const { positions } = this;
    positions.set(this.rest);
    for (let index = 0; index < this.sways.length; index++) this.sways[index]!.move(positions, now);
    this.node.geometry.getBuffer('aPosition').update();
  }

  dispose(): void {
    this.removedFromParent();
    this.texture.unuse(this);
    this.node.destroy();
  }
}

/** Moves the points of the mesh that are inside one swaying area. */
class Pull {
  private readonly points: number[] = [];
  private readonly strengths: number[] = [];
  private readonly delays: number[] = [];

  constructor(
    private readonly how: Sway,
    rest: Float32Array,
  ) {
    const { x, y, halfWidth, halfHeight, rim, lag = 0 } = how;
    for (let at = 0; at < rest.length; at += 2) {
      const across = rest[at]! - x;
      const down = rest[at + 1]! - y;
      const beside = Math.max(0, Math.abs(across) - halfWidth);
      const beyond = Math.max(0, Math.abs(down) - halfHeight);
      // Skip distant points early, because a picture has thousands of points.
      if (beside >= rim || beyond >= rim) continue;
      const outside = Math.hypot(beside, beyond) / rim;
      if (outside >= 1) continue;
      this.points.push(at);
      this.strengths.push((1 - outside * outside) ** 2);
      this.delays.push((lag * (down - across)) / (halfWidth + halfHeight));
    }
  }

  move(positions: Float32Array, now: number): void {
    const { points, strengths, delays } = this;
    const { dx, dy, period } = this.how;
    for (let index = 0; index < points.length; index++) {
      const at = points[index]!;
      const way = strengths[index]! * Math.sin(2 * Math.PI * (now / period - delays[index]!));
      positions[at] = positions[at]! + way * dx;
      positions[at + 1] = positions[at + 1]! + way * dy;
    }
  }
}

function grid({ x, y, width, height }: Rectangle, columns: number, rows: number): Float32Array {
  const points = new Float32Array(2 * (columns + 1) * (rows + 1));
  let at = 0;
  for (let row = 0; row <= rows; row++) {
    for (let column = 0; column <= columns; column++) {
      points[at++] = x + (width * column) / columns;
      points[at++] = y + (height * row) / rows;
    }
  }
  return points;
}

/** Returns the vertex indexes of two triangles for each cell of the grid. */
function triangles(columns: number, rows: number): Uint32Array {
  const corners = new Uint32Array(6 * columns * rows);
  let at = 0;
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++) {
      const corner = row * (columns + 1) + column;
      const below = corner + columns + 1;
      corners.set([corner, corner + 1, below, corner + 1, below + 1, below], at);
      at += 6;
    }
  }
  return corners;
}
