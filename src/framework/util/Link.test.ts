/*
 * Checks the order, uniqueness, removal and reuse of entries in a `Link`. A removed entry is
 * skipped at once but unlinked only by a later timer tick, so the removal test looks at the list
 * both before and after that tick.
 */
import { expect, it } from 'vitest';
import { timerUtil } from '../clock/timerUtil';
import { recyclable } from '../core/recyclable';
import { Link } from './Link';

it('sorts list entries by weight, and moves an entry that is added again with another weight', () => {
  const list = new Link<string>();
  for (const [data, weight] of Object.entries({ a: 1, b: 3, c: 2, d: 3 })) {
    list.addByWeight(data, weight);
  }
  // Higher weights come first, and equal weights keep their order of insertion: b before d.
  expect(`${list}`).toBe('list:b,d,c,a,');
  list.addByWeight('a', 4);
  // The same weight again leaves b in its place before d.
  list.addByWeight('b', 3);
  expect([`${list}`, list.length]).toEqual(['list:a,b,d,c,', 4]);
});

it('does not add the same pair of data and receiver to a list twice', () => {
  const list = new Link<string>();
  const receiver = {};
  expect(list.add('a')).toBe(list.add('a'));
  list.add('a', receiver);
  list.add(null);
  // The two entries are "a" without and "a" with a receiver; null adds none.
  expect(list.length).toBe(2);
  list.remove('a');
  expect(list.getFrist()?.thisObj).toBe(receiver);
});

it('skips list entries that are removed during an iteration, and cleans them up later', () => {
  const list = new Link<number>();
  for (const data of [1, 2, 3, 4]) list.add(data);
  const seen: number[] = [];
  list.exec((data) => {
    seen.push(data);
    if (data === 1) list.remove(2);
  });
  expect(seen).toEqual([1, 3, 4]);
  // Entry 2 no longer counts, so 3 alone is left.
  expect([list.pop(), list.shift(), list.length]).toEqual([4, 1, 1]);

  timerUtil.tick(5000);
  expect(list.first).toBe(list.last);
  expect([list.first?.data, list.first?.pre, list.first?.next]).toEqual([3, null, null]);
});

it('a list is empty when it is taken from the pool of reusable objects again', () => {
  const list = recyclable(Link);
  list.add(1);
  list.recycle();
  expect(recyclable(Link)).toBe(list);
  expect([list.first, list.last, list.length]).toEqual([null, null, 0]);
  expect(list.shift()).toBeUndefined();
});
