import { Bitmap } from '#engine/display/Bitmap';
import type { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { storyPicture } from './storyPicture';

const FROM_RIGHT = 180;
const TOP = 20;

/** Leads past the story from its first second on. */
export class SkipButton {
  private readonly picture = new Bitmap();
  private readonly url = storyPicture('jumpStory.png');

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
    this.picture.x = resizeMgr.stage.width - FROM_RIGHT;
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
