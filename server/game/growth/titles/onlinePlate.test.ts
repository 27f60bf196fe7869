/*
 * Checks with a simulated clock that the nameplate starts and ends on time.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { ServerBed } from '../../../../test/serverBed';

it('grants a special nameplate for an hour after 30 minutes online, once a day', () => {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', 10);
  yun.type('@ online 29m');
  expect(yun.told(2247)).toEqual([]);
  // 29 minutes plus 61 seconds pass the 30 minutes. Small steps matter, as jumps above a minute
  // aren't counted.
  bed.pass(61_000, 1000);
  const [{ time } = { time: 0 }] = yun.told(2247);
  expect(time).toBeGreaterThan(bed.time);
  yun.received.length = 0;
  bed.pass(3_600_000, 1000);
  expect(yun.told(2247)).toEqual([{ time: 0 }]);
});
