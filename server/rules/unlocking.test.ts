/*
 * Adds `giveOnUnlock` with a mock gift to the usual features, and moves a test player across the
 * threshold with typed commands. The gift is checked once during play and once at a login.
 */
import { expect, it, vi } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import { features } from '#server/features';
import { ServerBed } from '../../test/serverBed';
import { giveOnUnlock } from './unlocking';

it.each([
  ['a level', ScreenId.TITLE, '@ level 9', '@ level 10'],
  ['a task', ScreenId.HUANWU, '@ task 120', '@ task 125'],
])('gives a present when %s unlocks a new screen of the game', (_, screen, before, after) => {
  const give = vi.fn();
  const yun = new ServerBed([...features, (game) => giveOnUnlock(game, screen, give)]).join();
  yun.type(before);
  expect(give).not.toHaveBeenCalled();
  yun.type(after);
  expect(give).toHaveBeenCalledWith(yun.player);
});

it('at the login, gives players the present for a screen that they have already unlocked', () => {
  const give = vi.fn();
  const yun = new ServerBed([
    ...features,
    (game) => giveOnUnlock(game, ScreenId.TITLE, give),
  ]).join();
  yun.type('@ level 10');
  yun.leave();
  // Reaching level 10 has already called `give`. Without this reset, the check would pass even if
  // the login gave nothing.
  give.mockClear();
  yun.login();
  expect(give).toHaveBeenCalledWith(yun.player);
});
