import type { Texture } from '#engine/display/Texture';
import type { TextureRegion } from '#engine/display/TextureRegion';
import { resources } from '#engine/files/resources';
import { getResUrl } from '#tables/getResUrl';
import { FileRequest } from './FileRequest';
import { type CachedPicture, resMgr } from './ResMgr';
import { sheetScaleOf } from './sheetScale';

/** One sheet of frames. Drawing a frame keeps its sheet in memory, or loads it again. */
export class SplitUnitRes implements CachedPicture {
  lastUseTime = Number.NaN;
  private readonly url: string;
  private readonly request: FileRequest<Texture>;
  private picture: Texture | undefined;
  private isDisposed = false;

  private constructor(private readonly resID: string) {
    this.url = getResUrl(resID);
    this.request = new FileRequest<Texture>(this.url, 'image', (picture) => this.take(picture));
  }

  /** Returns the sheet for a path, and creates it if necessary. */
  static get(resID: string): SplitUnitRes {
    const known = resMgr.getRes(resID);
    if (known) return known as SplitUnitRes;
    const sheet = new SplitUnitRes(resID);
    resMgr.regRes(resID, sheet);
    return sheet;
  }

  /** Connects a frame with the picture of this sheet. Returns false while the picture is loading. */
  bindTexture(frame: TextureRegion): boolean {
    if (this.picture) frame.source = this.picture;
    else this.request.ask();
    return this.picture !== undefined;
  }

  dispose(): void {
    this.isDisposed = true;
    if (this.picture) resources.destroyRes(this.url);
  }

  /**
   * Stores the loaded picture. If this sheet has been released meanwhile, the picture is released, too, unless a new
   * sheet needs it.
   */
  private take(picture: Texture): void {
    if (this.isDisposed) {
      if (!resMgr.getRes(this.resID)) resources.destroyRes(this.url);
      return;
    }
    picture.resolution = sheetScaleOf(this.resID);
    this.picture = picture;
  }
}
