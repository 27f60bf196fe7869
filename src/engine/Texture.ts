import { ImageSource, Texture as PixiTexture, type TextureSource } from 'pixi.js';
import type { Rectangle } from './geometry';

/** Whoever shows a texture hears when it has got, changed or lost its pixels. */
export interface TextureUser {
  textureChanged(): void;
}

/**
 * A picture that bitmaps show. PixiJS fails when it draws a destroyed texture, so `dispose` first empties
 * everything that still shows this one.
 */
export class Texture {
  /** The part that stretches, the other eight keep their size: a frame of any size from one small picture. */
  scale9Grid: Readonly<Rectangle> | null = null;
  /** The point of the picture that is placed at a bitmap's x and y. */
  anchorX = 0;
  anchorY = 0;
  /** How far the picture reaches beyond its size on every side: a shadow, an edge. */
  margin = 0;

  private readonly users = new Set<TextureUser>();

  /** Without a picture it draws nothing. */
  constructor(protected picture: PixiTexture | null = null) {}

  /** A texture from a loaded image or a canvas; `resolution` is the number of its pixels to one of the stage. */
  static from(image: ImageBitmap | HTMLImageElement | HTMLCanvasElement, resolution = 1): Texture {
    const source = new ImageSource({ resource: image, resolution });
    return new Texture(new PixiTexture({ source: source as TextureSource }));
  }

  get width(): number {
    return this.picture ? this.picture.width - 2 * this.margin : 0;
  }

  get height(): number {
    return this.picture ? this.picture.height - 2 * this.margin : 0;
  }

  /** What PixiJS draws, for the classes of the engine. */
  get pixels(): PixiTexture | null {
    return this.picture;
  }

  use(user: TextureUser): void {
    this.users.add(user);
  }

  unuse(user: TextureUser): void {
    this.users.delete(user);
  }

  dispose(): void {
    const { picture } = this;
    this.setPicture(null);
    picture?.destroy(true);
  }

  protected setPicture(picture: PixiTexture | null): void {
    if (picture === this.picture) return;
    this.picture = picture;
    for (const user of this.users) user.textureChanged();
  }
}
