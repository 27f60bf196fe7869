import type { Texture } from '#engine/display/Texture';
import type { TextureRegion } from '#engine/display/TextureRegion';
import { resources } from '#engine/files/resources';
import { getResUrl } from '#tables/getResUrl';
import { FileRequest } from './FileRequest';
import { type CachedPicture, resMgr } from './ResMgr';
import { sheetScaleOf } from './sheetScale';

/** One sheet of frames. Drawing them keeps it in the cache, or brings it back. */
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

  /** The sheet of a path, new unless the cache has it. */
  static get(resID: string): SplitUnitRes {
    const known = resMgr.getRes(resID);
    if (known) return known as SplitUnitRes;
    const sheet = new SplitUnitRes(resID);
    resMgr.regRes(resID, sheet);
    return sheet;
  }

  /** Gives a frame its part of the picture; false while that is not there. */
  bindTexture(frame: TextureRegion): boolean {
    if (this.picture) frame.source = this.picture;
    else this.request.ask();
    return this.picture !== undefined;
  }

  dispose(): void {
    this.isDisposed = true;
    if (this.picture) resources.destroyRes(this.url);
  }

  /** Another sheet may have been made for the same picture after this one was released. */
  private take(picture: Texture): void {
    if (this.isDisposed) {
      if (!resMgr.getRes(this.resID)) resources.destroyRes(this.url);
      return;
    }
    picture.resolution = sheetScaleOf(this.resID);
    this.picture = picture;
  }
}
