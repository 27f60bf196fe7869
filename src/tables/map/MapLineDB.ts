import type { MapInfo } from '#world/map/MapInfo';
import { BaseDB } from '../BaseDB';
import type { MapLineCfg } from './MapLineCfg';
import { MapType } from './MapType';

export class MapLineDB extends BaseDB {
  private readonly lines = this.table('MapLine');
  private readonly maps = this.table('maps');

  getMapLineCfg(id: number | string): MapLineCfg | undefined {
    return this.lines[id];
  }

  /** Returns the ground of a map. Several maps may share one. */
  getMapInfo(id: number | string): MapInfo | undefined {
    const path = this.lines[id]?.resPath;
    if (!path) return this.maps[id];
    const map = this.maps[path];
    map?.setResPath(path);
    return map;
  }

  isFubenMap(id: number | string): boolean {
    const type = this.lines[id]?.mapType;
    return type === MapType.STAGE || type === MapType.INSTANCE;
  }

  isNormal(id: number | string): boolean {
    const line = this.lines[id];
    return line !== undefined && line.mapType <= MapType.FIELD;
  }
}
