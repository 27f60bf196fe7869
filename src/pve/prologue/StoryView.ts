import { Bitmap } from '#engine/display/Bitmap';
import { DisplayObject } from '#engine/display/DisplayObject';
import type { Texture } from '#engine/display/Texture';
import { Global } from '#framework/clock/Global';
import { Duel } from './Duel';

const DESIGN = { width: 640, height: 1136 };
const FADE_MS = 2000;
/** Slower than anybody reads: the camera never stands still. */
const APPROACH_MS = 12_000;
const NEAR = 1.1;
/** Towards whom the camera moves, as a share of the height. */
const FOCUS = 0.6;

/** A picture that fills the screen, and that the camera slowly comes nearer to. */
export class StoryView extends DisplayObject {
  private readonly picture = this.addChild(new Bitmap());
  private duel: Duel | undefined;

  /** In the picture of a duel the two fight. */
  show(texture: Texture | null, isDuel = false): void {
    this.clear();
    this.picture.texture = texture;
    // It still takes the taps.
    this.picture.alpha = isDuel ? 0 : 1;
    if (isDuel && texture) this.duel = this.addChild(new Duel(texture));
    this.alpha = 0;
    this.scaleX = this.scaleY = 1;
    Global.getTween(this).to({ alpha: 1 }, FADE_MS);
    Global.getTween(this).to({ scaleX: NEAR, scaleY: NEAR }, APPROACH_MS);
  }

  fit(width: number, height: number): void {
    const { picture } = this;
    const scale = Math.max(width / DESIGN.width, height / DESIGN.height);
    picture.scaleX = picture.scaleY = scale;
    picture.x = (width - picture.width * scale) / 2;
    if (this.duel) {
      this.duel.scaleX = this.duel.scaleY = scale;
      this.duel.x = picture.x;
    }
    this.pivotX = width / 2;
    this.pivotY = height * FOCUS;
  }

  clear(): void {
    Global.removeTweens(this);
    this.duel?.dispose();
    this.duel = undefined;
    this.picture.texture = null;
  }
}
