import { resources } from '#engine/files/resources';
import { singleton } from '#framework/core/singleton';
import { ConfigUtils } from '#tables/ConfigUtils';
import { MapLineDB } from '#tables/map/MapLineDB';
import { resMgr } from '../render/frames/ResMgr';
import { gameEngine } from '../render/view/GameEngine';

/** Whoever leaves a field for a fight soon comes back: what they saw there stays in memory until they leave again. */
export function keepField(from: number, to: number): void {
  const maps = singleton(MapLineDB);
  if (!maps.isNormal(from) || maps.isNormal(to)) return;
  const { miniUrl } = gameEngine.backgroundMini;
  const config = singleton(ConfigUtils);
  resources.keep([miniUrl, ...resMgr.listSeen().map((path) => config.getResUrl(path))]);
}
