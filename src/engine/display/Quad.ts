import { type BoundsData, Sprite, Texture } from 'pixi.js';

/**
 * A sprite that stretches its texture over a rectangle in its own coordinates. A usual sprite would scale itself, and
 * with it the coordinates of its children.
 */
export class Quad extends Sprite {
  private readonly corners: BoundsData = { minX: 0, minY: 0, maxX: 0, maxY: 0 };

  override get texture(): Texture {
    return super.texture;
  }
  override set texture(value: Texture) {
    super.texture = value;
    if (value !== Texture.EMPTY) return;
    // Drop the references to the last texture now. PixiJS would only do so when it draws the node again, and would keep
    // the last texture of every closed screen in memory.
    for (const drawn of Object.values(this._gpuData)) Object.assign(drawn, { texture: value });
  }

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
