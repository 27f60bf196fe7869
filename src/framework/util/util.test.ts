/*
 * Checks three helpers that are independent of each other: the map, the file names of pictures and
 * the promise for a request.
 */
import { expect, it } from 'vitest';
import { EventDispatcher } from '#engine/EventDispatcher';
import { Dictionary } from './Dictionary';
import { promisify } from './promisify';
import { appendJPG, appendPNG, getDropUri } from './resourceNames';

it('setting an existing key of a map again changes its value but not its position', () => {
  const map = new Dictionary<string, number | null>();
  map.set('a', 1).set('b', 2).set('none', null).set('a', 3);
  // An entry whose value is null counts in the size and keeps its place in the list, although
  // `has` below reports it as absent.
  expect([map.list, map.size]).toEqual([[3, 2, null], 3]);
  expect([map.has('a'), map.has('none'), map.get('other')]).toEqual([true, false, null]);
  expect([map.delete('none'), map.delete('none')]).toEqual([true, false]);
  const seen: unknown[] = [];
  map.forEach((value, key, extra) => {
    seen.push([value, key, extra]);
  }, 'x');
  expect(seen).toEqual([
    [3, 'a', 'x'],
    [2, 'b', 'x'],
  ]);
});

// A name that already has a dot keeps its extension, even if another one is asked for. Numbers are
// accepted as names.
it.each([
  [appendPNG('a.jpg'), 'a.jpg'],
  [appendPNG(123), '123.png'],
  [appendJPG('a'), 'a.jpg'],
  [appendJPG(''), ''],
  [getDropUri('5'), 'i/m/5.png'],
])('completes the file name of a picture: %s', (name, expected) => {
  expect(name).toBe(expected);
});

it('converts the callback of a request to a promise', async () => {
  // Without a `data` field, the promise falls back to `response`.
  const load = () => Object.assign(new EventDispatcher(), { response: 'text' });
  const [good, bad] = [load(), load()];
  const loaded = promisify(good, { url: 'a.json' });
  const failed = promisify(bad, { url: 'b.json' });
  // `promisify` registers its listeners at once, so they are in place before these events.
  good.dispatch('complete');
  bad.dispatch('ioError');
  await expect(loaded).resolves.toBe('text');
  await expect(failed).rejects.toMatchObject({ code: 1001, url: 'b.json' });
});
