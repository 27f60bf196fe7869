import { resources } from '#engine/files/resources';
import { getResUrl } from '#tables/getResUrl';
import { resMgr } from '#world/render/frames/ResMgr';
import { sheetsOf, whenLoaded } from '#world/units/figureFiles';
import { readCast } from './cast';

/** Loads the pictures of the old battle one after the other, while the player reads the introduction. */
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

  /**
   * Releases pictures that were loaded but never drawn, because the player has skipped the battle. Pictures that were
   * drawn belong to the cache of the world.
   */
  private release(): void {
    for (const sheet of this.fetched) {
      if (!resMgr.getRes(sheet)) resources.destroyRes(getResUrl(sheet));
    }
  }
}
