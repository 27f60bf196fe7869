import { expect, it, vi } from 'vitest';
import { faults } from '#engine/faults';
import { ServerBed } from '../test/serverBed';
import type { Feature } from './Game';
import { refuse } from './rules/refuse';

const DAY = 86_400_000;

it('starts a new day once for each player, even an offline one, and only once after days without a running server', () => {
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

it('sends immediate messages before the reply, and postponed ones after it', () => {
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

it('refuses a request whose feature throws an error, and keeps the player online', () => {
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

it("when one feature throws an error, still calculates the hero's combat power from all others", () => {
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

it("still tells other listeners about a player's action when one listener throws an error", () => {
  const bed = new ServerBed([]);
  const { player } = bed.join();
  const { actionCounter } = bed.game;
  const listener = vi.fn();
  actionCounter.listen('killed', () => {
    throw new Error('no such monster');
  });
  actionCounter.listen('killed', listener);
  const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
  actionCounter.report(player, 'killed', 101);
  expect([listener, report].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

it('counts how often a player did something, in total or for one target, since the beginning or since a given day', () => {
  const bed = new ServerBed([]);
  const { player } = bed.join();
  const { actionCounter, clock } = bed.game;
  const listener = vi.fn();
  actionCounter.listen('killed', listener);
  actionCounter.report(player, 'killed', 101, 3);
  bed.pass(DAY, DAY);
  actionCounter.report(player, 'killed', 102);
  expect(listener.mock.calls[0]).toEqual([player, '101', 3]);
  expect([
    actionCounter.count(player, 'killed'),
    actionCounter.count(player, 'killed', 101),
  ]).toEqual([4, 3]);
  const since = (day: number) => actionCounter.count(player, 'killed', '', day);
  expect([since(clock.day), since(1)]).toEqual([1, 4]);
});
