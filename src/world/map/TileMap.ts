import { Bitmap } from '#engine/display/Bitmap';
import type { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { off, once } from '#framework/core/Facade';
import { getResUrl } from '#tables/getResUrl';
import { type CachedPicture, resMgr } from '../render/frames/ResMgr';

/** A piece of the ground. */
export class TileMap extends Bitmap implements CachedPicture {
  /** Lies in the part of the map that is seen, or beside it. */
  isStatic = false;
  private readonly url: string;
  private isDisposed = false;

  constructor(
    /** Its path among the resources. */
    readonly resID: string,
    private readonly targetWidth: number,
    private readonly targetHeight: number,
  ) {
    super();
    this.url = getResUrl(resID);
  }

  /** The whole map shows from afar first, so tiles wait for that picture. One that has failed may be tried again. */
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
