import { expect, it } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import { bed } from '../gameBed';
import { findOverlaps } from '../overlaps';

it('places an encounter and a red envelope side by side', async () => {
  await bed.enterAsNewPlayer();
  for (const line of ['@ stage 39', '@ task 400', '@ adventure 2', '@ envelope']) {
    bed.type(line);
    await bed.live(10_000);
  }
  const signs = [ScreenId.ADVENTURE_TIPS, ScreenId.RED_ENVELOPE_ICON];
  expect(signs.filter((id) => !bed.isOpen(id))).toEqual([]);
  expect([1136, 1422].flatMap(findOverlaps)).toEqual([]);
}, 240_000);
