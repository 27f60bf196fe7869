import { Bitmap } from '#engine/display/Bitmap';
import type { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';
import type { Rectangle } from '#engine/geometry';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { getResUrl } from '#tables/getResUrl';
import { MapLayer } from '../render/view/MapLayer';
import { MapInfo } from './MapInfo';

/** The whole map in one small picture, which is shown at once, below the tiles that are still loading */
export class MapMiniLayer extends MapLayer {
  private readonly mini = this.addChild(new Bitmap());
  /** Address of the small picture */
  miniUrl = '';

  override enter({ resPath, width, height }: MapInfo): void {
    const url = getResUrl(`${MapInfo.RootPath}${resPath}/mini.jpg`);
    if (url !== this.miniUrl) this.release();
    Core.isLoadCompleteMiniMap = false;
    this.miniUrl = url;
    this.mini.width = width;
    this.mini.height = height;
    resources.getResByUrl(url, this.take, this);
  }

  /**
   * Aligns the small picture of the map with the near ground, on which units stand. Otherwise the picture would move
   * with the far ground, which scrolls at another speed.
   */
  alignWith(near: Readonly<Rectangle>, far: Readonly<Rectangle>): void {
    this.x = far.x - near.x;
    this.y = far.y - near.y;
  }

  private release(): void {
    this.mini.texture = null;
    resources.destroyRes(this.miniUrl);
  }

  /**
   * Shows the small picture when it has loaded. Then the tiles start to load, even if the small picture has failed. The
   * picture of a previous map is released instead.
   */
  private take(picture: Texture | undefined, url: string): void {
    if (url !== this.miniUrl) {
      resources.destroyRes(url);
      return;
    }
    this.mini.texture = picture ?? null;
    Core.isLoadCompleteMiniMap = true;
    dispatch(Events.MINI_MAP_LOADED);
  }
}
