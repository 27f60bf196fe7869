import type { Context } from '../common/canvas';
import { degrees, type Place, trace } from '../common/shapes';
import type { Spot, View } from './View';

const { sin, cos, abs, max, min, hypot, PI } = Math;

/** Heads look a little down, as seen from above. */
const TILT = 0.2;

/** The round of a head. Faces, hair and ears are placed on it by two angles, so they turn with it. */
export class Ball {
  constructor(
    readonly view: View,
    readonly middle: Spot,
    readonly radius: number,
    /** How much narrower the chin is; that shows from the front only. */
    private readonly chin: number,
  ) {}

  /** A place on the surface, by its angles in degrees: to the side of the nose, and up from the ears. */
  at(side: number, up: number, grow = 1): Spot {
    const { x, y, depth } = this.turned(side, up);
    if (depth >= 0) return { ...this.place(x, y, grow), depth };
    // What lies behind moves to the rim.
    const length = hypot(x, y) || 1;
    return { ...this.place(x / length, y / length, grow), depth };
  }

  /** The same for a thing that stands off the surface and shows even when it grows from behind. */
  beyond(side: number, up: number, grow: number): Spot {
    const { x, y, depth } = this.turned(side, up);
    return { ...this.place(x, y, grow), depth };
  }

  /** Begins the outline. */
  trace(context: Context, grow = 1): void {
    trace(
      context,
      Array.from({ length: 48 }, (_, step) => {
        const angle = (step / 48) * 2 * PI;
        return this.place(cos(angle), sin(angle), grow);
      }),
    );
  }

  /**
   * Begins the outline of the face: from temple to temple below the hair, then round the chin.
   * Returns the part along the hair. All its points lie on the visible side, or the back of the
   * head would turn into skin.
   */
  traceFace(context: Context): Place[] {
    const [from, to] = this.visible(-80, 80);
    const steps = Array.from({ length: 13 }, (_, step) => from + ((to - from) * step) / 12);
    const hairline = steps.map((side) => this.at(side, 30 - 34 * (side / 80) ** 2));
    const chin = steps.map((side) => this.at(side, -62, 1.5)).reverse();
    // Where the face is cut off by the turn of the head, it ends on the rim.
    const edge = (side: number) =>
      abs(side) === 80
        ? [this.at(side * 0.84, -30)]
        : [14, 0, -15, -30, -45].map((up) => this.at(side, up, 1.03));
    trace(context, [...hairline, ...edge(to), ...chin, ...edge(from).reverse()]);
    return hairline;
  }

  /** The part of a range of side angles that faces the viewer. */
  visible(from: number, to: number): [from: number, to: number] {
    const turn = (this.view.turn * 180) / PI;
    return [max(from, -88 - turn), min(to, 88 - turn)];
  }

  private turned(side: number, up: number): Spot {
    const azimuth = degrees(side) + this.view.turn;
    const level = cos(degrees(up));
    const height = sin(degrees(up));
    const near = level * cos(azimuth);
    return {
      x: level * sin(azimuth),
      y: near * sin(TILT) - height * cos(TILT),
      depth: near * cos(TILT) + height * sin(TILT),
    };
  }

  private place(x: number, y: number, grow: number): Place {
    const facing = max(0, this.view.cosine * 0.6 + 0.4);
    const narrow = y > 0 ? 1 - this.chin * y * y * facing : 1;
    return {
      x: this.middle.x + x * this.radius * 1.05 * narrow * grow,
      y: this.middle.y + y * this.radius * 0.97 * grow,
    };
  }
}
