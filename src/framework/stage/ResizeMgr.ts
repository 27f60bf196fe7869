import type { Stage } from '#engine/display/Stage';
import { guard } from '#engine/faults';
import { topOffset } from './topOffset';

type ResizeCallback = (width: number, height: number) => unknown;

/** Tracks the part of the stage that screens can use, which is below the notch of a phone. */
export class ResizeMgr {
  stage!: Stage;
  callbacks: { callback: ResizeCallback; thisObj: unknown }[] = [];
  offsetY = 0;
  readonly coverTop = false;

  get screenWidth(): number {
    return this.stage.width;
  }

  get screenHeight(): number {
    return this.stage.height - this.offsetY;
  }

  init(stage: Stage): void {
    this.stage = stage;
    this.callbacks = [];
    this.offsetY = topOffset(stage.height);
    stage.on('resize', this.resize, this);
  }

  /** Adds a callback, unless the same one exists for this receiver. With `callNow`, also calls it at once. */
  add(callback: ResizeCallback, thisObj?: unknown, callNow = true): void {
    if (!this.has(callback, thisObj)) this.callbacks.push({ callback, thisObj });
    if (callNow) callback.call(thisObj, this.screenWidth, this.screenHeight);
  }

  remove(callback: ResizeCallback, thisObj?: unknown): boolean {
    const index = this.indexOf(callback, thisObj);
    if (index < 0) return false;
    // Replaces the list, so that a running resize continues with the old one.
    this.callbacks = this.callbacks.filter((_, at) => at !== index);
    return true;
  }

  has(callback: ResizeCallback, thisObj?: unknown): boolean {
    return this.indexOf(callback, thisObj) >= 0;
  }

  resize(): void {
    const size = [this.screenWidth, this.screenHeight];
    for (const { callback, thisObj } of this.callbacks) guard(callback, thisObj, size);
  }

  private indexOf(callback: ResizeCallback, thisObj: unknown): number {
    return this.callbacks.findLastIndex(
      (each) => each.callback === callback && each.thisObj === thisObj,
    );
  }
}

export const resizeMgr = new ResizeMgr();
