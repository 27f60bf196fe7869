/*
 * Shows 13, 14 and then all event icons, and checks with `findOverlaps` on two stage heights that
 * they leave the signs beside them free.
 */
import { expect, it } from 'vitest';
import { facade } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import type { ActivityMediator } from '#ui/main/ActivityMediator';
import { bed } from '../gameBed';
import { findOverlaps } from '../overlaps';

it('the icons of events never cover the hints to encounters and red envelopes, however many events there are', async () => {
  await bed.enterAsNewPlayer();
  for (const line of ['@ stage 39', '@ task 400', '@ adventure 2', '@ envelope']) {
    bed.type(line);
    await bed.live(10_000);
  }
  await bed.celebrate();
  const signs = [ScreenId.ADVENTURE_TIPS, ScreenId.RED_ENVELOPE_ICON];
  // `findOverlaps` looks only at shown screens, so with a closed sign the checks below would pass
  // without testing anything.
  expect(signs.filter((id) => !bed.isOpen(id))).toEqual([]);
  const events = facade.getMediatorSync<ActivityMediator>(ScreenId.ACTIVITY)!.bar;
  for (const count of [13, 14, events.icons.length]) {
    events.icons.forEach(({ button }, index) => {
      button.visible = index < count;
    });
    events.layOut();
    expect([1136, 1422].flatMap(findOverlaps), `${count} events`).toEqual([]);
  }
}, 240_000);
