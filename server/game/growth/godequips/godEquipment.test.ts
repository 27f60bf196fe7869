/*
 * Covers both ways to better god equipment, forging for fragments and putting on pieces from the
 * bag, and the bonus for a full set. In the ids used here, '60302' is slot 3 at tier 2.
 */
import { expect, it } from 'vitest';
import { growthLines } from '#tables/balance/growth';
import { useOwnServer, yun } from '../../../../test/ownServer';

const FRAGMENT = '12003';

useOwnServer();

const worn = () => yun.ask(2681, {}).artifactList;

it('forges one tier of god equipment after the other, each for its price', () => {
  const { price } = growthLines.god;
  yun.item(FRAGMENT, price(1) + price(2) + 1);
  const before = yun.power;
  expect(yun.ask(2682, { slot: 3 }).artifact).toEqual({ equipId: '60301', slot: 3 });
  expect(yun.received.map(({ cmd }) => cmd).slice(0, 2)).toEqual([1061, 2682]);
  expect(yun.ask(2682, { slot: 3 }).artifact!.equipId).toBe('60302');
  expect([yun.count(FRAGMENT), yun.power > before]).toEqual([1, true]);
  expect(yun.ask(2682, { slot: 3 }).code).toEqual({ ok: false, code: 5202 });
  expect([yun.count(FRAGMENT), worn()]).toEqual([1, [{ equipId: '60302', slot: 3 }]]);
});

it('wears the highest piece of god equipment in the bag, and returns the old one', () => {
  // The piece for slot 2 has the highest tier of all four and must still be passed over, because
  // slot 1 is asked for.
  for (const piece of ['60102', '60104', '60103', '60205']) yun.item(piece);
  expect(yun.ask(2683, { slot: 1 }).artifact!.equipId).toBe('60104');
  expect(yun.ask(2683, { slot: 1 }).code).toEqual({ ok: false, code: 5203 });
  yun.item('60106');
  yun.ask(2683, { slot: 1 });
  expect(worn()).toEqual([{ equipId: '60106', slot: 1 }]);
  // The new piece has left the bag, the one of tier 4 has come back, and the one of tier 3 was
  // never touched.
  expect(['60106', '60104', '60103'].map((id) => yun.count(id))).toEqual([0, 1, 1]);
});

it('gives a bonus for a full set of god equipment, and forges nothing beyond the highest tier', () => {
  yun.type('@ raise god 14');
  yun.item(FRAGMENT, 999);
  const gains = [1, 2, 3, 4, 5, 6, 7, 8].map((slot) => {
    const before = yun.power;
    yun.ask(2682, { slot });
    return yun.power - before;
  });
  // Only the eighth piece completes the set at the new tier, so its gain contains the set bonus
  // too.
  expect(gains[7]).toBeGreaterThan(2 * gains[6]!);
  const left = yun.count(FRAGMENT);
  // Slot 8 is at the highest tier and slot 9 has no rows at all. Both end in the same refusal.
  for (const slot of [8, 9]) {
    expect(yun.ask(2682, { slot }).code).toEqual({ ok: false, code: 5201 });
  }
  expect(yun.count(FRAGMENT)).toBe(left);
});
