/*
 * Raises the four books of the first art one by one, and checks that the art's level follows the
 * lowest book. The pages given pay for four first steps and one second step, because book 1 is
 * read twice and the others once.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { growthLines } from '#tables/balance/growth';
import { ServerBed } from '../../../../test/serverBed';

const PAGE = '12052';
const { price } = growthLines.divineBook;

it('a divine art has the level of the lowest of its four books', () => {
  const yun = new ServerBed(features).join();
  // Book 1 gives 1101, and book 4 gives 1401.
  const firstOf = (book: number) => 1001 + 100 * book;
  const read = (shenjueId: number) => yun.ask(2742, { shenjueId });

  expect(read(firstOf(1)).code).toEqual({ ok: false, code: 1005 });
  yun.item(PAGE, 4 * price(1) + price(2));
  // The id of the row only identifies the book.
  expect(read(firstOf(1))).toMatchObject({ shenjueId: 1101, type: 1, level: 0 });
  expect(read(firstOf(1))).toMatchObject({ shenjueId: 1102, level: 0 });
  for (const book of [2, 3]) expect(read(firstOf(book)).level).toBe(0);
  const before = yun.power;
  expect(read(firstOf(4))).toMatchObject({ shenjueId: 1401, type: 1, level: 1 });
  expect(yun.power).toBeGreaterThan(before);
  const { shenshuLevel, shenjueIds } = yun.ask(2741, {});
  expect(shenshuLevel![0]).toEqual({ key: 1, value: 1 });
  expect(shenjueIds).toEqual([1102, 1201, 1301, 1401]);

  // The command stops at the highest step, so one more is refused.
  yun.type('@ raise arts 99');
  expect(read(firstOf(1)).code).toEqual({ ok: false, code: 3104 });
  expect(read(7).code).toEqual({ ok: false, code: 1012 });
});
