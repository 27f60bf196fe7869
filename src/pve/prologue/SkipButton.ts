import { Bitmap } from '#engine/display/Bitmap';
import type { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';
import { platformFlags } from '#framework/core/platform';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { storyPicture } from './storyPicture';

const FROM_RIGHT = 180;
const TOP = 20;

/** Button that skips the story. It is at the left edge if the app that runs the game has a menu in the right corner. */
export class SkipButton {
  private readonly picture = new Bitmap();
  private readonly isAtLeft = platformFlags().iswx || platformFlags().isqq;
  private readonly url = storyPicture(this.isAtLeft ? 'jumpStory-2.png' : 'jumpStory.png');

  constructor(private readonly onTap: () => void) {
    layerTree.getLayer(LayerId.TOP)!.addChild(this.picture);
    this.picture.on('tap', this.onTap);
    resizeMgr.add(this.fit, this);
    resources.getResByUrl(this.url, this.show, this);
  }

  private show(picture: Texture | undefined): void {
    if (this.picture.stage) this.picture.texture = picture ?? null;
  }

  private fit(): void {
    this.picture.x = this.isAtLeft ? 0 : resizeMgr.stage.width - FROM_RIGHT;
    this.picture.y = TOP;
  }

  dispose(): void {
    resizeMgr.remove(this.fit, this);
    this.picture.off('tap', this.onTap);
    this.picture.removedFromParent();
    this.picture.texture = null;
    resources.destroyRes(this.url);
  }
}
