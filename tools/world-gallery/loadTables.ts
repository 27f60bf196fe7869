import { resources } from '#engine/resources';
import { singleton } from '#framework/core/singleton';
import { installProcessors } from '#framework/resource/installProcessors';
import { ConfigUtils } from '#tables/ConfigUtils';
import { DataParser } from '#tables/DataParser';
import { initData } from '#tables/registry';
import { MapInfo } from '#world/map/MapInfo';
import { AniInfo } from '#world/render/AniInfo';
import { PstInfo } from '#world/render/PstInfo';

/** The game's tables, loaded as the game does it. */
export async function loadTables(): Promise<void> {
  installProcessors();
  const files = [
    { name: 'game', type: 'json', url: 'game.json' },
    { name: 'basic', type: 'json', url: 'basic.json' },
    { name: 'cfgs', type: 'zip', url: 'cfgs.zip' },
  ];
  const tables = files.map(({ name }) => name);
  resources.addConfig({ resources: files, groups: { tables } }, 'resource/config/');
  await resources.loadGroup('tables');
  singleton(ConfigUtils).setData(resources.getRes('game')!);
  initData({ maps: MapInfo, pst: PstInfo, ani: AniInfo });
  singleton(DataParser).forBasic('basic');
  await singleton(DataParser).forCfgs('cfgs');
}
