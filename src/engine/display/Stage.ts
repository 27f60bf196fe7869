import { ticker } from '../time/ticker';
import { DisplayObject } from './DisplayObject';

/**
 * Ways of fitting the content to the window. "fixedNarrow": the whole content is visible, and the stage is extended
 * along the longer side of the window. "showAll": the stage is exactly the content, centred in the window.
 */
export type ScaleMode = 'fixedNarrow' | 'showAll';

/** Root of the display tree. Sends "resize" as soon as its size has changed. */
export class Stage extends DisplayObject {
  /** Window pixels for one pixel of the stage. */
  scale = 1;
  /** Time of the last touch event, in milliseconds of the frame clock. */
  lastTouch = Number.NEGATIVE_INFINITY;
  /** Time until which new touches are ignored, in milliseconds of the frame clock. */
  ignoresTouchesUntil = Number.NEGATIVE_INFINITY;
  /** Whether the second tap of a double tap is ignored, because the first one has closed what the player tapped. */
  ignoresSecondTap = false;
  private readonly size = { width: 640, height: 1136 };
  private readonly content = { width: 640, height: 1136 };
  private readonly window = { width: 640, height: 1136 };
  private mode: ScaleMode = 'fixedNarrow';

  constructor() {
    super();
    this.stage = this;
  }

  override get width(): number {
    return this.size.width;
  }

  override get height(): number {
    return this.size.height;
  }

  get scaleMode(): ScaleMode {
    return this.mode;
  }
  set scaleMode(value: ScaleMode) {
    this.mode = value;
    this.fit();
  }

  get frameRate(): number {
    return ticker.frameRate;
  }
  set frameRate(value: number) {
    ticker.frameRate = value;
  }

  /** Sets the size for which the screens are designed. */
  setContentSize(width: number, height: number): void {
    Object.assign(this.content, { width, height });
    this.fit();
  }

  setWindowSize(width: number, height: number): void {
    if (width <= 0 || height <= 0) return;
    Object.assign(this.window, { width, height });
    this.fit();
  }

  /** Returns the object at a point of the stage, which is the stage itself for an empty point. */
  override hitTest(x: number, y: number): DisplayObject {
    return super.hitTest(x, y) ?? this;
  }

  private fit(): void {
    const { window, content, size } = this;
    this.scale = Math.min(window.width / content.width, window.height / content.height);
    const grows = this.mode === 'fixedNarrow';
    const width = grows ? Math.round(window.width / this.scale) : content.width;
    const height = grows ? Math.round(window.height / this.scale) : content.height;
    if (width === size.width && height === size.height) return;
    Object.assign(size, { width, height });
    this.dispatch('resize');
  }
}
