/*
 * Loads resources and fills the tables in a fixed order, where later steps use what earlier ones
 * brought in. A load that fails rejects the promise and leaves the remaining steps undone.
 */
import { loadResourceConfig } from '#boot/start/files';
import { resources } from '#engine/resources';
import { ui } from '#engine/ui/ui';
import { singleton } from '#framework/core/singleton';
import { installProcessors } from '#framework/resource/installProcessors';
import { ConfigUtils } from '#tables/ConfigUtils';
import { DataParser } from '#tables/DataParser';
import { initData } from '#tables/registry';
import { MapInfo } from '#world/map/MapInfo';
import { AniInfo } from '#world/render/AniInfo';
import { PstInfo } from '#world/render/PstInfo';

/** The game's tables and its common pictures, loaded as the game does it. */
export async function loadTables(): Promise<void> {
  installProcessors();
  await loadResourceConfig();
  // Each group is awaited before the next one starts.
  for (const group of ['preloader', 'firstbatch', 'preload']) await resources.loadGroup(group);
  ui.addPackage('libbasic');
  // The lookup of 'game' asserts a result, so it has to follow the loading above.
  singleton(ConfigUtils).setData(resources.getRes('game')!);
  initData({ maps: MapInfo, pst: PstInfo, ani: AniInfo });
  singleton(DataParser).forBasic('basic');
  await singleton(DataParser).forCfgs('cfgs');
}
