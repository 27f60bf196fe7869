/*
 * Plays three kinds of fights in one game, a duel, a capture and a breakthrough, and lets the
 * loading of resource groups fail while each one ends. The hero must get back to the field every
 * time and have life left after the last fight. Each round relies on the previous one having
 * returned to the field.
 */
import { expect, it, vi } from 'vitest';
import { resources } from '#engine/files/resources';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { ResourceError } from '#framework/util/promisify';
import { TreasureModel } from '#social/capture/TreasureModel';
import { DuelModel } from '#social/duel/DuelModel';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';
import { bed } from '../gameBed';

const FRAGMENT = '401041';

async function capture(): Promise<void> {
  const treasures = singleton(TreasureModel);
  const runes = getProxySync(ServiceId.RUNE)!;
  treasures.item = singleton(GoodsConfigParse).getDaojuConfigByID(FRAGMENT);
  runes.runeCaptureTargetInfo_C2S();
  await bed.live(500);
  // The first target is read after half a second of game time, in which the server's answer can
  // arrive.
  const { roleId: guid } = treasures.targetDic[0]!;
  runes.runeCaptureEnter_C2S({ guid: guid!, name: '', sex: 0, templateId: FRAGMENT });
}

function breakThrough(): void {
  bed.type('@ break');
  getProxySync(ServiceId.ACHIEVE_GOALS)!.transmigrateEnter_C2S();
}

it('the hero returns automatically when the result panel of its fight cannot be loaded', async () => {
  await bed.enterAsNewPlayer();
  for (const line of ['@ stage 60', '@ task 3010', '@ level 50', '@ duel']) bed.type(line);
  await bed.live(15_000);
  const fights: [mapType: number, enter: () => unknown, end: string][] = [
    [MapType.DUEL, () => singleton(DuelModel).startMatching(), '@ lose'],
    [MapType.ARENA_INSTANCE, capture, '@ lose'],
    [MapType.BREAKTHROUGH, breakThrough, '@ win'],
  ];
  for (const [mapType, enter, end] of fights) {
    await enter();
    await bed.watch(() => MapManager.mapType === mapType);
    // Loading fails only once the map of the fight is open, and `mockRestore` lets it work again
    // before the next fight has to load its own map.
    const load = vi.spyOn(resources, 'loadGroup').mockRejectedValue(new ResourceError('result'));
    await bed.live(4000);
    bed.type(end);
    await bed.watch(() => MapManager.mapType === MapType.FIELD);
    load.mockRestore();
  }
  expect(bed.core.unitEntity!.unit!.hp).toBeGreaterThan(0);
}, 120_000);
