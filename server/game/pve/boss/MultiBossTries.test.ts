/*
 * Calls MultiBossTries directly for one player and moves the clock by hand, without any fight.
 */
import { expect, it } from 'vitest';
import { HOUR } from '#server/rules/Clock';
import { bossSettings } from '#tables/boss/bossSettings';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { MultiBossTries } from './MultiBossTries';

useOwnServer();

it('gives back one used attempt at shared bosses per hour, up to a daily limit', () => {
  const tries = new MultiBossTries(bed.game);
  const { multiTries, restoredTries } = bossSettings;
  // Each round uses one attempt and waits an hour. Two rounds beyond the daily limit leave two
  // attempts missing.
  for (let fight = 0; fight < restoredTries + 2; fight++) {
    tries.use(yun.player);
    bed.pass(HOUR, HOUR);
    tries.restore(yun.player);
  }
  expect(tries.restore(yun.player)).toEqual({
    times: multiTries - 2,
    recoveryTime: 0,
    replyCount: restoredTries,
  });
});
