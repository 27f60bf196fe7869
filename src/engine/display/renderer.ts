import 'pixi.js/filters';
import { BatchTextureArray, ExtensionType, extensions, WebGLRenderer } from 'pixi.js';
import { stripUploader } from './stripUploader';

extensions.add({
  type: ExtensionType.TextureUploaderWebGL,
  name: stripUploader.id,
  ref: stripUploader,
});

/** Draws the stage and render textures. It has a canvas after the engine has started. */
export const renderer = new WebGLRenderer<HTMLCanvasElement>();

/**
 * When PixiJS clears a batch, also drops its references to textures. Otherwise it would keep every texture that a batch
 * has ever contained, and texts create new ones all the time.
 */
BatchTextureArray.prototype.clear = function () {
  for (let index = 0; index < this.count; index++) delete this.ids[this.textures[index]!.uid];
  this.textures.fill(null as never, 0, this.count);
  this.count = 0;
};
