/*
 * Plays one session of a player among bots and checks chat, friendship and gifts, with bed.pass
 * advancing the time. The steps build on each other, so their order matters.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { bots } from '#server/game/social/bots';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';

useOwnServer(20, [...features, bots]);

it('bots chat, answer messages, return gifts, and accept and send requests for friendship', () => {
  bed.pass(60_000);
  expect(yun.told(1351).length).toBeGreaterThan(1);
  bed.pass(120_000);
  yun.ask(1351, { type: 2, msg: '大家好', targetId: 0 });
  bed.pass(15_000);
  expect(yun.told(1351)).toHaveLength(2);
  const strangers = yun.ask(2002, {}).friends!.map(({ id }) => id);
  expect(strangers).toHaveLength(6);
  yun.ask(2004, { targetId: strangers });
  bed.pass(60_000);
  expect(yun.ask(2001, {}).friends).toHaveLength(6);
  yun.ask(1351, { type: 5, msg: '你好', targetId: strangers[0]! });
  yun.ask(2012, { targetId: strangers[0]! });
  bed.pass(60_000);
  expect([yun.told(1351).length, yun.told(1704).length]).toEqual([1, 1]);
  expect(yun.ask(2005, {}).friends).toBeUndefined();
  // About 20 minutes have passed by then, which exceeds the 15 after which the first application
  // is due, so exactly one bot has applied.
  bed.pass(900_000, 1000);
  expect(yun.ask(2005, {}).friends).toHaveLength(1);
});
