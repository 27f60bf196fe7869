import { resources } from '#engine/files/resources';
import { getResUrl } from '#tables/getResUrl';
import { resMgr } from '#world/render/frames/ResMgr';
import { sheetsOf, whenLoaded } from '#world/units/figureFiles';
import { readCast } from './cast';

/** Fetches whoever fights in the old battle while the player still reads what was before, one file after another. */
export class CastPictures {
  private readonly fetched: string[] = [];
  private isOver = false;

  async fetch(): Promise<void> {
    for (const sheet of await sheetsOf(readCast())) {
      if (this.isOver) break;
      this.fetched.push(sheet);
      await whenLoaded(sheet);
    }
    if (this.isOver) this.release();
  }

  dispose(): void {
    this.isOver = true;
    this.release();
  }

  /** What has been drawn belongs to the world's cache. Whoever skips the battle never sees the rest. */
  private release(): void {
    for (const sheet of this.fetched) {
      if (!resMgr.getRes(sheet)) resources.destroyRes(getResUrl(sheet));
    }
  }
}
