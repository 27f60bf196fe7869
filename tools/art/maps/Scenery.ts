import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas, silhouette } from '../common/canvas';
import { between, pick, type Random } from '../random';
import { CELL_HEIGHT, CELL_WIDTH, type Cell } from './places';
import { FOOT } from './props/prop';
import { glow, line } from './shapes';

interface Piece {
  picture: Canvas;
  x: number;
  y: number;
  size: number;
  mirrored: boolean;
  /** Width of the object's shadow, relative to its picture. 0 for objects without one, such as those on pillars. */
  shadow: number;
}

/** All objects on a map. Heroes are drawn above them, so they must not walk there. */
export class Scenery {
  private readonly pieces: Piece[] = [];

  constructor(
    private readonly random: Random,
    private readonly grass: readonly string[] = ['#3f8a4a', '#8fcf62', '#c9e87c'],
  ) {}

  add(picture: Canvas, x: number, y: number, options: Partial<Piece> = {}): void {
    this.pieces.push({ size: 1, mirrored: false, shadow: 0.42, ...options, picture, x, y });
  }

  isNear(x: number, y: number, distance: number): boolean {
    return this.pieces.some((piece) => Math.hypot(piece.x - x, (piece.y - y) * 1.8) < distance);
  }

  /** Paints the objects from the farthest to the nearest. Objects in a meadow have grass in front of them. */
  paint(context: Context, isMeadow: (x: number, y: number) => boolean): void {
    for (const piece of this.pieces.sort((one, other) => one.y - other.y)) {
      if (piece.shadow > 0) paintShadow(context, piece);
      draw(context, piece);
      if (isMeadow(piece.x, piece.y + 8)) this.paintGrass(context, piece);
    }
  }

  /** Paints the long shadows of a low sun, to the right of all objects. */
  paintLongShadows(context: Context, colour: string): void {
    const shadows = paintCanvas(context.canvas.width, context.canvas.height, (surface) => {
      for (const { picture, x, y, size, mirrored } of this.pieces) {
        const shape = silhouette(picture, colour);
        surface.save();
        surface.transform(mirrored ? -size : size, 0, -0.95 * size, 0.42 * size, x, y - 4);
        surface.drawImage(shape, -picture.width / 2, FOOT - picture.height);
        surface.restore();
      }
    });
    context.save();
    context.globalAlpha = 0.26;
    context.drawImage(shadows, 0, 0);
    context.restore();
  }

  /**
   * Returns a function that checks whether objects cover a cell of the map. They do if they cover at least half of the
   * cell, or the point where a hero would stand.
   */
  cover({ columns, rows }: { columns: number; rows: number }): (cell: Cell) => boolean {
    const mask = paintCanvas(columns * 8, rows * 4, (context) => {
      context.scale(8 / CELL_WIDTH, 4 / CELL_HEIGHT);
      for (const piece of this.pieces) draw(context, piece);
    });
    const { data } = mask.getContext('2d').getImageData(0, 0, mask.width, mask.height);
    const countPainted = (left: number, top: number, width: number, height: number) => {
      let count = 0;
      for (let y = top; y < top + height; y++) {
        for (let x = left; x < left + width; x++) {
          if (data[(y * mask.width + x) * 4 + 3]! > 110) count++;
        }
      }
      return count;
    };
    return ([column, row]) => {
      const [left, top] = [column * 8, row * 4];
      return countPainted(left, top, 8, 4) >= 16 || countPainted(left + 3, top + 1, 2, 2) > 0;
    };
  }

  private paintGrass(context: Context, { x, y }: Piece): void {
    context.lineWidth = 2;
    for (let blade = 0; blade < 7; blade++) {
      const [left, foot] = [x + between(this.random, -20, 20), y + between(this.random, 4, 10)];
      context.strokeStyle = pick(this.random, this.grass);
      line(context, [left, foot], [left + between(this.random, -3, 3), foot - 9]);
    }
  }
}

function paintShadow(context: Context, { picture, x, y, size, shadow }: Piece): void {
  const width = picture.width * size;
  const stops = [
    [0.2, 'rgba(16,40,50,.5)'],
    [1, 'rgba(16,40,50,0)'],
  ] as const;
  context.save();
  // Paint only on solid ground, because no shadow falls on the air beside an island.
  context.globalCompositeOperation = 'source-atop';
  glow(context, [x + width * 0.06, y + 1], width * shadow, stops, 0.34);
  context.restore();
}

function draw(context: Context, { picture, x, y, size, mirrored }: Piece): void {
  context.save();
  context.translate(x, y);
  context.scale(mirrored ? -size : size, size);
  context.drawImage(picture, -picture.width / 2, FOOT - picture.height);
  context.restore();
}
