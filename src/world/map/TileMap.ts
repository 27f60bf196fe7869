import { Bitmap } from '#engine/display/Bitmap';
import type { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { off, once } from '#framework/core/Facade';
import { getResUrl } from '#tables/getResUrl';
import { type CachedPicture, resMgr } from '../render/frames/ResMgr';

/** One tile of the ground */
export class TileMap extends Bitmap implements CachedPicture {
  /** Whether the tile is in view, or next to the view */
  isStatic = false;
  private readonly url: string;
  private isDisposed = false;

  constructor(
    /** Path of the picture among the resources */
    readonly resID: string,
    private readonly targetWidth: number,
    private readonly targetHeight: number,
  ) {
    super();
    this.url = getResUrl(resID);
  }

  /** Loads the picture, but only after the small one of the whole map. May be called again after a failure. */
  load(): void {
    if (this.texture) return;
    if (Core.isLoadCompleteMiniMap) resources.getResByUrl(this.url, this.take, this);
    else {
      off(Events.MINI_MAP_LOADED, this.load, this);
      once(Events.MINI_MAP_LOADED, this.load, this);
    }
  }

  dispose(): void {
    this.isDisposed = true;
    this.removedFromParent();
    off(Events.MINI_MAP_LOADED, this.load, this);
    if (!this.texture) return;
    this.texture = null;
    resources.destroyRes(this.url);
  }

  private take(picture: Texture | undefined): void {
    if (!picture) return;
    if (this.isDisposed) {
      if (!resMgr.getRes(this.resID)) resources.destroyRes(this.url);
      return;
    }
    this.texture = picture;
    this.width = this.targetWidth;
    this.height = this.targetHeight;
  }
}
