import type { Rectangle } from '#engine/geometry';
import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { resMgr } from '../render/frames/ResMgr';
import { MapLayer } from '../render/view/MapLayer';
import { DecorateElementMgr, type Ground } from './decorations/DecorateElementMgr';
import type { MapInfo } from './MapInfo';
import { TileMap } from './TileMap';

/** Maximum number of tiles. Up to this number, tiles that are out of view are kept, because the hero may return. */
const MAX_TILES = 30;

/** Columns and rows of tiles, including the last ones */
interface TileRange {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** The far ground of maps that have two layers. Tiles are created and released as the view moves. */
export class TileMapLayerDown extends MapLayer {
  protected mapInfo: MapInfo | undefined;
  protected readonly ground: Ground = 'far';
  /** Tiles by path, the oldest first */
  private readonly tiles = new Map<string, TileMap>();
  /** The tiles in view */
  private readonly range: TileRange = { left: -1, top: -1, right: -1, bottom: -1 };

  override enter(map: MapInfo): void {
    for (const path of this.tiles.keys()) resMgr.deleteRes(path);
    this.tiles.clear();
    this.range.left = -1;
    this.mapInfo = map;
  }

  override setRect(view: Readonly<Rectangle>): void {
    if (this.mapInfo?.hasPng) this.showTiles(this.mapInfo, view);
  }

  /** Whether all tiles in and next to the view have loaded */
  get isComplete(): boolean {
    for (const tile of this.tiles.values()) if (tile.isStatic && !tile.texture) return false;
    return this.tiles.size > 0;
  }

  protected getUri(map: MapInfo, column: number, row: number): string {
    return map.getUriDown(column, row);
  }

  /** Returns the paths of the tile pictures for a part of the map. */
  listTiles({ x, y, width, height }: Readonly<Rectangle>): string[] {
    const map = this.mapInfo;
    if (!map) return [];
    const paths: string[] = [];
    const { pWidth, pHeight } = map;
    for (
      let row = Math.trunc(y / pHeight);
      row <= Math.min((y + height) / pHeight, map.maxPicY);
      row++
    ) {
      for (
        let column = Math.trunc(x / pWidth);
        column <= Math.min((x + width) / pWidth, map.maxPicX);
        column++
      ) {
        paths.push(this.getUri(map, column, row));
      }
    }
    return paths;
  }

  protected showTiles(map: MapInfo, view: Readonly<Rectangle>): void {
    const { x, y, width, height } = view;
    const { pWidth, pHeight } = map;
    const { range } = this;
    const left = Math.trunc(x / pWidth);
    const top = Math.trunc(y / pHeight);
    const right = Math.trunc((x + width) / pWidth);
    const bottom = Math.trunc((y + height) / pHeight);
    const isSame =
      left === range.left && top === range.top && right === range.right && bottom === range.bottom;
    if (isSame) return;
    Object.assign(range, { left, top, right, bottom });
    this.placeTiles(map);
    if (Core.isPlayEffect) singleton(DecorateElementMgr).decorate(map, this.ground, view);
  }

  /**
   * Places the tiles in view, and one more on every side, which load in advance. Those stay invisible, so that they
   * take none of the graphics card's memory.
   */
  private placeTiles(map: MapInfo): void {
    const { left, top, right, bottom } = this.range;
    for (const tile of this.tiles.values()) tile.isStatic = tile.visible = false;
    for (let row = Math.max(0, top - 1); row <= Math.min(bottom + 1, map.maxPicY); row++) {
      for (
        let column = Math.max(0, left - 1);
        column <= Math.min(right + 1, map.maxPicX);
        column++
      ) {
        const tile = this.tileAt(map, column, row);
        tile.isStatic = true;
        tile.visible = row >= top && row <= bottom && column >= left && column <= right;
        tile.load();
      }
    }
    this.releaseTiles();
  }

  private tileAt(map: MapInfo, column: number, row: number): TileMap {
    const path = this.getUri(map, column, row);
    const known = this.tiles.get(path);
    if (known) return known;
    const tile = new TileMap(path, map.pWidth, map.pHeight);
    if (!resMgr.regRes(path, tile)) throw new Error(`资源注册失败: ${path}`);
    tile.x = column * map.pWidth;
    tile.y = row * map.pHeight;
    this.tiles.set(path, tile);
    return this.addChild(tile);
  }

  private releaseTiles(): void {
    for (const [path, tile] of this.tiles) {
      if (this.tiles.size <= MAX_TILES) return;
      if (tile.isStatic) continue;
      this.tiles.delete(path);
      resMgr.deleteRes(path);
    }
  }
}
