import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Global } from '#framework/clock/Global';
import { SkillCfg } from '#tables/skill/SkillCfg';
import { stepFrame, useSteppedClock } from '../../../test/frames';
import { SkillVO } from './SkillVO';

Global.initTick();
beforeEach(() => {
  useSteppedClock();
  stepFrame();
});
afterEach(() => {
  vi.useRealTimers();
});

const skill = (cd1: number, cd2 = 0) =>
  SkillVO.getInstance(Object.assign(new SkillCfg(), { cd1, cd2 }));

/** Returns the milliseconds until the skill can be cast again. */
function remaining(vo: SkillVO): number {
  let ms = 0;
  while (!vo.cast(Global.now + ms)) ms++;
  return ms - 1;
}

it('a skill can be used again after its cooldown and a tenth of a second more, so that the server accepts it', () => {
  const vo = skill(1000);
  expect(vo.cast(Global.now)).toBe(true);
  expect(remaining(vo)).toBe(1100);
});

it.each([
  ['the time that the server sends', 300, 300],
  ['the whole cooldown if the server sends 0', 0, 1000],
])(
  'after a message from the server about its cooldown, a skill can be used again after %s',
  (_, ms, expected) => {
    const vo = skill(1000);
    vo.updateCD(ms);
    expect(remaining(vo)).toBe(expected);
  },
);

it.each([
  ['delays a skill that would be ready sooner', 500, 300, 800, 800],
  ["doesn't shorten a longer cooldown", 500, 2000, 800, 2000],
  ['has no effect on a skill that does not share it', 0, 300, 800, 300],
  ['of 0 ms changes nothing', 500, 300, 0, 300],
])('a cooldown that several skills share %s', (_, cd2, own, common, expected) => {
  const vo = skill(1000, cd2);
  vo.updateCD(own);
  vo.updateCommomCD(common);
  expect(remaining(vo)).toBe(expected);
});
