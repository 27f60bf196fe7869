/*
 * Runs the text and image processors against a real ResourceManager, while the network, the clock
 * and the decoding of pictures are stubbed. The tests compare the addresses that reach `fetch`,
 * the error for a missing file, and the state of a texture from loading to removal.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { renderer } from '#engine/display/renderer';
import type { Texture } from '#engine/display/Texture';
import { ResourceManager } from '#engine/files/ResourceManager';
import { VQImageProcessor } from './VQImageProcessor';
import { VQTextProcessor } from './VQTextProcessor';

/**
 * Addresses that the stubbed `fetch` received, in order. All tests share the list, so it is
 * emptied after each one.
 */
const fetched: string[] = [];
let manager: ResourceManager;

beforeEach(() => {
  manager = new ResourceManager();
  // A fixed time makes the suffix of configuration files predictable: "?7".
  vi.spyOn(Date, 'now').mockReturnValue(7);
  Object.assign(renderer, { texture: { initSource() {} } });
  // Each picture decodes to 60 by 40, whatever its bytes are. The width of 60 expected below comes
  // from here.
  vi.stubGlobal('createImageBitmap', async () => ({ width: 60, height: 40 }));
  vi.stubGlobal('fetch', async (url: string) => {
    fetched.push(url);
    return new Response('text', { status: url.includes('missing') ? 404 : 200 });
  });
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  fetched.length = 0;
});

const entry = (url: string) => ({ name: 'name', type: 'text', url, root: 'root/' });

describe('addresses', () => {
  it.each([
    ['a.txt', 'v1/root/a.txt'],
    ['//host/a.txt', 'v1///host/a.txt'],
    ['https://host/a.txt', 'v1/https://host/a.txt'],
  ])('loads the file %s from an address that contains its version', async (url, address) => {
    // The version goes in front of the address that already has its root: "a.txt" becomes
    // "root/a.txt" and then "v1/root/a.txt". Addresses with a host of their own get no root.
    manager.getVirtualUrl = (plain) => `v1/${plain}`;
    expect(await new VQTextProcessor().load(manager, entry(url))).toBe('text');
    expect(fetched).toEqual([address]);
  });

  it('adds the time to the addresses of configuration files, so that they never come from a cache', async () => {
    const game = entry('game.json');
    await new VQTextProcessor().load(manager, game);
    await new VQTextProcessor().load(manager, game);
    // The processor changes the entry itself, so the second load starts from "game.json?7" and
    // appends the time once more.
    expect(fetched).toEqual(['root/game.json?7', 'root/game.json?7?7']);
  });
});

it('includes the address in the error for a missing file', async () => {
  const load = new VQTextProcessor().load(manager, entry('missing.txt'));
  // The error carries the entry's own address, without the root.
  await expect(load).rejects.toMatchObject({ code: 1001, url: 'missing.txt' });
});

it('gives a loaded picture the 9-slice grid that the resource configuration defines', async () => {
  const resources = [
    { name: 'frame', type: 'image', url: 'frame.png', scale9grid: '10,10,20,20' },
    { name: 'plain', type: 'image', url: 'plain.png' },
  ];
  manager.addConfig({ resources, groups: { all: ['frame', 'plain'] } }, '');
  manager.setProcessor('image', new VQImageProcessor());
  await manager.loadGroup('all');
  const frame = manager.getRes<Texture>('frame')!;
  expect([frame.width, frame.scale9Grid]).toEqual([60, { x: 10, y: 10, width: 20, height: 20 }]);
  expect(manager.getRes<Texture>('plain')!.scale9Grid).toBeNull();
  manager.destroyRes('frame');
  // Destroying the resource reaches the processor's `remove`, and a disposed texture has no width.
  expect(frame.width).toBe(0);
});
