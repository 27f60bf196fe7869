/*
 * Takes the hero into the camp war three times: twice the connection is cut, with a living and
 * then with a fallen hero, and the last time the clock runs on. Entering again after each cut is
 * itself the proof that the hero can rejoin.
 */
import { beforeEach, expect, it } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';
import { bed } from '../gameBed';
import { beginWar, enterWar } from './campWars';

const PANELS = [ScreenId.IN_CAMP_BATTLE, ScreenId.CAMP_BATTLE_CHOOSE, ScreenId.REVIVE_2];

beforeEach(beginWar);

it('after a connection was lost during the camp war, no panel stays open, and the hero can join again', async () => {
  for (const hasFallen of [false, true]) {
    await enterWar();
    if (hasFallen) bed.type('@ lose');
    await bed.live(2000);
    expect(bed.isOpen(ScreenId.REVIVE_2)).toBe(hasFallen);
    bed.cutLine();
    await bed.live(5000);
    expect(MapManager.mapType).toBe(MapType.FIELD);
    expect(PANELS.filter(bed.isOpen)).toEqual([]);
  }
  await enterWar();
  // This time nothing is cut: after the jump an alert must appear first, and 12 seconds later the
  // hero must be back on the field.
  bed.server!.game.clock.skip(20 * 60_000);
  await bed.live(2000);
  expect(bed.isOpen(ScreenId.ALERT)).toBe(true);
  await bed.live(12_000);
  expect(MapManager.mapType).toBe(MapType.FIELD);
  expect(PANELS.filter(bed.isOpen)).toEqual([]);
}, 120_000);
