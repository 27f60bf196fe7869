import { Bitmap } from '#engine/display/Bitmap';
import { DisplayObject } from '#engine/display/DisplayObject';
import type { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { Handwriting } from '#ui/story/Handwriting';
import { breaths } from './breaths';
import { Duel } from './Duel';
import { Sparks } from './Sparks';
import { StoryView } from './StoryView';
import { storyFighter, storyPicture, storyScene } from './storyPicture';

const PICTURES = 3;
const LAST_FADE_MS = 1000;
const READ_MS = 5000;
const GROUND_HEIGHT = 353;
const TEXT = { width: 602, height: 138 };

/**
 * Introduction with three pictures, each with a text that appears letter by letter. A tap shows the whole text, and the
 * next tap continues with the next picture.
 */
export class BgAnimation {
  private readonly scene = new DisplayObject();
  private readonly views = this.scene.addChild(new DisplayObject());
  private behind = this.views.addChild(new StoryView());
  private front = this.views.addChild(new StoryView());
  private readonly sparks = this.scene.addChild(new Sparks());
  private readonly ground = this.scene.addChild(new Bitmap());
  private readonly text = this.scene.addChild(new Handwriting());
  private readonly duel = new Duel();
  private readonly used = new Set<string>();
  private picture = 0;

  constructor(private onEnd: (() => void) | undefined) {}

  start(): void {
    layerTree.getLayer(LayerId.MAIN_SCREEN)!.addChild(this.scene);
    resizeMgr.add(this.resized, this);
    this.scene.on('tap', this.tapped, this);
    this.load(storyPicture('storytxtbg.png'), (texture) => {
      this.ground.texture = texture;
      this.fit();
    });
    this.next();
  }

  private next(): void {
    Global.clearCallLater(this.next, this);
    this.text.clear();
    const number = ++this.picture;
    if (number > PICTURES) {
      this.fadeOut();
      return;
    }
    this.load(storyScene(number, Core.hero!.gender), (texture) => {
      if (this.picture === number) this.crossFade(texture);
    });
    this.load(storyPicture(`storytxt${number}.png`), (texture) => {
      if (this.picture !== number) return;
      if (texture) this.text.write(texture, () => this.rest());
      else this.rest();
    });
    if (number === PICTURES - 1) this.fetchFighters();
  }

  /** Loads the fighters, so that they are there when their picture appears. */
  private fetchFighters(): void {
    const { hero, demon } = this.duel;
    this.load(storyFighter(Core.hero!.gender), (texture) => {
      hero.pictures = texture;
    });
    this.load(storyPicture('demon.png'), (texture) => {
      demon.pictures = texture;
    });
  }

  private rest(): void {
    Global.callLater(this.next, READ_MS, this);
  }

  private crossFade(picture: Texture | null): void {
    [this.behind, this.front] = [this.front, this.behind];
    const isLast = this.picture === PICTURES;
    this.views.addChild(this.front);
    this.front.show(picture, breaths[this.picture - 1]!, isLast ? this.duel : undefined);
    if (isLast) this.duel.start();
    this.fit();
  }

  private fadeOut(): void {
    this.scene.off('tap', this.tapped, this);
    // Removes the second picture, which would show through the last one while that fades out.
    this.behind.clear();
    Global.getTween(this.scene)
      .to({ alpha: 0 }, LAST_FADE_MS)
      .call(() => {
        const { onEnd } = this;
        this.dispose();
        onEnd?.();
      });
  }

  private tapped(): void {
    if (this.text.isWriting) {
      this.text.finish();
      this.rest();
    } else if (this.text.stage) this.next();
  }

  private resized(): void {
    const { width, height } = resizeMgr.stage;
    this.sparks.rise(width, height);
    this.fit();
  }

  /** Resizes the pictures, which also cover the area of the notch. */
  private fit(): void {
    const { width, height } = resizeMgr.stage;
    this.scene.y = -resizeMgr.offsetY;
    this.scene.hitArea = { x: 0, y: 0, width, height };
    for (const view of [this.behind, this.front]) view.fit(width, height);
    this.ground.width = width;
    this.ground.y = height - GROUND_HEIGHT;
    this.text.x = (width - TEXT.width) / 2;
    this.text.y = height - TEXT.height;
  }

  private load(url: string, show: (texture: Texture | null) => void): void {
    this.used.add(url);
    resources.getResByUrl(url, (texture: Texture | undefined) => {
      if (this.scene.stage) show(texture ?? null);
      // The player has skipped the story while the picture was loading, so nobody needs it any more.
      else resources.destroyRes(url);
    });
  }

  dispose(): void {
    this.onEnd = undefined;
    Global.clearCallLater(this.next, this);
    Global.removeTweens(this.scene);
    this.sparks.stop();
    this.duel.dispose();
    resizeMgr.remove(this.resized, this);
    this.text.clear();
    this.scene.removedFromParent();
    for (const view of [this.behind, this.front]) view.clear();
    this.ground.texture = null;
    for (const url of this.used) resources.destroyRes(url);
    this.used.clear();
  }
}
