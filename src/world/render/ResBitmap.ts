import { Bitmap } from '#engine/display/Bitmap';
import { removeTweens } from '#engine/time/Tween';
import type { IDepth } from '#framework/layers/DepthSprite';
import type { FrameState, UnitRes } from './frames/UnitRes';
import { resetDisplay } from './resetDisplay';

/** A pooled bitmap that shows frames of a unit or an effect. */
export class ResBitmap extends Bitmap implements IDepth {
  /** False, so that a button below an effect still receives the player's taps */
  override touchable = false;
  /** Pictures of the unit or effect */
  res: UnitRes | undefined;
  /** Height above the ground */
  z = 0;
  /** Whether the bitmap's scale already includes that of the picture sheets */
  isInited = false;
  /** Whether the picture is outdated, because the bitmap was out of view when it changed */
  isBehind = false;

  declare recycle: () => void;

  get depth(): number {
    return this.y + this.z;
  }

  take(res: UnitRes | undefined): void {
    this.res = res;
    this.isComing = res !== undefined && !this.texture;
  }

  /** Draws a frame. Returns false if there is no such frame. */
  draw(frame: FrameState, time: number): boolean {
    return this.res?.draw(this, frame, time) ?? false;
  }

  /** Rotates the bitmap. Does nothing by default. */
  turn(_time: number): void {}

  onRecycle(): void {
    removeTweens(this);
    resetDisplay(this);
    this.texture = null;
    this.clipRect = null;
    this.blendMode = 'normal';
    this.tint = 0xffffff;
    this.res = undefined;
    this.isComing = false;
    this.z = 0;
    this.isInited = false;
    this.isBehind = false;
  }
}
