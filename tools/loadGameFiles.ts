import { addFguiPackage, loadResourceConfig } from '#boot/start/files';
import { resources } from '#engine/files/resources';
import { singleton } from '#framework/core/singleton';
import { installProcessors } from '#framework/resource/installProcessors';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { ConfigUtils } from '#tables/ConfigUtils';
import { DataParser } from '#tables/DataParser';
import { initData } from '#tables/registry';
import { MapInfo } from '#world/map/MapInfo';
import { AniInfo } from '#world/render/frames/AniInfo';
import { PstInfo } from '#world/render/frames/PstInfo';

/** Loads tables, texts and common pictures, for test pages that show only some of the game. */
export async function loadGameFiles(): Promise<void> {
  installProcessors();
  await loadResourceConfig();
  for (const group of ['preloader', 'firstbatch', 'preload']) await resources.loadGroup(group);
  for (const group of ['firstbatch', 'preload']) addFguiPackage(group);
  singleton(ConfigUtils).setData(resources.getRes('game')!);
  initData({ maps: MapInfo, pst: PstInfo, ani: AniInfo });
  singleton(DataParser).forBasic('basic');
  await singleton(DataParser).forCfgs('cfgs');
  CodeUtil.regMsgDict(resources.getRes('code')!);
}
