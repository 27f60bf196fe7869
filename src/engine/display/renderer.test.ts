import { BatchTextureArray, TextureSource } from 'pixi.js';
import { expect, it } from 'vitest';
import './renderer';

it("releases the textures of the last frame from the renderer's batch", () => {
  const batch = new BatchTextureArray();
  const source = new TextureSource();
  Object.assign(batch, { ids: { [source.uid]: 0 }, textures: [source], count: 1 });
  batch.clear();
  expect(batch).toEqual({ ids: {}, textures: [null], count: 0 });
});
