import type { Rectangle } from '#engine/geometry';
import type { MapInfo } from './MapInfo';
import { TileMapLayerDown } from './TileMapLayerDown';

/** The ground on which units stand. */
export class TileMapLayerUp extends TileMapLayerDown {
  protected override readonly ground = 'near';

  override setRect(view: Readonly<Rectangle>): void {
    if (this.mapInfo) this.showTiles(this.mapInfo, view);
  }

  /** Where it is the only ground, its pictures lie with those of far ones. */
  protected override getUri(map: MapInfo, column: number, row: number): string {
    return map.hasPng ? map.getUriUp(column, row) : map.getUriDown(column, row);
  }
}
