import type { Place } from '../common/shapes';
import { degrees } from '../common/shapes';

/**
 * Directions in which figures are painted: down, down-right, right, up-right, up. The game mirrors these pictures for
 * the other three directions.
 */
export const directions = [0, 1, 2, 3, 4] as const;
export type Direction = (typeof directions)[number];

export interface Spot extends Place {
  /** Distance from the background: higher values are nearer to the viewer. */
  depth: number;
}

/** A position relative to the figure's feet, in pixels. */
export type Point = readonly [side: number, forward: number, up: number];

/**
 * Rotation of a figure's body for each direction, in degrees. Sideways it is 68° instead of 90°, which keeps the face
 * visible.
 */
const turns = [0, 38, 68, 142, 180];
/** Rotation of the head for each direction, in degrees. It is a little more towards the player than the body. */
const headTurns = [0, 33, 52, 142, 180];

/** Converts positions relative to the figure into positions in its picture, which shows it at an angle from above. */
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

  /**
   * Returns the position of a point in the picture. `tilt` is the share of its distance from the viewer that becomes
   * height in the picture.
   */
  project([side, forward, up]: Point, tilt = 0.38): Spot {
    const depth = forward * this.cosine - side * this.sine;
    return { x: forward * this.sine + side * this.cosine, y: depth * tilt - up, depth };
  }

  /**
   * Returns whether the viewer sees a part on the surface of an upright body. `angle` is the direction to which the
   * part points.
   */
  sees(angle: number, margin = 0): boolean {
    return Math.cos(angle + this.turn) > margin;
  }
}
