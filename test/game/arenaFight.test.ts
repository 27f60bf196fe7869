/*
 * Plays one arena challenge from the welcome screen to the final rank. Chat-like commands first
 * raise a new player far enough, then a tap on a row of the ranker list starts the fight, and from
 * there the test only waits. The waits follow the order of events: result screen, return to the
 * field, arena screen open again.
 */
import { expect, it } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { ArenaProxy } from '#social/arena/ArenaProxy';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';
import { tap } from '../finger';
import { bed } from '../gameBed';

it('a player challenges the nearest rival, both fight automatically, and the winner gets the better rank', async () => {
  await bed.enterAsNewPlayer();
  // Screens that open after the welcome of an advanced player would cover the fight and its result.
  await bed.until(() => bed.isOpen(ScreenId.WELCOME));
  bed.tap(ScreenId.WELCOME, 'm_btnStart');
  for (const line of ['@ stage 21', '@ task 195', '@ level 30']) bed.type(line);
  await bed.celebrate();
  bed.open(ScreenId.ARENA);
  await bed.live(2000);
  // Read before the fight, because the winner is expected to end up with the rank that this rival
  // held at the time of the challenge.
  const { rank } = singleton(ArenaProxy).rankDTOs.at(-1)!;
  tap(bed.skinOf(ScreenId.ARENA).m_rankerList.itemAt(5).m_btnTiaozhan);
  await bed.live(3000);
  expect([MapManager.mapType, bed.isOpen(ScreenId.ARENA)]).toEqual([MapType.ARENA, false]);
  await bed.watch(() => bed.isOpen(ScreenId.CUSTOMS_RESULT));
  await bed.watch(() => MapManager.mapType === MapType.FIELD);
  await bed.watch(() => bed.isOpen(ScreenId.ARENA));
  expect(singleton(ArenaProxy)).toMatchObject({ myRank: rank, highestInHistory: rank });
}, 120_000);
