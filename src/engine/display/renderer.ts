import 'pixi.js/filters';
import { BatchTextureArray, ExtensionType, extensions, WebGLRenderer } from 'pixi.js';
import { stripUploader } from './stripUploader';

extensions.add({
  type: ExtensionType.TextureUploaderWebGL,
  name: stripUploader.id,
  ref: stripUploader,
});

/** Draws the stage and render textures. It has its canvas once the engine has started. */
export const renderer = new WebGLRenderer<HTMLCanvasElement>();

/**
 * The library only empties the places, and so remembers each texture that a batch has ever held. Changing texts make
 * new ones all day long.
 */
BatchTextureArray.prototype.clear = function () {
  for (let index = 0; index < this.count; index++) delete this.ids[this.textures[index]!.uid];
  this.textures.fill(null as never, 0, this.count);
  this.count = 0;
};
