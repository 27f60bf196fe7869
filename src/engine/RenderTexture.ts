import { Matrix, RenderTexture as PixiRenderTexture } from 'pixi.js';
import type { DisplayObject } from './DisplayObject';
import { renderer } from './renderer';
import { TextField } from './TextField';
import { Texture } from './Texture';

/** A texture that display objects are drawn into. */
export class RenderTexture extends Texture {
  constructor(width: number, height: number, resolution = 1) {
    super(PixiRenderTexture.create({ width, height, resolution }));
  }

  /** Replaces the picture by the object as it looks in its own coordinates. It need not be on the stage. */
  draw(object: DisplayObject): void {
    if (!this.pixels) return;
    drawTexts(object);
    renderer.render({
      container: object.node,
      target: this.pixels,
      transform: new Matrix(),
      clear: true,
    });
  }
}

function drawTexts(object: DisplayObject): void {
  if (object instanceof TextField) object.draw();
  for (const child of object.children) drawTexts(child);
}
