import { Bitmap } from '../Bitmap';
import type { Rectangle } from '../geometry';
import { renderer } from '../renderer';
import { type Drawing, releaseDrawing } from './drawings';
import { UIObject } from './UIObject';

/** Tells its object when it comes onto the stage. */
class Canvas extends Bitmap {
  constructor(private readonly stageEntered: () => void) {
    super();
  }

  protected override stageChanged(): void {
    if (this.stage) this.stageEntered();
  }

  /** It takes up its room before it is painted. */
  protected override ownArea(): Readonly<Rectangle> {
    return { x: 0, y: 0, width: this.width, height: this.height };
  }
}

/** A part that is painted from numbers. It paints when it is first seen. */
export abstract class Painted<Look extends object> extends UIObject {
  declare readonly display: Bitmap;
  private drawing: Drawing | undefined;
  private isOutdated = true;

  constructor(protected readonly look: Look) {
    super(new Canvas(() => this.refresh()));
  }

  override setProp(prop: string, value: unknown): void {
    if (!(prop in this.look)) super.setProp(prop, value);
    else if (this.look[prop as keyof Look] !== value) {
      Object.assign(this.look, { [prop]: value });
      this.outdate();
    }
  }

  protected abstract paint(width: number, height: number): Drawing;

  protected override resized(): void {
    this.display.width = this.spot.width;
    this.display.height = this.spot.height;
    this.outdate();
  }

  protected override lookChanged(): void {
    super.lookChanged();
    this.refresh();
  }

  override dispose(): void {
    super.dispose();
    this.display.texture = null;
    releaseDrawing(this.drawing);
    this.drawing = undefined;
  }

  private outdate(): void {
    this.isOutdated = true;
    this.refresh();
  }

  private refresh(): void {
    if (this.display.stage && this.display.visible) this.paintNow();
  }

  /** Without a renderer, as in unit tests, there is nothing to paint for. */
  paintNow(): void {
    const { width, height } = this.spot;
    if (!this.isOutdated || !renderer.view || width < 1 || height < 1) return;
    this.isOutdated = false;
    const previous = this.drawing;
    this.drawing = this.paint(width, height);
    this.display.texture = this.drawing.texture;
    releaseDrawing(previous);
  }
}
