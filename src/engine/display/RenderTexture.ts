import { Matrix, RenderTexture as PixiRenderTexture } from 'pixi.js';
import { drawFields, TextField } from '../text/TextField';
import type { DisplayObject } from './DisplayObject';
import { renderer } from './renderer';
import { Texture } from './Texture';

/**
 * Objects drawn into the textures. They are drawn again if a phone discards the graphics memory of a page in the
 * background.
 */
const contents = new Map<RenderTexture, DisplayObject>();

/** Draws all textures again. To be called when the graphics context is restored. */
export function redrawRenderTextures(): void {
  for (const [texture, object] of contents) texture.draw(object);
}

/** A texture into which display objects are drawn. */
export class RenderTexture extends Texture {
  constructor(width: number, height: number, resolution = 1) {
    super(PixiRenderTexture.create({ width, height, resolution }));
  }

  /**
   * Draws an object into the texture, in place of the earlier picture. The object need not be on the stage. It must
   * exist as long as the texture, unless `forget` is called.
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

  /**
   * Drops the reference to the drawn object. Afterwards, the picture can't be restored if the graphics memory is lost.
   */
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
