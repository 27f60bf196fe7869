import type { Context } from '../common/canvas';
import { degrees, type Place, trace } from '../common/shapes';
import type { Spot, View } from './View';

const { sin, cos, abs, max, min, hypot, PI } = Math;

/** Downward tilt of heads, because they are seen from above. */
const TILT = 0.2;

/**
 * The round shape of a head. Positions of the face, hair and ears on it are given by two angles, so that they rotate
 * with it.
 */
export class Ball {
  constructor(
    readonly view: View,
    readonly middle: Spot,
    readonly radius: number,
    /** Difference in width between chin and forehead, visible from the front only. */
    private readonly chin: number,
  ) {}

  /** Returns a point on the surface, by its angles in degrees: sideways from the nose, and upwards from the ears. */
  at(side: number, up: number, grow = 1): Spot {
    const { x, y, depth } = this.turned(side, up);
    if (depth >= 0) return { ...this.place(x, y, grow), depth };
    // Points on the far side of the head are moved to its visible edge.
    const length = hypot(x, y) || 1;
    return { ...this.place(x / length, y / length, grow), depth };
  }

  /**
   * Returns a point above the surface, for horns, whose tips are visible even when they grow on the far side of the
   * head.
   */
  beyond(side: number, up: number, grow: number): Spot {
    const { x, y, depth } = this.turned(side, up);
    return { ...this.place(x, y, grow), depth };
  }

  /** Starts a path along the outline of the head. */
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
   * Starts a path along the outline of the face: from temple to temple below the hair, then round the chin. Returns the
   * points along the hair. All points are on the visible side; otherwise the back of the head would have the colour of
   * skin.
   */
  traceFace(context: Context): Place[] {
    const [from, to] = this.visible(-80, 80);
    const steps = Array.from({ length: 13 }, (_, step) => from + ((to - from) * step) / 12);
    const hairline = steps.map((side) => this.at(side, 30 - 34 * (side / 80) ** 2));
    const chin = steps.map((side) => this.at(side, -62, 1.5)).reverse();
    // If the head's rotation hides one side of the face, the path ends at the visible edge of the head.
    const edge = (side: number) =>
      abs(side) === 80
        ? [this.at(side * 0.84, -30)]
        : [14, 0, -15, -30, -45].map((up) => this.at(side, up, 1.03));
    trace(context, [...hairline, ...edge(to), ...chin, ...edge(from).reverse()]);
    return hairline;
  }

  /** Returns the part of a range of angles that is on the visible side of the head. */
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
