/*
 * Runs the rank lists and the comparison of two heroes on a test server. The first test walks
 * through every row of the Rank table with one joined player, so bots have to fill the lists. The
 * second checks who is chosen as the rival.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { bots } from '#server/game/social/bots';
import { DAY } from '#server/rules/Clock';
import { RankList } from '#tables/arena/RankList';
import { refused, ServerBed } from '../../../../test/serverBed';

it('lists ten heroes in every ranking, the highest first, including bots', () => {
  const bed = new ServerBed([...features, bots]);
  const yun = bed.join('云起', 60);
  bed.time += 20 * DAY;
  bed.pass(120_000, 60_000);
  for (const { id, name } of Object.values(bed.game.tables.Rank) as {
    id: number;
    name: string;
  }[]) {
    const values = yun.ask(1951, { type: id }).ranks!.map(({ val }) => val);
    // The name stands on both sides so that a failure shows which ranking is too short.
    expect([name, values.length]).toEqual([name, 10]);
    // Arena places are won in fights, so the values there need not fall from place to place.
    if (id !== RankList.ARENA)
      expect(values).toEqual([...values].sort((one, other) => other - one));
  }
  expect(yun.ask(1951, { type: 99 }).code).toEqual(refused(1012));
});

it('compares the hero with the next stronger one, or the strongest hero with the second', () => {
  const bed = new ServerBed(features);
  const heroes = [bed.join('云起', 30), bed.join('安然', 20), bed.join('阿川', 10)];
  const rivals = heroes.map((hero) => {
    const { selfEntry, targetEntry } = hero.ask(1952, {});
    expect(selfEntry!.map(({ key }) => key)).toEqual(targetEntry!.map(({ key }) => key));
    return targetEntry![0]!.value2;
  });
  // Levels 30, 20 and 10 give places 1, 2 and 3. The first has nobody ahead and gets the second,
  // and the others get the hero one place ahead.
  expect(rivals).toEqual(['安然', '云起', '安然']);
});
