import { Texture as PixiTexture, TextureSource } from 'pixi.js';
import { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';

const SIDE = 120;

/** Replaces all pictures by blank ones of the same size. Tests need them, because they receive taps. */
export function useBlankPictures(): void {
  const load = async () => {
    const source = new TextureSource({ width: SIDE, height: SIDE });
    return new Texture(new PixiTexture({ source }));
  };
  resources.setProcessor('image', { load, remove() {} });
}
