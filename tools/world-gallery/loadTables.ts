import { resources } from '#engine/resources';
import { singleton } from '#framework/core/singleton';
import { installProcessors } from '#framework/resource/installProcessors';
import { ConfigUtils } from '#tables/ConfigUtils';
import { DataParser } from '#tables/DataParser';
import { initData } from '#tables/registry';
import { MapInfo } from '#world/map/MapInfo';
import { AniInfo } from '#world/render/AniInfo';
import { PstInfo } from '#world/render/PstInfo';

/** The tables of maps, figures and effects, loaded as the game does it. */
export async function loadTables(): Promise<void> {
  installProcessors();
  const files = ['game', 'basic'].map((name) => ({ name, type: 'json', url: `${name}.json` }));
  resources.addConfig(
    { resources: files, groups: { tables: ['game', 'basic'] } },
    'resource/config/',
  );
  await resources.loadGroup('tables');
  singleton(ConfigUtils).setData(resources.getRes('game')!);
  initData({ maps: MapInfo, pst: PstInfo, ani: AniInfo });
  singleton(DataParser).forBasic('basic');
}
