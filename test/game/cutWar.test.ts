import { beforeEach, expect, it } from 'vitest';
import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { CampBattleProxy } from '#social/campwar/CampBattleProxy';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';
import { bed } from '../gameBed';

const PANELS = [ScreenId.IN_CAMP_BATTLE, ScreenId.CAMP_BATTLE_CHOOSE, ScreenId.REVIVE_2];

beforeEach(async () => {
  await bed.enterAsNewPlayer();
  for (const line of ['@ stage 46', '@ task 3010', '@ level 45', '@ camp 1', '@ war']) {
    bed.type(line);
  }
  await bed.live(15_000);
  expect(singleton(CampBattleProxy).isOpen).toBe(true);
});

async function enter(): Promise<void> {
  getProxySync(ServiceId.CAMP_BATTLE)!.tribeBattleEnter_C2S();
  await bed.live(3000);
  expect(MapManager.mapType).toBe(MapType.CAMP_BATTLE);
}

it('a line that is cut in the war leaves nothing behind, and the hero may come back', async () => {
  for (const hasFallen of [false, true]) {
    await enter();
    if (hasFallen) bed.type('@ lose');
    await bed.live(2000);
    expect(bed.isOpen(ScreenId.REVIVE_2)).toBe(hasFallen);
    bed.cutLine();
    await bed.live(5000);
    expect(MapManager.mapType).toBe(MapType.FIELD);
    expect(PANELS.filter(bed.isOpen)).toEqual([]);
  }
  await enter();
  bed.server!.game.clock.skip(20 * 60_000);
  await bed.live(2000);
  expect(bed.isOpen(ScreenId.ALERT)).toBe(true);
  await bed.live(12_000);
  expect(MapManager.mapType).toBe(MapType.FIELD);
  expect(PANELS.filter(bed.isOpen)).toEqual([]);
}, 120_000);
