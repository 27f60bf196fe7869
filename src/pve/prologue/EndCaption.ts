import { Bitmap } from '#engine/display/Bitmap';
import { DisplayObject } from '#engine/display/DisplayObject';
import { Shape } from '#engine/display/Shape';
import type { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';
import { Global } from '#framework/clock/Global';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { storyPicture } from './storyPicture';

const FADE_MS = 2000;
const READ_MS = 3000;
const ABOVE_MIDDLE = 70;

/** Fades the battle to black, and shows a last sentence. */
export class EndCaption {
  private readonly scene = new DisplayObject();
  private readonly night = this.scene.addChild(new Shape());
  private readonly text = this.scene.addChild(new Bitmap());
  private readonly url = storyPicture('storyendtxt1.png');
  private onEnd: (() => void) | undefined;

  show(onEnd: () => void): void {
    const { stage } = resizeMgr;
    this.onEnd = onEnd;
    this.night.fillRectangle(0, 0, stage.width, stage.height, 0, 1);
    this.night.alpha = this.text.alpha = 0;
    stage.addChild(this.scene);
    Global.getTween(this.night)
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
    Global.removeTweens(this.night);
    Global.removeTweens(this.text);
    this.scene.off('tap', this.end, this);
    this.scene.removedFromParent();
    if (this.text.texture) resources.destroyRes(this.url);
    this.text.texture = null;
  }
}
