/*
 * Plays the lottery through its network messages on a new test server for each test, with one
 * player who draws and another who watches what is broadcast. Time and chance are set by hand, so
 * that run days and prizes can be checked exactly. The last test swaps in a server with bots,
 * whose draws alone fill the pool.
 */
import { beforeEach, expect, it } from 'vitest';
import { SCRATCH_CARD } from '#content/items';
import { features } from '#server/features';
import { bots } from '#server/game/social/bots';
import { Currency } from '#tables/items/Currency';
import { refused, ServerBed, type TestPlayer } from '../../../../test/serverBed';

const DAY = 86_400_000;

let bed: ServerBed;
let yun: TestPlayer;
let qing: TestPlayer;

beforeEach(() => {
  bed = new ServerBed(features);
  yun = bed.join('云起', 30);
  qing = bed.join('清', 30);
  yun.item(Currency.DIAMOND, 1000);
  yun.type('@ pool 1000');
  // Setting the pool broadcasts 2676, which would otherwise be among the messages that a test
  // checks.
  qing.received.length = 0;
});

it('the lottery runs for two days every other week, and notifies players of its end', () => {
  const days: number[] = [];
  for (let day = 0; day < 14; day++) {
    if (yun.ask(2671, {}).group) days.push(new Date(bed.time).getDay());
    qing.received.length = 0;
    bed.pass(DAY, DAY / 4);
    // The server starts on the last day of a run, so the first midnight ends it. The next run
    // begins on the last of the 14 days.
    if (days.length === 1 && day === 0) expect(qing.told(2671)).toEqual([{}]);
  }
  expect(days).toEqual([3, 2]);
});

it("pays half of the lottery's prize pool to the winner, and announces the win to everybody", () => {
  bed.chance = 0;
  const reply = yun.ask(2673, { groupid: '1' });
  // The price of 20 adds 4 to the pool of 1000, and half of 1004 is 502.
  expect(reply).toMatchObject({ num: 0, rewardYb: 502, totalYb: 502 });
  expect(yun.count(Currency.DIAMOND)).toBe(1000 - 20 + 502);
  expect(yun.told(1014).map(({ clientType }) => clientType)).toEqual([0, 1]);
  expect(qing.told(2674)).toMatchObject([{ groupid: '1' }]);
  expect(qing.told(2676)).toMatchObject([{ totalYb: 502 }]);
});

it('takes scratch cards for lottery draws, or diamonds if there are none, and refuses players with neither', () => {
  yun.item(SCRATCH_CARD, 10);
  expect(yun.ask(2675, { groupid: '1' }).rewards).toHaveLength(10);
  expect([yun.count(SCRATCH_CARD), yun.count(Currency.DIAMOND)]).toEqual([0, 1000]);
  expect(yun.ask(2675, { groupid: '0' }).code!.ok).toBe(false);
  expect(qing.ask(2673, { groupid: '1' }).code).toEqual(refused(1002));
  expect(yun.ask(2673, { groupid: '7' }).code!.ok).toBe(false);
});

it("draws by bots increase the lottery's prize pool", () => {
  bed = new ServerBed([...features, bots]);
  yun = bed.join();
  const before = yun.ask(2672, { groupid: '1' }).totalYb!;
  bed.pass(5 * 60_000, 1000);
  expect(yun.ask(2672, { groupid: '1' }).totalYb).toBeGreaterThan(before);
});
