/*
 * Checks the chains of long-term goals and the rewards for their points, each test on a server of
 * its own. Goals are finished by developer commands and handed in by messages.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { ServerBed } from '../../../../test/serverBed';

const LEVEL_20 = 101;

it('rewards a finished goal once, and continues with the next of its chain', () => {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', 19);
  const first = () => yun.ask(2701, {}).taskList!.find(({ key }) => key === LEVEL_20);
  expect(first()).toEqual({ key: LEVEL_20, state: 1, value: 19 });
  expect(yun.ask(2702, { taskId: LEVEL_20 }).code!.code).toBe(2703);

  yun.type('@ level 20');
  bed.pass(1000);
  expect(yun.told(2703).flatMap(({ taskList }) => taskList)).toEqual([
    { key: LEVEL_20, state: 2, value: 20 },
  ]);
  expect(yun.ask(2702, { taskId: LEVEL_20 })).toMatchObject({ id: LEVEL_20, state: 3, jindu: 10 });
  // The next goal starts with value 20, not 0, because it counts the level that the hero already
  // has.
  expect(yun.told(2703)[0]!.taskList).toContainEqual({ key: LEVEL_20 + 1, state: 1, value: 20 });
  // The chain has moved on, so the old id is no longer its current goal and is refused.
  expect(yun.ask(2702, { taskId: LEVEL_20 }).code!.code).toBe(2703);
});

it('gives each reward for goal points once, and only to heroes with enough points', () => {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', 10);
  const claim = () => yun.ask(2704, { rewardId: 1 }).code!;
  expect(claim().code).toBe(2701);
  yun.type('@ goals');
  for (const { key } of yun.ask(2701, {}).taskList!) yun.ask(2702, { taskId: key! });
  expect(claim().ok).toBe(true);
  expect(claim().code).toBe(2702);
});
