import { Rectangle as PixiRectangle, Texture as PixiTexture } from 'pixi.js';
import type { Rectangle } from '../geometry';
import { Texture, type TextureUser } from './Texture';

/**
 * A part of another texture, its source. The region can be created before the source is loaded, and remains after the
 * source is gone. It then draws nothing. Disposing the region does not affect the source.
 */
export class TextureRegion extends Texture implements TextureUser {
  userIndex = 0;
  private from: Texture | null = null;

  constructor(
    readonly area: Readonly<Rectangle>,
    source: Texture | null = null,
  ) {
    super();
    this.source = source;
  }

  get source(): Texture | null {
    return this.from;
  }
  set source(value: Texture | null) {
    if (value === this.from) return;
    this.from?.unuse(this);
    this.from = value;
    value?.use(this);
    this.textureChanged();
  }

  override get width(): number {
    return Math.max(0, this.area.width);
  }

  override get height(): number {
    return Math.max(0, this.area.height);
  }

  textureChanged(): void {
    const whole = this.from?.pixels;
    const { x, y, width, height } = this.area;
    const visible = whole && width > 0 && height > 0;
    const previous = this.picture;
    this.setPicture(
      visible
        ? new PixiTexture({
            source: whole.source,
            frame: new PixiRectangle(whole.frame.x + x, whole.frame.y + y, width, height),
          })
        : null,
    );
    previous?.destroy();
  }

  override dispose(): void {
    this.source = null;
  }
}
