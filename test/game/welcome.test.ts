/*
 * Counts the cast commands that reach the server: none may come during five seconds of the open
 * welcome, and at least one must follow the tap on its button.
 */
import { expect, it, vi } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import { bed } from '../gameBed';

const CAST = 1301;

it('the hero does not attack the first monsters while the player reads the welcome', async () => {
  await bed.enterAsNewPlayer();
  const answer = vi.spyOn(bed.server!.game, 'answer');
  const casts = () => answer.mock.calls.filter(([, command]) => command === CAST).length;
  await bed.until(() => bed.isOpen(ScreenId.WELCOME));
  await bed.live(5000);
  expect(casts()).toBe(0);
  bed.tap(ScreenId.WELCOME, 'm_btnStart');
  await bed.until(() => casts() > 0);
});
