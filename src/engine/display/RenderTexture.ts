import { Matrix, RenderTexture as PixiRenderTexture } from 'pixi.js';
import { drawFields, TextField } from '../text/TextField';
import type { DisplayObject } from './DisplayObject';
import { renderer } from './renderer';
import { Texture } from './Texture';

/** What the pictures show. Only the graphics card has them, and a phone in the background may take that from us. */
const contents = new Map<RenderTexture, DisplayObject>();

/** To be called when the graphics card is back. */
export function redrawRenderTextures(): void {
  for (const [texture, object] of contents) texture.draw(object);
}

/** A texture that display objects are drawn into. */
export class RenderTexture extends Texture {
  constructor(width: number, height: number, resolution = 1) {
    super(PixiRenderTexture.create({ width, height, resolution }));
  }

  /**
   * Replaces the picture by the object as it looks in its own coordinates. It need not be on the stage. Keep it as long
   * as the texture, or call `forget`.
   */
  draw(object: DisplayObject): void {
    if (!this.pixels) return;
    contents.set(this, object);
    drawFields(textsOf(object));
    renderer.render({
      container: object.node,
      target: this.pixels,
      transform: new Matrix(),
      clear: true,
    });
  }

  /** Lets go of what was drawn. If the picture is lost then, it stays lost. */
  forget(): void {
    contents.delete(this);
  }

  override dispose(): void {
    this.forget();
    super.dispose();
  }
}

function* textsOf(object: DisplayObject): Generator<TextField> {
  if (object instanceof TextField) yield object;
  for (const child of object.children) yield* textsOf(child);
}
