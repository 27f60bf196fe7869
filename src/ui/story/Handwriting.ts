import { Bitmap } from '#engine/Bitmap';
import { DisplayObject } from '#engine/DisplayObject';
import { Shape } from '#engine/Shape';
import type { Texture } from '#engine/Texture';
import { tickMgr } from '#framework/clock/tickMgr';

const LINE_HEIGHT = 36;
/** Pixels in a frame. */
const SPEED = 6;

/** A picture of a text that appears line by line, as if somebody wrote it. */
export class Handwriting extends DisplayObject {
  private readonly picture = this.addChild(new Bitmap());
  /** Shows what is written: the lines above, and the present one as far as it has come. */
  private readonly ink = this.addChild(new DisplayObject());
  private readonly above = this.ink.addChild(newStroke());
  private readonly present = this.ink.addChild(newStroke());
  private line = 0;
  private written = 0;
  private onEnd: (() => void) | undefined;

  get isWriting(): boolean {
    return this.onEnd !== undefined;
  }

  write(text: Texture, onEnd: () => void): void {
    this.picture.texture = text;
    this.picture.mask = this.ink;
    this.line = this.written = 0;
    this.onEnd = onEnd;
    tickMgr.add(this.step, this);
    this.step();
  }

  /** Shows the whole text. */
  finish(): void {
    tickMgr.remove(this.step, this);
    this.picture.mask = null;
    this.onEnd = undefined;
  }

  clear(): void {
    this.finish();
    this.picture.texture = null;
  }

  private step(): void {
    const { width, height } = this.picture;
    this.above.scaleX = width;
    this.above.scaleY = this.line * LINE_HEIGHT;
    this.present.y = this.line * LINE_HEIGHT;
    this.present.scaleX = this.written;
    this.written += SPEED;
    if (this.written <= width) return;
    this.written = 0;
    if (++this.line < Math.round(height / LINE_HEIGHT)) return;
    const { onEnd } = this;
    this.finish();
    onEnd?.();
  }
}

function newStroke(): Shape {
  return new Shape().fillRectangle(0, 0, 1, 1, 0);
}
