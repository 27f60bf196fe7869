/*
 * Checks that the question about joining a war waits behind an open page. The war is begun before
 * the test, the bag is opened over the field, and the question may appear only once pages are
 * closed.
 */
import { beforeEach, expect, it } from 'vitest';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { InvitationStrip } from '#ui/alert/InvitationStrip';
import { closePages } from '#world/overlayQueue';
import { bed } from '../gameBed';
import { beginWar } from './campWars';

beforeEach(beginWar);

it("asks a player whether to join the camp's war only after the player has closed the open page", async () => {
  toggle(ScreenId.BAG, 1);
  await bed.live(130_000);
  const isAsked = () => singleton(InvitationStrip).isAsking;
  // The open bag is checked too, since a bag that had closed by itself would prove nothing about
  // the waiting.
  expect([bed.isOpen(ScreenId.BAG), isAsked()]).toEqual([true, false]);
  // Messages that were queued earlier are shown first.
  for (let page = 0; page < 5 && !isAsked(); page++) {
    closePages();
    await bed.live(3000);
  }
  expect(isAsked()).toBe(true);
}, 120_000);
