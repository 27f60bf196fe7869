import { ImageSource, Texture as PixiTexture, TextureStyle } from 'pixi.js';
import type { Rectangle } from '../geometry';

/** An object that shows a texture and is told when its pixels are loaded, replaced or removed. */
export interface TextureUser {
  /** Index in the texture's list of users. */
  userIndex: number;
  textureChanged(): void;
}

/**
 * A picture that bitmaps show. PixiJS throws when it draws a destroyed texture, so `dispose` first empties all objects
 * that still show this one.
 */
export class Texture {
  // Properties for drawing, which bitmaps read when they receive the texture.

  /**
   * Middle part that is stretched; the eight parts around it keep their size. This makes frames of any size from one
   * small picture.
   */
  scale9Grid: Readonly<Rectangle> | null = null;
  /** Point of the picture that is placed at a bitmap's x and y. */
  anchorX = 0;
  anchorY = 0;
  /** Distance by which the picture extends beyond its size on every side, for shadows and outlines. */
  margin = 0;

  /**
   * Objects that show the texture. An array, because emptying and refilling a set all the time would create garbage.
   */
  private readonly users: TextureUser[] = [];

  /** Without a `picture`, the texture draws nothing. */
  constructor(protected picture: PixiTexture | null = null) {}

  static from(image: ImageBitmap | HTMLImageElement | HTMLCanvasElement): Texture {
    return new Texture(new PixiTexture({ source: new ImageSource({ resource: image }) }));
  }

  /** Number of the picture's own pixels for one pixel of the stage. */
  get resolution(): number {
    return this.picture?.source.resolution ?? 1;
  }
  set resolution(value: number) {
    if (!this.picture) return;
    this.picture.source.resolution = value;
    this.picture.update();
  }

  get width(): number {
    return this.picture ? this.picture.width - 2 * this.margin : 0;
  }

  get height(): number {
    return this.picture ? this.picture.height - 2 * this.margin : 0;
  }

  /** The PixiJS texture. Only for classes of the engine. */
  get pixels(): PixiTexture | null {
    return this.picture;
  }

  /** Whether anything shows the texture. */
  get isUsed(): boolean {
    return this.users.length > 0;
  }

  use(user: TextureUser): void {
    user.userIndex = this.users.push(user) - 1;
  }

  unuse(user: TextureUser): void {
    const last = this.users.pop()!;
    if (last === user) return;
    this.users[user.userIndex] = last;
    last.userIndex = user.userIndex;
  }

  dispose(): void {
    const { picture } = this;
    if (!picture) return;
    this.setPicture(null);
    const { source } = picture;
    const image = source.resource as Partial<ImageBitmap> | undefined;
    picture.destroy(true);
    // Free the decoded image now. It is large, and the garbage collector may do so much too late for a phone.
    image?.close?.();
    // Keep a source with a single empty pixel, because PixiJS still refers to it in the next frame if the picture was
    // drawn in one batch with others.
    source.style = new TextureStyle();
    source.pixelWidth = source.pixelHeight = 1;
  }

  protected setPicture(picture: PixiTexture | null): void {
    if (picture === this.picture) return;
    this.picture = picture;
    for (const user of this.users) user.textureChanged();
  }
}
