import { Bitmap } from '#engine/display/Bitmap';
import { DisplayObject } from '#engine/display/DisplayObject';
import type { Texture } from '#engine/display/Texture';
import type { Rectangle } from '#engine/geometry';
import { Global } from '#framework/clock/Global';
import { tickMgr } from '#framework/clock/tickMgr';

const LINE_HEIGHT = 36;
/** Pixels written per millisecond: 6 in each of 60 frames a second, independent of the frame rate. */
const PIXELS_A_MS = 0.36;

/** Picture of a text that appears line by line, as if it was being written. */
export class Handwriting extends DisplayObject {
  /** Picture of the lines that are completely written. */
  private readonly done = this.addChild(new Bitmap());
  private readonly line = this.addChild(new Bitmap());
  private readonly window: Rectangle = { x: 0, y: 0, width: 0, height: 0 };
  private start = 0;
  private onEnd: (() => void) | undefined;

  get isWriting(): boolean {
    return this.onEnd !== undefined;
  }

  write(text: Texture, onEnd: () => void): void {
    this.done.texture = this.line.texture = text;
    this.start = Global.now;
    this.onEnd = onEnd;
    tickMgr.add(this.step, this);
    this.step();
  }

  /** Shows the whole text at once. */
  finish(): void {
    tickMgr.remove(this.step, this);
    this.done.mask = this.line.mask = null;
    this.line.texture = null;
    this.onEnd = undefined;
  }

  clear(): void {
    this.finish();
    this.done.texture = null;
  }

  private step(): void {
    const { done, line, window, onEnd } = this;
    const { width, height } = done;
    const written = (Global.now - this.start) * PIXELS_A_MS;
    const count = Math.floor(written / width);
    if (count >= Math.round(height / LINE_HEIGHT)) {
      this.finish();
      onEnd?.();
      return;
    }
    window.y = 0;
    window.width = width;
    window.height = count * LINE_HEIGHT;
    done.mask = window;
    window.y = window.height;
    window.width = written % width;
    window.height = LINE_HEIGHT;
    line.mask = window;
  }
}
