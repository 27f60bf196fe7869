/*
 * Importing the renderer replaces the `clear` method of PixiJS, so a batch filled by hand is
 * enough to test it without drawing.
 */
import { BatchTextureArray, TextureSource } from 'pixi.js';
import { expect, it } from 'vitest';
import './renderer';

it('drops the references to the textures of the last frame when the renderer clears its batch', () => {
  const batch = new BatchTextureArray();
  const source = new TextureSource();
  Object.assign(batch, { ids: { [source.uid]: 0 }, textures: [source], count: 1 });
  batch.clear();
  expect(batch).toEqual({ ids: {}, textures: [null], count: 0 });
});
