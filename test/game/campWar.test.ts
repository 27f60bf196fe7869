/*
 * Samples the hero once per second of a camp war and counts what it does without any input.
 * Gathering, attacking, falling and rising must each occur at least once, and the player must end
 * with a score.
 */
import { beforeEach, expect, it } from 'vitest';
import { singleton } from '#framework/core/singleton';
import { CampBattleProxy } from '#social/campwar/CampBattleProxy';
import { ControlState } from '#world/units/control/UnitEntity';
import { bed } from '../gameBed';
import { beginWar, enterWar } from './campWars';

const LONGEST_IDLE_SECONDS = 15;

beforeEach(beginWar);

it('in a camp war, a hero without orders from the player gathers, fights and revives, and is never idle for long', async () => {
  await enterWar();
  const done = { [ControlState.GATHERING]: 0, [ControlState.ATTACKING]: 0, falls: 0, rises: 0 };
  let idle = 0;
  let wasAlive = true;
  // A lucky hero survives for a long time.
  const isIncomplete = () => Object.values(done).includes(0);
  // Runs for at least 240 seconds, then goes on up to 900 only while one of the four counters is
  // still 0.
  for (let second = 0; second < 240 || (second < 900 && isIncomplete()); second++) {
    await bed.live(1000);
    const { state, unit } = bed.core.unitEntity!;
    const isAlive = unit!.hp > 0;
    if (isAlive !== wasAlive) done[isAlive ? 'rises' : 'falls']++;
    if (isAlive && state in done) done[state as keyof typeof done]++;
    wasAlive = isAlive;
    // A fallen hero does not count as idle, so death resets the streak. A streak of 14 seconds
    // passes, 15 fails.
    idle = isAlive && state === ControlState.WAIT ? idle + 1 : 0;
    expect(idle).toBeLessThan(LONGEST_IDLE_SECONDS);
  }
  for (const count of Object.values(done)) expect(count).toBeGreaterThan(0);
  expect(singleton(CampBattleProxy).selfSocre).toBeGreaterThan(0);
}, 120_000);
