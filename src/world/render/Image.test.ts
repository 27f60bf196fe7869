import { beforeEach, expect, it, vi } from 'vitest';
import { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';
import { Image } from './Image';

const loaded = () => new Promise(setImmediate);

resources.setProcessor('image', {
  async load(_, { url }) {
    await loaded();
    if (url.includes('missing')) throw new Error('404');
    return Texture.from({ width: url.length, height: 10 } as ImageBitmap);
  },
  remove: (texture: Texture) => texture.dispose(),
});
resources.addConfig(
  { resources: [{ name: 'seal', type: 'image', url: 'o/seal.png' }], groups: {} },
  '',
);

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});

it('shows a picture by address or by name, and calls back once', async () => {
  const done = vi.fn();
  for (const source of ['a/b.png', 'seal']) {
    const image = Image.get();
    image.load(source, done);
    await loaded();
    await loaded();
    expect(image.width).toBe(source === 'seal' ? 10 : 7);
    image.recycle();
  }
  expect(done).toHaveBeenCalledTimes(2);
});

it('shows only the picture that was requested last', async () => {
  const image = Image.get();
  const [first, second] = [vi.fn(), vi.fn()];
  image.load('a/first.png', first);
  image.recycle();
  expect(Image.get()).toBe(image);
  image.load('a/2.png', second);
  await loaded();
  await loaded();
  expect([first, second].map((callback) => callback.mock.calls.length)).toEqual([0, 1]);
  expect(image.width).toBe(7);
  image.recycle();
});

it.each([
  ['without a source', '', 'needs a source'],
  ['that is missing', 'a/missing.png', '"a/missing.png"'],
])('throws an error for a picture %s', async (_, source, message) => {
  await expect(Image.get().loadAsync(source)).rejects.toThrow(message);
});

it('releases a picture from memory together with its image if requested, even while the picture is still loading', async () => {
  for (const isLoaded of [true, false]) {
    const image = Image.get();
    image.load('a/large.png');
    image.autoDestroyRes = true;
    if (isLoaded) await loaded().then(loaded);
    expect(resources.getRes('a/large.png') !== undefined).toBe(isLoaded);
    image.recycle();
    await loaded().then(loaded);
    expect(resources.getRes('a/large.png')).toBeUndefined();
  }
});
