/*
 * Plays breakthroughs from the conditions through the trial fight to the promotion, with developer
 * commands standing in for long play and for the outcome of fights. A trial is started with 2709,
 * its result arrives as 2710, and 2711 leaves it. The tests read the level before and after to
 * show that only a won trial raises it.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { ServerBed } from '../../../../test/serverBed';

const TRIAL = 8;

/**
 * The command with a number sets the stage already reached. The one without a number comes last,
 * and prepares the hero for the next trial.
 */
function ready(stage = 0) {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', 30);
  if (stage) yun.type(`@ break ${stage}`);
  yun.type('@ break');
  return { bed, yun };
}

it('a hero must meet all conditions of a breakthrough (a promotion) before the trial fight for it', () => {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', 30);
  expect(yun.ask(2706, {})).toMatchObject({ level: 0 });
  expect(yun.ask(2709, {}).code!.code).toBe(2703);
  expect(yun.ask(2711, {}).code!.code).toBe(2704);
});

it('promotes a hero who wins the trial against its own shadow, and then returns the hero to the field', () => {
  const { bed, yun } = ready();
  const before = yun.power;
  expect(yun.ask(2709, {}).code!.ok).toBe(true);
  // Looks at the last such message, because entering earlier maps may have sent some too.
  expect(yun.told(1201).at(-1)?.mapType).toBe(TRIAL);
  yun.type('@ win');
  expect(yun.told(2710)[0]).toMatchObject({ result: true, level: 1 });
  expect(yun.player.rebirth).toBe(1);
  expect(yun.power).toBeGreaterThan(before);
  expect(yun.ask(2241, {}).titles?.map(({ titleId }) => titleId)).toEqual([12]);
  yun.ask(2711, {});
  expect(bed.game.maps.isOnField(yun.player)).toBe(true);
});

it('promotes a hero who survives a trial of thirty seconds of lightning', () => {
  const { bed, yun } = ready(1);
  yun.ask(2709, {});
  expect(bed.game.maps.heroOf(yun.player)!.pet).toBeUndefined();
  bed.pass(5000);
  // Each strike of lightning is a message, because the client shows it.
  expect(yun.told(1301).length).toBeGreaterThan(1);
  yun.type('@ lose');
  expect(yun.told(2710)[0]).toMatchObject({ result: false, level: 1 });
  // Leaves the lost trial before the next attempt, which must then run its full time.
  yun.ask(2711, {});

  yun.ask(2709, {});
  // Slightly more than thirty seconds, so that the end of the trial is surely passed.
  bed.pass(30_100);
  expect(yun.told(2710)[0]).toMatchObject({ result: true, level: 2 });
});

it('after the last stage of the game, offers more breakthroughs that only require everyday actions', () => {
  const bed = new ServerBed(features);
  const yun = bed.join('云起', 100);
  yun.type('@ break 10');
  const { actionCounter } = bed.game;
  // Amounts of each action for one day of play, which the helper below multiplies by a number of
  // days.
  const days = [
    ['clearedMaterials', 12],
    ['beatPersonalBoss', 20],
    ['killed', 5000],
    ['starred', 3],
  ] as const;
  const play = (count: number) => {
    for (const [deed, aDay] of days) actionCounter.report(yun.player, deed, 1, count * aDay);
  };
  play(20);
  expect(yun.ask(2709, {}).code!.code).toBe(2703);
  // Adds to the 20 days before: 20 are too few, and 26 in total are enough.
  play(6);
  expect(yun.ask(2709, {}).code!.ok).toBe(true);
  yun.type('@ win');
  expect(yun.told(2710)[0]).toMatchObject({ result: true, level: 11 });
});

it("counts a breakthrough's trial as lost when the connection is lost, and allows another attempt", () => {
  const { yun } = ready();
  yun.ask(2709, {});
  // Breaks off during the trial. The level must still be 0 afterwards, and the conditions must
  // still count as met.
  yun.leave();
  yun.login();
  expect(yun.ask(2706, {}).level).toBe(0);
  expect(yun.ask(2709, {}).code!.ok).toBe(true);
});
