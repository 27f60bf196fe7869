import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { type Place, withGlow } from '../../common/shapes';

/** The drawing with its glow reaches as far as this from its middle. */
const REACH = 90;

/** A weapon that lies in the hand just as its icon shows it. */
export class DrawnWeapon {
  /** It turns with the hand and is otherwise always the same. */
  private picture: Canvas | undefined;
  private size = 0;

  constructor(
    /** Draws it upright around the origin. */
    private readonly draw: (context: Context) => void,
    private readonly glow: string,
    /** How far below the middle the hand holds it. */
    readonly grip: number,
    /** How far above the middle it ends. */
    readonly top: number,
  ) {}

  /** What has been painted is no part of what tells one weapon from another. */
  toJSON(): unknown {
    return [this.glow, this.grip, this.top];
  }

  /** With the middle of its drawing at a place; `right` and `up` are where one step of the drawing leads. */
  paint(context: Context, middle: Place, right: Place, up: Place): void {
    const size = Math.hypot(right.x, right.y) * context.getTransform().a;
    const picture = this.pictureOf(Math.ceil(size * 4) / 4);
    context.save();
    context.transform(right.x, right.y, -up.x, -up.y, middle.x, middle.y);
    context.drawImage(picture, -REACH, -REACH, 2 * REACH, 2 * REACH);
    context.restore();
  }

  private pictureOf(size: number): Canvas {
    if (this.picture && this.size === size) return this.picture;
    const width = Math.ceil(2 * REACH * size);
    const plain = paintCanvas(width, width, (context) => {
      context.scale(size, size);
      context.translate(REACH, REACH);
      context.lineJoin = 'round';
      context.lineCap = 'round';
      this.draw(context);
    });
    this.size = size;
    this.picture = paintCanvas(width, width, (context) =>
      withGlow(context, this.glow, 8 * size, () => context.drawImage(plain, 0, 0)),
    );
    return this.picture;
  }
}
