import { Graphics, type GraphicsContext } from 'pixi.js';
import { type Point, RADIANS, type Rectangle } from '../geometry';
import { DisplayObject } from './DisplayObject';

/** An object that draws coloured areas, such as rectangles. `graphics` has further drawing methods. */
export class Shape extends DisplayObject {
  declare readonly node: Graphics;

  /** Several shapes may be created with the same `drawing`, which then exists only once in memory. */
  constructor(drawing?: GraphicsContext) {
    super(new Graphics(drawing));
  }

  get graphics(): Graphics {
    return this.node;
  }

  clear(): this {
    this.node.clear();
    return this;
  }

  fillRectangle(
    x: number,
    y: number,
    width: number,
    height: number,
    color: number,
    alpha = 1,
  ): this {
    this.node.rect(x, y, width, height).fill({ color, alpha });
    return this;
  }

  fillPolygon(corners: readonly Readonly<Point>[], color: number, alpha = 1): this {
    this.node.poly(corners as Point[]).fill({ color, alpha });
    return this;
  }

  /** Draws a sector of a circle between two angles in degrees, clockwise; 0 is to the right. */
  fillSector(
    x: number,
    y: number,
    radius: number,
    startAngle: number,
    endAngle: number,
    color: number,
    alpha = 1,
  ): this {
    this.node
      .moveTo(x, y)
      .arc(x, y, radius, startAngle * RADIANS, endAngle * RADIANS)
      .closePath()
      .fill({ color, alpha });
    return this;
  }

  protected override ownArea(): Readonly<Rectangle> | null {
    const { bounds } = this.node;
    return bounds.isValid ? bounds.rectangle : null;
  }

  protected override covers(x: number, y: number): boolean {
    return this.hitArea ? super.covers(x, y) : this.node.containsPoint({ x, y });
  }
}
