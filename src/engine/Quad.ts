import { type BoundsData, Sprite } from 'pixi.js';

/**
 * A sprite that stretches its texture over a rectangle of its own coordinates. A common sprite scales itself for
 * that, which would change the coordinates of everything in it.
 */
export class Quad extends Sprite {
  private readonly corners: BoundsData = { minX: 0, minY: 0, maxX: 0, maxY: 0 };

  override get visualBounds(): BoundsData {
    return this.corners;
  }

  place(x: number, y: number, width: number, height: number): void {
    const { corners } = this;
    corners.minX = x;
    corners.minY = y;
    corners.maxX = x + width;
    corners.maxY = y + height;
    this.onViewUpdate();
  }

  protected override updateBounds(): void {
    Object.assign(this._bounds, this.corners);
  }
}
