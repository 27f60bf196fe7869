/*
 * Plays the daily score race through a client's requests on a test server: points, targets,
 * places, the change of race at the next day and the order of the kinds.
 */
import { beforeEach, expect, it } from 'vitest';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused } from '../../../../test/serverBed';

useOwnServer();
beforeEach(() => {
  yun.type('@ day 20');
  yun.login();
});

const info = () => yun.ask(2661, {});
const claim = () => yun.ask(2663, {});

// Day 20 is a duel race: (19 + 3 * 2) % 7 = 4, and day 21 gives index 5, the feeding race.
it('sends the points of a race at most every two seconds, and unlocks one target after the other', () => {
  const { targets, myRank, label, nextlabel } = info();
  expect([myRank, label, nextlabel]).toEqual([0, '论剑大赛', '驭灵大赛']);
  expect(claim().code).toEqual(refused(6301));
  for (let duel = 0; duel < targets!.score; duel++) {
    bed.game.actionCounter.report(yun.player, 'beatRival');
  }
  // All duels fall into one interval, so a single message with the final score is expected.
  bed.pass(2000);
  expect(yun.told(2662)).toEqual([{ score: targets!.score }]);
  const next = claim();
  expect([next.code, next.target!.state]).toEqual([{ ok: true }, 0]);
  expect(next.target!.score).toBeGreaterThan(targets!.score);
  expect(claim().code).toEqual(refused(6301));

  yun.type('@ score 100000');
  // The state turns 1 only when no unclaimed target is left, which ends the loop.
  while (info().targets!.state === 0) expect(claim().code).toEqual({ ok: true });
  expect(claim().code).toEqual(refused(6301));
  const { myRank: place, advance } = info();
  expect([place, advance![0]]).toMatchObject([1, { rank: 1, roleName: '云起' }]);
});

it('starts a new race each day without the points of the last one', () => {
  yun.type('@ score 500');
  yun.type('@ day 21');
  yun.login();
  expect(info()).toMatchObject({ label: '驭灵大赛', sorce: 0, targets: { state: 0 } });
  // The rewards for places come by mail, titled with the label of the race that has ended.
  const [mail] = yun.ask(1701, {}).mailDTO!.filter(({ title }) => title === '论剑大赛');
  expect(mail!.itemDTO).not.toEqual([]);
});

it('runs all kinds of races in turn, though there are only three a week', () => {
  // The last three days of three weeks in a row give the indexes 6, 0, 1, then 2, 3, 4, then 5, 6,
  // 0.
  const labels = [26, 27, 28, 33, 34, 35, 40, 41, 42].map((day) => {
    yun.type(`@ day ${day}`);
    yun.login();
    return info().label;
  });
  expect(new Set(labels).size).toBe(7);
});
