/*
 * Brings a player into a camp war in two steps that several tests share. The first must run before
 * the second, since it puts the player in a camp and starts the war; each step checks its own
 * outcome.
 */
import { expect } from 'vitest';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { CampBattleProxy } from '#social/campwar/CampBattleProxy';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';
import { bed } from '../gameBed';

/** Puts a member of a camp on the field right after the start of the war. */
export async function beginWar(): Promise<void> {
  await bed.enterAsNewPlayer();
  for (const line of ['@ stage 46', '@ task 3010', '@ level 45', '@ camp 1', '@ war']) {
    bed.type(line);
  }
  await bed.live(15_000);
  expect(singleton(CampBattleProxy).isOpen).toBe(true);
}

/**
 * Sends the request to enter and fails at once if the battle map is not reached within three
 * seconds.
 */
export async function enterWar(): Promise<void> {
  getProxySync(ServiceId.CAMP_BATTLE)!.tribeBattleEnter_C2S();
  await bed.live(3000);
  expect(MapManager.mapType).toBe(MapType.CAMP_BATTLE);
}
