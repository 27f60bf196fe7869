import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { type Place, withGlow } from '../../common/shapes';

/** Maximum distance of the drawing and its glow from the weapon's centre. */
const REACH = 90;

/** A weapon that looks the same in the hand as on its icon. */
export class DrawnWeapon {
  /**
   * Cached drawing of the weapon in the size that was painted last, because most pictures of an animation only rotate
   * it
   */
  private picture: Canvas | undefined;
  private size = 0;

  constructor(
    /** Draws the weapon upright around the origin. */
    private readonly draw: (context: Context) => void,
    private readonly glow: string,
    /** Distance from the weapon's centre down to the hand that holds it. */
    readonly grip: number,
    /** Distance from the weapon's centre up to its end. */
    readonly top: number,
  ) {}

  /**
   * Leaves the cached drawing out of the weapon's fingerprint, which must change only if the weapon looks different.
   */
  toJSON(): unknown {
    return [this.glow, this.grip, this.top];
  }

  /** Paints the weapon with its centre at a point. `right` and `up` are the directions across and along the weapon. */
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
