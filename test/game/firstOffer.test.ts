/*
 * Checks that the page for the first payment waits while the bag is open, even across a reconnect,
 * appears once the bag is closed, and stays away after another reconnect.
 */
import { expect, it } from 'vitest';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { bed } from '../gameBed';

const { BAG, FIRST_CHARGE, WELCOME } = ScreenId;

it('offers the first payment only once: after the open page was closed, and not again after a reconnect', async () => {
  await bed.enterAsNewPlayer();
  await bed.until(() => bed.isOpen(WELCOME));
  bed.tap(WELCOME, 'm_btnStart');
  bed.type('@ task 400');
  bed.open(BAG);
  await bed.until(() => bed.isOpen(BAG));

  const reconnect = async () => {
    bed.cutLine();
    await bed.live(5000);
  };
  await reconnect();
  expect([bed.isOpen(BAG), bed.isOpen(FIRST_CHARGE)]).toEqual([true, false]);
  // Nothing but closing the bag happens before the wait, so this alone must bring up the page.
  toggle(BAG, -1);
  await bed.until(() => bed.isOpen(FIRST_CHARGE));
  toggle(FIRST_CHARGE, -1);
  await reconnect();
  expect(bed.isOpen(FIRST_CHARGE)).toBe(false);
});
