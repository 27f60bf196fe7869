/*
 * Keeps an event's screen open over midnight, one for each entry of `nights`, and searches it for
 * visible lists without rows. The clock is moved close to the end of the day, the screen is
 * opened, and `look` examines it before midnight, just after it and about 15 seconds later. A
 * screen that has closed by then adds nothing to the findings. The entries have to stay in
 * ascending order, because the clock only moves forwards.
 */
import { expect, it } from 'vitest';
import { List } from '#engine/ui/List';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { bed } from '../gameBed';
import { partsOf } from '../partsOf';

/** Event screens that the player leaves open at the end of a day, by day of the server */
const nights: readonly (readonly [day: number, screen: keyof typeof ScreenId])[] = [
  [2, 'SEVEN_LOGIN'],
  [3, 'ALL_ACTIVITY'],
  [4, 'SEVEN_DAY_TARGET'],
  [5, 'VQ_FESTIVAL'],
  [6, 'GIFT_ACTIVITY'],
  [7, 'SEVEN_ACTIVITY'],
  [8, 'SEVEN_DAY_TARGET'],
  [9, 'GROUP_PURCHASE'],
  [10, 'UP_RANK'],
  [11, 'UP_RANK'],
  [12, 'CHECKER_BOARD'],
  [13, 'LUN_XUN'],
  [14, 'GIFT_ACTIVITY'],
  [15, 'LOTTERY_TICKET'],
  [18, 'VQ_FESTIVAL'],
  [19, 'VQ_FESTIVAL'],
  [21, 'ALL_ACTIVITY'],
];

/**
 * Returns the visible lists on a screen that have no rows. The lottery's list of wins is left out, because it may be
 * empty.
 */
const emptyLists = (screen: number): string[] =>
  [...partsOf(bed.skinOf(screen))].flatMap(({ part, path }) =>
    part instanceof List && part.display.isShown && part.count === 0 && path !== 'winList'
      ? [path]
      : [],
  );

it('the screen of an event that is open at midnight continues or closes, but shows no empty list', async () => {
  await bed.enterAsNewPlayer();
  await bed.live(3000);
  for (const line of ['@ stage 90', '@ task 400']) bed.type(line);
  const found: string[] = [];
  for (const [day, name] of nights) {
    const screen = ScreenId[name];
    const { game } = bed.server!;
    // A night ends on the following day, so neighbouring entries need no command: night 2 leads
    // into day 3. After night 15 it is day 16, and the command jumps to 18.
    if (game.clock.day < day) bed.type(`@ day ${day}`);
    await bed.live(8000, 100);
    const [player] = game.players.online;
    // Stops 30 seconds before midnight. The next line uses 23 of them, which leaves about 7 for
    // opening the screen and the first look.
    game.skip(player!, game.clock.startOf(day + 1) - game.clock.now - 30_000);
    await bed.live(23_000, 100);
    bed.open(screen);
    await bed.watch(() => bed.isOpen(screen));
    const look = (when: string) => {
      const lists = bed.isOpen(screen) ? emptyLists(screen) : [];
      found.push(...lists.map((list) => `${name} ${when} ${day}: ${list}`));
    };
    await bed.live(1000, 100);
    look('before the end of');
    await bed.watch(() => game.clock.day === day + 1);
    await bed.live(1000, 100);
    look('right after');
    await bed.live(14_000, 100);
    look('after the refresh that follows');
    // Closes the screen if it survived midnight, so that it can't cover the one of the next night.
    toggle(screen, -1);
  }
  expect(found).toEqual([]);
}, 300_000);
