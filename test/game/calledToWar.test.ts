import { beforeEach, expect, it } from 'vitest';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { bed } from '../gameBed';
import { beginWar } from './campWars';

beforeEach(beginWar);

it('who uses a page while the camp is called is asked afterwards', async () => {
  toggle(ScreenId.BAG, 1);
  await bed.live(130_000);
  expect([ScreenId.BAG, ScreenId.ALERT].map(bed.isOpen)).toEqual([true, false]);
  // The first offer has waited, too, and comes before.
  for (const page of [ScreenId.BAG, ScreenId.FIRST_CHARGE]) {
    toggle(page, -1);
    await bed.live(3000);
  }
  expect(bed.isOpen(ScreenId.ALERT)).toBe(true);
}, 120_000);
