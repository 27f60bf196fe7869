import type { Place } from '../common/shapes';
import { degrees } from '../common/shapes';

/** The painted directions: down, down-right, right, up-right, up. The game mirrors them for the others. */
export const directions = [0, 1, 2, 3, 4] as const;
export type Direction = (typeof directions)[number];

export interface Spot extends Place {
  /** Grows towards the viewer. */
  depth: number;
}

/** A position in the figure's own axes. */
export type Point = readonly [side: number, forward: number, up: number];

/** A walk sideways shows 68° in place of 90°: that keeps the face in view. */
const turns = [0, 38, 68, 142, 180];
/** People on the move still glance at the player. */
const headTurns = [0, 33, 52, 142, 180];

/** Turns a figure's own axes into the picture, seen from a little above. */
export class View {
  readonly turn: number;
  readonly sine: number;
  readonly cosine: number;

  constructor(
    private readonly direction: Direction,
    turned = turns,
  ) {
    this.turn = degrees(turned[direction]!);
    this.sine = Math.sin(this.turn);
    this.cosine = Math.cos(this.turn);
  }

  get ofHead(): View {
    return new View(this.direction, headTurns);
  }

  get fromBehind(): boolean {
    return this.cosine < -0.2;
  }

  /** `tilt` tells how much of the depth shows as height. */
  project([side, forward, up]: Point, tilt = 0.38): Spot {
    const depth = forward * this.cosine - side * this.sine;
    return { x: forward * this.sine + side * this.cosine, y: depth * tilt - up, depth };
  }

  /** Whether a part of an upright body that points away from its middle by this angle can be seen. */
  sees(angle: number, margin = 0): boolean {
    return Math.cos(angle + this.turn) > margin;
  }
}
