/*
 * Plays runs through the monster formation on a test server and checks waves, score, rewards and
 * ranking. A run starts with 2492, gets its first wave after two seconds, and is then won or lost
 * by typed commands. The last two tests cover runs cut short by a lost connection.
 */
import { expect, it } from 'vitest';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';

useOwnServer(40);

const begin = () => yun.ask(2492, { curId: 1 }).code;

it('rewards a run through the monster formation by its number of waves, and resets the ranking at midnight', () => {
  expect(begin()).toMatchObject({ ok: true });
  bed.pass(2000);
  yun.type('@ win');
  // The first wave is not announced, so one win yields only the message for wave 2.
  expect(yun.told(2495)).toEqual([{ id: 2 }]);
  yun.type('@ win');
  yun.type('@ lose');
  expect(yun.told(2494)[0]!.items!.length).toBeGreaterThan(0);
  expect(yun.ask(2491, {})).toEqual({ count: 1, score: 10, myRank: 1 });
  expect(yun.ask(2496, {}).rankList).toEqual([{ key: 10, value2: '云起' }]);
  yun.ask(2493, {});
  expect(bed.game.maps.isOnField(yun.player)).toBe(true);

  bed.pass(12 * 3_600_000, 60_000);
  expect(yun.told(1704)[0]!.mailDTO!.itemDTO!.length).toBeGreaterThan(0);
  expect(yun.told(2491)).toEqual([{ count: 0, score: 0, myRank: 0 }]);
});

it('ranks the better one of two runs through the monster formation', () => {
  for (const wins of [2, 1]) {
    begin();
    bed.pass(2000);
    for (let win = 0; win < wins; win++) yun.type('@ win');
    yun.type('@ lose');
    yun.ask(2493, {});
  }
  // Two cleared waves score 10 and one scores 5. The weaker second run must not replace the better
  // score, but still counts as an attempt.
  expect(yun.ask(2491, {})).toEqual({ count: 2, score: 10, myRank: 1 });
});

it('counts a run through the monster formation that ended with a lost connection, and mails its reward', () => {
  begin();
  bed.pass(2000);
  yun.type('@ win');
  yun.leave();
  yun.login();
  const [mail] = yun.ask(1701, {}).mailDTO!;
  expect(mail!.title).toBe('万杀阵奖励');
  expect(mail!.itemDTO!.length).toBeGreaterThan(0);
  expect(yun.ask(2491, {})).toEqual({ count: 1, score: 5, myRank: 1 });
});

it('uses an attempt at the monster formation without a reward if the hero dies in the first wave', () => {
  begin();
  bed.pass(2000);
  yun.type('@ lose');
  expect(yun.told(2494)).toEqual([]);
  // Asking to end a run that is already over must not settle it.
  yun.ask(2494, {});
  expect(yun.told(2494)).toEqual([]);
  yun.ask(2493, {});
  begin();
  // No time has passed since this start, so the run ends before its first wave and brings neither
  // score nor mail.
  yun.leave();
  yun.login();
  expect(begin()).toMatchObject({ ok: false, code: 2611 });
  expect(yun.ask(2491, {})).toEqual({ count: 2, score: 0, myRank: 0 });
});
