import type { Rectangle } from '#engine/geometry';
import type { MapInfo } from './MapInfo';
import { TileMapLayerDown } from './TileMapLayerDown';

/** The ground on which units stand. */
export class TileMapLayerUp extends TileMapLayerDown {
  protected override readonly ground = 'near';

  override setRect(view: Readonly<Rectangle>): void {
    if (this.mapInfo) this.showTiles(this.mapInfo, view);
  }

  /**
   * Returns the path of a tile picture. If the map has only one layer, its pictures are in the folder of the far layer.
   */
  protected override getUri(map: MapInfo, column: number, row: number): string {
    return map.hasPng ? map.getUriUp(column, row) : map.getUriDown(column, row);
  }
}
