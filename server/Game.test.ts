import { expect, it, vi } from 'vitest';
import { faults } from '#engine/faults';
import { ServerBed } from '../test/serverBed';
import type { Feature } from './Game';
import { refuse } from './rules/refuse';

const DAY = 86_400_000;

it('a day begins once for everybody, also for who is away and after days without a server', () => {
  const days: string[] = [];
  const calendar: Feature = () => ({
    newDay: ({ role }) => days.push(role.name),
  });
  const bed = new ServerBed([calendar]);
  bed.join('云');
  bed.join('青').leave();
  bed.pass(DAY, DAY / 10);
  expect(days).toEqual(['云', '青']);
  const later = new ServerBed([calendar], bed.game.store);
  expect(days).toHaveLength(2);
  later.time = bed.time + 3 * DAY;
  later.game.clock.advance();
  expect(days).toHaveLength(4);
});

it('the reply comes between what is pushed at once and what waits for it; a refusal only has its code', () => {
  const shop: Feature = () => ({
    answers: {
      1016: (player) => {
        player.after(() => player.push(1014, { coin: 2 }));
        player.push(1014, { coin: 1 });
        return { code: { ok: true } };
      },
      1017: () => refuse(1028),
    },
  });
  const yun = new ServerBed([shop]).join();
  yun.ask(1016, {});
  expect(yun.received.map(({ cmd }) => cmd)).toEqual([1014, 1016, 1014]);
  expect(yun.ask(1017, { newName: '云' })).toMatchObject({ code: { ok: false, code: 1028 } });
});

it('a feature that fails answers "no", and the player plays on', () => {
  const broken: Feature = () => ({
    answers: {
      1016: () => {
        throw new Error('no such row');
      },
    },
  });
  const yun = new ServerBed([broken]).join();
  const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
  expect(yun.ask(1016, {})).toEqual({ code: { ok: false } });
  expect(report).toHaveBeenCalledTimes(1);
  expect(yun.player.session).toBeDefined();
});

it('what one feature cannot tell of a hero is missing, and all else counts', () => {
  const broken: Feature = ({ strength }) => {
    strength.add(() => {
      throw new Error('no such level');
    });
    strength.add(() => [{ power: 5 }]);
    return {};
  };
  const { power } = new ServerBed([]).join();
  const yun = new ServerBed([broken]).join();
  const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
  expect(yun.power).toBe(power + 5);
  expect(report).toHaveBeenCalledTimes(1);
});

it('a deed that one feature cannot count is done all the same, and the others count it', () => {
  const bed = new ServerBed([]);
  const { player } = bed.join();
  const { actionCounter } = bed.game;
  const heard = vi.fn();
  actionCounter.listen('killed', () => {
    throw new Error('no such monster');
  });
  actionCounter.listen('killed', heard);
  const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
  actionCounter.report(player, 'killed', 101);
  expect([heard, report].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

it('deeds count by key or in all, for ever or since a day', () => {
  const bed = new ServerBed([]);
  const { player } = bed.join();
  const { actionCounter, clock } = bed.game;
  const heard = vi.fn();
  actionCounter.listen('killed', heard);
  actionCounter.report(player, 'killed', 101, 3);
  bed.pass(DAY, DAY);
  actionCounter.report(player, 'killed', 102);
  expect(heard.mock.calls[0]).toEqual([player, '101', 3]);
  expect([
    actionCounter.count(player, 'killed'),
    actionCounter.count(player, 'killed', 101),
  ]).toEqual([4, 3]);
  const since = (day: number) => actionCounter.count(player, 'killed', '', day);
  expect([since(clock.day), since(1)]).toEqual([1, 4]);
});
