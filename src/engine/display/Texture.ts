import { ImageSource, Texture as PixiTexture, TextureStyle } from 'pixi.js';
import type { Rectangle } from '../geometry';

/** Whoever shows a texture hears when it has got, changed or lost its pixels. */
export interface TextureUser {
  /** Its place among the texture's users. */
  seat: number;
  textureChanged(): void;
}

/**
 * A picture that bitmaps show. PixiJS fails when it draws a destroyed texture, so `dispose` first empties everything that
 * still shows this one.
 */
export class Texture {
  // How to show the picture. Bitmaps read this when they get the texture.

  /** The part that stretches, the other eight keep their size: a frame of any size from one small picture. */
  scale9Grid: Readonly<Rectangle> | null = null;
  /** The point of the picture that is placed at a bitmap's x and y. */
  anchorX = 0;
  anchorY = 0;
  /** How far the picture reaches beyond its size on every side: a shadow, an edge. */
  margin = 0;

  /** No set: frames come and go all the time, and a set that is emptied makes itself anew. */
  private readonly users: TextureUser[] = [];

  /** Without a picture it draws nothing. */
  constructor(protected picture: PixiTexture | null = null) {}

  static from(image: ImageBitmap | HTMLImageElement | HTMLCanvasElement): Texture {
    return new Texture(new PixiTexture({ source: new ImageSource({ resource: image }) }));
  }

  /** The picture's own pixels to one of the stage. */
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

  /** What PixiJS draws, for the classes of the engine. */
  get pixels(): PixiTexture | null {
    return this.picture;
  }

  /** Whether anything shows the texture. */
  get isUsed(): boolean {
    return this.users.length > 0;
  }

  use(user: TextureUser): void {
    user.seat = this.users.push(user) - 1;
  }

  unuse(user: TextureUser): void {
    const last = this.users.pop()!;
    if (last === user) return;
    this.users[user.seat] = last;
    last.seat = user.seat;
  }

  dispose(): void {
    const { picture } = this;
    if (!picture) return;
    this.setPicture(null);
    const { source } = picture;
    const image = source.resource as Partial<ImageBitmap> | undefined;
    picture.destroy(true);
    // A decoded image is large; waiting for the garbage collector costs a phone its memory.
    image?.close?.();
    // What was drawn together with this picture still names it in the next frame. Then it is one empty pixel.
    source.style = new TextureStyle();
    source.pixelWidth = source.pixelHeight = 1;
  }

  protected setPicture(picture: PixiTexture | null): void {
    if (picture === this.picture) return;
    this.picture = picture;
    for (const user of this.users) user.textureChanged();
  }
}
