import { Bitmap } from '#engine/display/Bitmap';
import { DisplayObject } from '#engine/display/DisplayObject';
import type { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';
import { ui } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { ResPrefix } from '#framework/util/resourceNames';
import { getResUrl } from '#tables/getResUrl';
import { storyPicture } from './storyPicture';

const FADE_MS = 2000;
const READ_MS = 3000;
const ABOVE_MIDDLE = 70;

/** Fades the battle to the landscape of the first chapter, and shows a last sentence. */
export class EndCaption {
  private readonly scene = new DisplayObject();
  private readonly page = ui.create('mainui', 'storyPage');
  private readonly text = new Bitmap();
  private readonly url = storyPicture('storyendtxt1.png');
  private onEnd: (() => void) | undefined;

  constructor() {
    this.scene.addChild(this.page.display);
    this.scene.addChild(this.text);
  }

  show(onEnd: () => void): void {
    const { stage } = resizeMgr;
    this.onEnd = onEnd;
    this.page.setSize(stage.width, stage.height);
    this.page.m_place.url = getResUrl(`${ResPrefix.P}chaptertransition/place1.jpg`);
    this.page.alpha = this.text.alpha = 0;
    stage.addChild(this.scene);
    Global.getTween(this.page)
      .to({ alpha: 1 }, FADE_MS)
      .call(() => resources.getResByUrl(this.url, this.write, this));
  }

  private write(picture: Texture | undefined): void {
    const { text, scene } = this;
    if (!scene.stage) return;
    text.texture = picture ?? null;
    text.x = (scene.stage.width - text.width) / 2;
    text.y = scene.stage.height / 2 - ABOVE_MIDDLE;
    scene.on('tap', this.end, this);
    Global.getTween(text).to({ alpha: 1 }, FADE_MS).wait(READ_MS).call(this.end, this);
  }

  private end(): void {
    this.onEnd?.();
  }

  dispose(): void {
    this.onEnd = undefined;
    Global.removeTweens(this.page);
    Global.removeTweens(this.text);
    this.scene.off('tap', this.end, this);
    this.scene.removedFromParent();
    this.page.m_place.url = '';
    if (this.text.texture) resources.destroyRes(this.url);
    this.text.texture = null;
  }
}
