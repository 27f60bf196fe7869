/*
 * Types developer commands as a player on a test server with all features, and checks the replies,
 * the messages to the client and the state of the server.
 */
import { expect, it } from 'vitest';
import { features } from '#server/features';
import { ServerBed } from '../../../test/serverBed';

// Levels are limited to 1 to 100, and a word that is no number counts as 1. The unknown command
// leaves the hero at level 7, with which it joined.
it.each([
  ['@ level 30', 30],
  ['@ level -5', 1],
  ['@ level 999', 100],
  ['@ level much', 1],
  ['@ nothing 30', 7],
])(
  'after the developer command "%s", the hero has level %i and can still log in',
  (line, level) => {
    const bed = new ServerBed(features);
    const yun = bed.join('云', 7);
    yun.type(line);
    expect(yun.player.role.level).toBe(level);
    yun.leave();
    yun.login();
    expect(yun.told(1101)).not.toEqual([]);
  },
);

it('adds and removes items, refuses unknown commands, and lists all commands by feature', () => {
  const yun = new ServerBed(features).join();
  yun.type('@ item 10002 50');
  expect(yun.told(1060)).toMatchObject([{ itemDtos: [{ itemId: '10002', count: 50 }] }]);
  // Only 50 are there, so the command takes 50 instead of being refused.
  yun.type('@ take 10002 70');
  expect(yun.told(1062)).toHaveLength(1);
  expect(yun.type('@ item 5')).toContain('5');
  // Plain objects inherit a property of this name, so a careless lookup would take it for a
  // command.
  expect(yun.type('@ constructor')).toContain('constructor');
  expect(yun.type('@ raise constructor 3')).toContain('@ raise');
  expect(yun.type('@ help')).toMatch(/^mail +@ mails +Send /m);
});

it("developer commands move the server's clock only forward, which starts new days and disconnects players", () => {
  const bed = new ServerBed(features);
  const yun = bed.join();
  const days: number[] = [];
  bed.game.clock.daily('00:00', () => days.push(bed.game.clock.day));
  yun.type('@ time 8h');
  expect([bed.game.clock.day, days, yun.player.session]).toEqual([1, [], undefined]);
  yun.login();
  yun.type('@ day 3');
  // The jump from day 1 to day 3 reports only the day of arrival, not day 2.
  expect([bed.game.clock.day, days]).toEqual([3, [3]]);
  yun.login();
  yun.type('@ day 2');
  expect(bed.game.clock.day).toBe(3);
});
