import { DisplayObject } from '#engine/display/DisplayObject';
import { type Sway, SwayingPicture } from '#engine/display/SwayingPicture';
import type { Texture } from '#engine/display/Texture';
import { Global } from '#framework/clock/Global';
import { tickMgr } from '#framework/clock/tickMgr';

const DESIGN = { width: 640, height: 1136 };
/** Area of the whole picture. */
const AREA = { x: 0, y: 0, ...DESIGN };
const FADE_MS = 2000;
/** Duration of the camera movement, which is longer than reading takes, so that it never stops. */
const APPROACH_MS = 12_000;
const NEAR = 1.1;
/** Vertical position towards which the camera moves, as a share of the height. */
const FOCUS = 0.66;

/** A picture that fills the screen. Its painted figures move slightly, and the camera slowly zooms in. */
export class StoryView extends DisplayObject {
  /** Holds the picture and its figures. Positions are in pixels of the picture. */
  private readonly content = this.addChild(new DisplayObject());
  private picture: SwayingPicture | undefined;

  show(texture: Texture | null, sways: readonly Sway[], actors?: DisplayObject): void {
    this.clear();
    if (texture) this.picture = this.content.addChild(new SwayingPicture(texture, AREA, sways));
    if (actors) this.content.addChild(actors);
    if (sways.length > 0) tickMgr.add(this.breathe, this);
    this.alpha = 0;
    this.scaleX = this.scaleY = 1;
    Global.getTween(this).to({ alpha: 1 }, FADE_MS);
    Global.getTween(this).to({ scaleX: NEAR, scaleY: NEAR }, APPROACH_MS);
  }

  private breathe(): void {
    this.picture?.sway(Global.now);
  }

  fit(width: number, height: number): void {
    const { content } = this;
    const scale = Math.max(width / DESIGN.width, height / DESIGN.height);
    content.scaleX = content.scaleY = scale;
    content.x = (width - DESIGN.width * scale) / 2;
    this.pivotX = width / 2;
    this.pivotY = height * FOCUS;
  }

  clear(): void {
    Global.removeTweens(this);
    tickMgr.remove(this.breathe, this);
    this.picture?.dispose();
    this.picture = undefined;
  }
}
