/*
 * Checks how loaders share, cache, release and retry pictures, and how they show components of UI
 * packages. A replaced image processor leaves each request pending until the test settles it
 * through `arrivals` or `losses`, so the tests choose the order of events. `released` records
 * which textures the cache gives up.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import type { Bitmap } from '../display/Bitmap';
import { Stage } from '../display/Stage';
import { Texture } from '../display/Texture';
import { resources } from '../files/resources';
import { Loader } from './Loader';
import { component, shape } from './layout';
import { packages } from './packages';
import { ui } from './ui';

/** Callbacks of the pictures that are loading, by address. */
const arrivals = new Map<string, (texture: Texture) => void>();
const losses = new Map<string, () => void>();
const released = vi.fn();
resources.setProcessor<Texture>('image', {
  load: (_, { url }) =>
    new Promise((resolve, reject) => {
      arrivals.set(url, resolve);
      losses.set(url, reject);
    }),
  remove: released,
});

/**
 * Completes a pending download. Throws if nothing has requested the address, so a successful call
 * also proves that there was a request.
 */
async function arrive(url: string): Promise<Texture> {
  const texture = new Texture();
  arrivals.get(url)!(texture);
  arrivals.delete(url);
  // Lets the promise callbacks of the loaders run before the test continues.
  await new Promise(setImmediate);
  return texture;
}

const shown = (loader: Loader) => (loader.content as Bitmap | null)?.texture ?? null;

let count = 0;
let url: string;
let first: Loader;
let second: Loader;
beforeEach(() => {
  released.mockClear();
  // A new address for each test, because the cache of files outlives a test.
  url = `pictures/${count++}.png`;
  first = new Loader();
  second = new Loader();
});

it('shares a file between two loaders until the last one releases it', async () => {
  first.url = url;
  second.url = url;
  const texture = await arrive(url);
  expect([shown(first), shown(second)]).toEqual([texture, texture]);
  first.url = '';
  expect([shown(first), released.mock.calls.length]).toEqual([null, 0]);
  second.dispose();
  expect(released).toHaveBeenCalledWith(texture);
});

it('shows a picture immediately if another loader has already loaded it', async () => {
  first.url = url;
  const texture = await arrive(url);
  second.url = url;
  expect(shown(second)).toBe(texture);
});

it('requests a picture again after a failed download', async () => {
  // `setImmediate` stays real, since `arrive` and the wait below depend on it.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  new Stage().addChild(first.display);
  first.url = url;
  losses.get(url)!();
  await new Promise(setImmediate);
  // Forgets the failed request, so that `arrive` can succeed only if the loader has asked again
  // within the 5000 milliseconds.
  arrivals.clear();
  vi.advanceTimersByTime(5000);
  vi.useRealTimers();
  const texture = await arrive(url);
  expect(shown(first)).toBe(texture);
});

it('keeps the previous picture in the cache when a loader switches to another address', async () => {
  first.url = url;
  await arrive(url);
  first.url = `${url}2`;
  first.url = undefined;
  // The picture still counts as held once, although no loader shows it any more.
  expect(Loader.extUrlDict[url]).toBe(1);
  expect(released).not.toHaveBeenCalled();
});

it('ignores and releases a picture that arrives after the loader has switched to another address', async () => {
  first.url = url;
  first.url = '';
  first.url = `${url}2`;
  // The first request finishes after the loader has left it. Its texture goes straight to
  // `released`, and the second request is not disturbed.
  const late = await arrive(url);
  expect(first.content).toBe(null);
  expect(released).toHaveBeenCalledWith(late);
  const texture = await arrive(`${url}2`);
  expect(shown(first)).toBe(texture);
});

it('shows a component of a UI package only while that package is loaded', () => {
  const Picture = component({ w: 10, h: 10 })({ m_shape: shape({ cover: true }) });
  packages.provide('pictures', { Picture });
  first.setSize(50, 40);
  first.url = 'ui://pictures/Picture';
  expect(first.content).toBe(null);
  ui.addPackage('pictures');
  // The component takes the size of the loader, not its own 10 × 10.
  expect([first.content?.width, first.content?.height]).toEqual([50, 40]);
  ui.removePackage('pictures');
  expect(first.content).toBe(null);
  first.dispose();
  // A disposed loader must not react when the package is loaded again.
  ui.addPackage('pictures');
  expect(first.content).toBe(null);
});

it('crops a picture so that its centre, top or bottom stays visible', async () => {
  first.url = url;
  const texture = await arrive(url);
  // Gives the empty texture a size by covering its properties on this one object.
  Object.defineProperties(texture, { width: { value: 50 }, height: { value: 50 } });
  const shift = (crop: Loader['crop']) => {
    const loader = Object.assign(new Loader(), { crop, url });
    loader.setSize(100, 40);
    return (loader.content as Bitmap).y;
  };
  // The 50 × 50 picture is enlarged to 100 × 100 to fill the width, which leaves 60 pixels too
  // many in height. The centre hides 30 above, `top` none and `bottom` the full 60.
  expect([true, 'top' as const, 'bottom' as const].map(shift)).toEqual([-30, 0, -60]);
});
