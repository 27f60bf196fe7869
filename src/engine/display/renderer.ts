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
 * Clears the references to textures, too. The library only resets their number, and would keep every texture that a
 * batch has ever contained. Texts create new ones all the time.
 */
BatchTextureArray.prototype.clear = function () {
  for (let index = 0; index < this.count; index++) delete this.ids[this.textures[index]!.uid];
  this.textures.fill(null as never, 0, this.count);
  this.count = 0;
};
