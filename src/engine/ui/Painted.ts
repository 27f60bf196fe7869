import { Bitmap } from '../display/Bitmap';
import { renderer } from '../display/renderer';
import type { Texture } from '../display/Texture';
import type { Rectangle } from '../geometry';
import { followSharpness, paintDrawings } from './drawings';
import { UIObject } from './UIObject';

const onStage = new Set<Painted<object>>();
const outdated = new Set<Painted<object>>();

/** Paints all changed parts that are visible. Does nothing without a renderer, as in unit tests. */
export function paintAll(): void {
  if (!renderer.view) return;
  if (followSharpness()) for (const each of onStage) outdated.add(each);
  for (const each of outdated) if (each.display.isShown) each.paintNow();
  paintDrawings();
}

/** Display object of a part that is painted by code. */
class Canvas extends Bitmap {
  constructor(private readonly part: () => Painted<object>) {
    super();
  }

  protected override stageChanged(): void {
    this.part().stageChanged();
  }

  protected override covers(x: number, y: number): boolean {
    return (this.part().isSolid || this.hitArea !== null) && super.covers(x, y);
  }

  /** Returns the area of the part, which is known before the part is painted. */
  protected override ownArea(): Readonly<Rectangle> {
    return { x: 0, y: 0, width: this.width, height: this.height };
  }
}

/** Base of parts that are painted by code once they become visible. */
export abstract class Painted<Look extends object> extends UIObject {
  declare readonly display: Bitmap;

  constructor(protected readonly look: Look) {
    super(new Canvas(() => this));
  }

  /** Whether the part receives touches instead of passing them through. */
  get isSolid(): boolean {
    return true;
  }

  override setProp(prop: string, value: unknown): void {
    if (!(prop in this.look)) super.setProp(prop, value);
    else if (this.look[prop as keyof Look] !== value) {
      Object.assign(this.look, { [prop]: value });
      this.outdate();
    }
  }

  paintNow(): void {
    const { width, height } = this.spot;
    outdated.delete(this);
    if (width < 1 || height < 1) return;
    this.display.texture = this.paint(width, height);
  }

  protected abstract paint(width: number, height: number): Texture;

  protected override resized(): void {
    super.resized();
    this.display.width = this.spot.width;
    this.display.height = this.spot.height;
    this.outdate();
  }

  stageChanged(): void {
    if (this.display.stage) {
      onStage.add(this);
      this.outdate();
    } else {
      onStage.delete(this);
      outdated.delete(this);
      // Closed screens are kept in memory, but must not keep their drawings.
      this.display.texture = null;
    }
  }

  private outdate(): void {
    if (this.display.stage) outdated.add(this);
  }

  override dispose(): void {
    super.dispose();
    this.display.texture = null;
  }
}
