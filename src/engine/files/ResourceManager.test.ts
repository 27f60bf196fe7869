/*
 * Runs the resource manager with a fake text processor that records each address it is asked for
 * and fails for those in `broken`. Every test starts with a new manager and three configured
 * files. The content of `fetched` shows whether a request reached the processor or was answered
 * from a stored value or a running load, and `removed` shows which values were released.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { type ResourceEntry, ResourceManager } from './ResourceManager';

let manager: ResourceManager;
let fetched: string[];
let broken: Set<string>;
const removed = vi.fn();

beforeEach(() => {
  manager = new ResourceManager();
  fetched = [];
  broken = new Set();
  // The mock is shared by all tests here, so calls from an earlier one would spoil the counts.
  removed.mockClear();
  manager.setProcessor('text', {
    async load(_, entry: ResourceEntry) {
      const address = entry.root + entry.url;
      fetched.push(address);
      if (broken.has(address)) throw new Error(`cannot load ${address}`);
      return `content of ${address}`;
    },
    remove: removed,
  });
  const resource = (name: string) => ({ name, type: 'text', url: `${name}.txt` });
  manager.addConfig(
    {
      resources: ['a', 'b', 'c'].map(resource),
      groups: { first: ['a', 'b'], all: ['a', 'b', 'c'] },
    },
    'res/',
  );
});

describe('resource groups', () => {
  it('loads a group of files with progress reports, fails if one file does, and retries only missing files', async () => {
    broken.add('res/a.txt');
    const onProgress = vi.fn();
    await expect(manager.loadGroup('all', { onProgress })).rejects.toThrow('res/a.txt');
    expect(onProgress.mock.calls).toEqual([
      [1, 3],
      [2, 3],
      [3, 3],
    ]);
    // Files b and c kept their values although the group failed, and the failed load of a was
    // forgotten, so only a is fetched again.
    broken.clear();
    fetched = [];
    await manager.loadGroup('all');
    expect(fetched).toEqual(['res/a.txt']);
    expect(manager.getRes('a')).toBe('content of res/a.txt');
  });

  it('releases all files of a resource group together', async () => {
    await manager.loadGroup('all');
    expect(manager.destroyRes('first')).toBe(true);
    expect(['a', 'b', 'c'].map((name) => manager.getRes(name) !== undefined)).toEqual([
      false,
      false,
      true,
    ]);
    expect(removed).toHaveBeenCalledTimes(2);
    expect(manager.destroyRes('first')).toBe(false);
  });

  it('fails to load an undefined group', async () => {
    await expect(manager.loadGroup('nowhere')).rejects.toThrow('"nowhere"');
  });
});

it('downloads a file only once if it is requested by group, by name and by address at the same time', async () => {
  const group = manager.loadGroup('first');
  const arrived = await new Promise((resolve) => {
    // The name joins the load that the group has started. The address leads to the same entry as
    // the name, so its value is already stored by then.
    manager.getResAsync('a', () => {
      manager.getResByUrl('res/a.txt', (value, url) => resolve([value, url]), null, 'text');
    });
  });
  await group;
  expect(arrived).toEqual(['content of res/a.txt', 'res/a.txt']);
  expect(fetched).toEqual(['res/a.txt', 'res/b.txt']);
});

it('calls back exactly once and asynchronously for each requested file, even if it is cached or missing', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  broken.add('x.txt');
  for (const url of ['x.txt', 'y.txt', 'y.txt']) {
    const arrival = vi.fn();
    manager.getResByUrl(url, arrival, null, 'text');
    // Even a cached value arrives later, because `load` is async and its result is delivered in a
    // `then` callback.
    expect(arrival).not.toHaveBeenCalled();
    await vi.waitFor(() => expect(arrival).toHaveBeenCalled());
    expect(arrival.mock.calls).toEqual([[url === 'x.txt' ? undefined : `content of ${url}`, url]]);
  }
  expect(fetched).toEqual(['x.txt', 'y.txt']);
  expect(warn).toHaveBeenCalledTimes(1);
  manager.destroyRes('y.txt');
  expect(manager.getRes('y.txt')).toBeUndefined();
});

it('does not unload the files on a list of files to keep until another list replaces it', async () => {
  const load = (url: string) =>
    new Promise((resolve) => manager.getResByUrl(url, resolve, null, 'text'));
  // No entry has these addresses yet, so they are kept as they are. They match because
  // `getResByUrl` names a new entry after its address.
  manager.keep(['x.txt', 'y.txt']);
  await load('x.txt');
  await load('y.txt');
  manager.destroyRes('x.txt');
  manager.destroyRes('y.txt');
  expect(await load('x.txt')).toBe('content of x.txt');
  expect(fetched).toEqual(['x.txt', 'y.txt']);
  // Loading x.txt again took it off the idle list, so ending the keep releases y.txt alone.
  manager.keep([]);
  expect(removed.mock.calls).toEqual([['content of y.txt']]);
  expect(manager.getRes('x.txt')).toBe('content of x.txt');
  manager.destroyRes('x.txt');
  expect(manager.getRes('x.txt')).toBeUndefined();
});

it('replaces entries of the file list with those of a later list', async () => {
  // The group stores names rather than entries, so it picks up the new address.
  manager.addConfig({ resources: [{ name: 'a', type: 'text', url: 'new' }], groups: {} }, 'cdn/');
  await manager.loadGroup('first');
  expect(manager.getRes('a')).toBe('content of cdn/new');
});
