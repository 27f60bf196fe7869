/*
 * Follows one rune fragment from the fight that yields it to the rune made from it. Commands give
 * the player fragments of the rune, the capture tab of the arena screen leads to a list of
 * opponents, and a forced win brings the fragment into the bag. Combining then uses that fragment
 * up.
 */
import { expect, it, vi } from 'vitest';
import { mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { TreasureModel } from '#social/capture/TreasureModel';
import { MapType } from '#tables/map/MapType';
import { BagProxy } from '#ui/bag/BagProxy';
import { MapManager } from '#world/map/MapManager';
import { tap } from '../finger';
import { bed } from '../gameBed';

it('a victory brings the missing fragment of a rune, and the player can then put the rune together', async () => {
  await bed.enterAsNewPlayer();
  for (const line of ['@ stage 60', '@ task 3010', '@ level 50', '@ fragments 40104']) {
    bed.type(line);
  }
  await bed.celebrate();
  const bag = singleton(BagProxy);
  const model = singleton(TreasureModel);
  const missing = '401041';
  mediatorExec(ScreenId.ARENA, false, 'setTab', true, 2);
  await bed.live(2000);
  const page = bed.skinOf(ScreenId.ARENA);
  // The index in the model's list is used as the index in the screen's list, so both must have the
  // same order.
  tap(page.m_list.itemAt(model.findTreasure().findIndex(({ id }) => id === '40104')));
  tap(page.m_com.m_item0);
  await bed.live(2000);
  expect(model.targetDic).toHaveLength(5);
  tap(bed.skinOf(ScreenId.TREASURE_TARGET).m_list.itemAt(4).m_btn_one);
  await bed.watch(() => MapManager.mapType === MapType.ARENA_INSTANCE);
  // Wins before the opponent could.
  await bed.live(3000);
  // Set only once the fight runs, so that the draws made from here on, at the victory, do not
  // depend on luck.
  vi.spyOn(bed.server!.game, 'random').mockReturnValue(0);
  bed.type('@ win');
  await bed.watch(() => bed.isOpen(ScreenId.TREASURE_RESULT));
  await bed.watch(() => MapManager.mapType === MapType.FIELD);
  await bed.live(2000);
  expect(bed.isOpen(ScreenId.ARENA)).toBe(true);
  expect(bag.getItemCountByItemID(missing)).toBe(1);
  // Compared with a count from before, so the check also holds if the bag already has such a rune.
  const before = bag.getItemCountByItemID('40104');
  bed.tap(ScreenId.ARENA, 'm_btn_hecheng');
  await bed.live(1000);
  expect(bag.getItemCountByItemID('40104')).toBe(before + 1);
  expect(bag.getItemCountByItemID(missing)).toBe(0);
}, 240_000);
