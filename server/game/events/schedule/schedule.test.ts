/*
 * Moves the clock into the world boss's time and checks that the login reports it as running, that
 * its death is announced once, and that it no longer counts as over a day later.
 */
import { expect, it } from 'vitest';
import { HOUR, MINUTE } from '#server/rules/Clock';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';

useOwnServer();

it('tells clients at the login which activities are running, and immediately when the world boss is dead', () => {
  const [hour, minute] = bed.game.tables.Timeboss[1]!.bossTime[0]!;
  const start = bed.game.clock.startOf(1) + hour * HOUR + minute * MINUTE;
  const { now } = bed.game.clock;
  // If today's start has passed, waits for tomorrow's. The extra minute lands inside the activity.
  bed.pass((start <= now ? 24 * HOUR : 0) + start - now + MINUTE, MINUTE);
  yun.received.length = 0;
  yun.login();
  expect(yun.told(2541)).toContainEqual({ id: 1, over: false });
  yun.received.length = 0;
  bed.game.actionCounter.report(yun.player, 'beatWorldBoss');
  // The second report must not cause another message.
  bed.game.actionCounter.report(yun.player, 'beatWorldBoss');
  expect(yun.told(2541)).toEqual([{ id: 1, over: true }]);
  expect(yun.ask(2541, { id: 1 }).over).toBe(true);
  bed.pass(24 * HOUR, HOUR);
  expect(yun.ask(2541, { id: 1 }).over).toBe(false);
});
