import type { Context } from '../../common/canvas';
import { fade, INK, mix } from '../../common/colours';
import { blend, gradient, type Place, strokeLine, trace } from '../../common/shapes';
import type { Layer } from '../Layer';
import type { Point, Spot, View } from '../View';
import type { FoePose } from './foePose';
import { Part } from './Part';

export type Shades = readonly [light: string, base: string, deep: string];

/** Share of a point's distance from the viewer that becomes height in the picture. */
const TILT = 0.38;
/** Angle in radians by which the upper body turns with a blow. */
const TWIST = 0.5;
/** Height up to which a leaning body is curved. Above it, the body is straight. */
const CURVED = 90;
const { hypot, min, sin, cos, PI } = Math;

/** Builds the body of a monster from a few round and flat shapes, in coordinates relative to the monster. */
export class Model {
  readonly layers: Layer[] = [];
  /** Glowing parts, which are painted after the outline, because its dark edge would cover them. */
  readonly lights: Layer[] = [];

  constructor(
    readonly view: View,
    readonly pose: FoePose,
  ) {}

  /**
   * Converts a point of the monster at rest into its position in the picture, where the monster has the current pose.
   */
  at([side, forward, up]: Point): Spot {
    const { ahead, rise, jump, lean, stretch, strike } = this.pose;
    // Feet stay on the ground.
    const free = min(1, Math.max(0, up) / 16);
    const curve = min(1, Math.max(0, up) / CURVED);
    const turn = TWIST * strike * curve;
    const turned = side * sin(turn) + forward * cos(turn);
    const tilted = lean * up * curve * 0.28;
    const bent = turned + ahead * (0.6 + 0.4 * free) + tilted;
    const across = side * cos(turn) - forward * sin(turn);
    const spot = this.view.project([across, bent, up * stretch + rise * free + jump], TILT);
    // Hats stay in front of the head when the body leans away from the viewer.
    return { ...spot, depth: spot.depth - min(0, tilted * this.view.cosine) };
  }

  /**
   * Returns a point that is beside or above another one as seen by the viewer, for flat parts that always face the
   * viewer.
   */
  beside([side, forward, up]: Point, right: number, above = 0): Point {
    const { cosine, sine } = this.view;
    return [side + right * cosine, forward + right * sine, up + above];
  }

  /**
   * Returns how far a foot is ahead and above the ground in the present step. `side` is 1 or -1; the two feet take
   * turns.
   */
  step(side: number, long: number, high: number): readonly [ahead: number, lift: number] {
    const { phase, stride } = this.pose;
    return [stride * sin(phase) * side * long, stride * Math.max(0, cos(phase) * side) * high];
  }

  add(depth: number, paint: (context: Context) => void): void {
    this.layers.push({ depth, paint });
  }

  /** Adds an ellipsoid, given by half its width, length and height. */
  ball(middle: Point, [wide, long, high]: Point, shades: Shades, near = 0): Part {
    const { sine, cosine } = this.view;
    const spot = this.at(middle);
    const radiusX = hypot(wide * cosine, long * sine);
    const radiusY = hypot(high, long * cosine * TILT, wide * sine * TILT);
    const outline = (context: Context) => {
      context.beginPath();
      context.ellipse(spot.x, spot.y, radiusX, radiusY, 0, 0, 2 * PI);
    };
    const part = new Part(this, middle, { ...spot, depth: spot.depth + near }, outline);
    this.add(part.spot.depth, (context) => {
      outline(context);
      fillRound(context, spot, radiusX, radiusY, shades);
    });
    return part;
  }

  /** Adds an arm, leg or tail through several points. `widths` is half its thickness at each of them. */
  limb(points: readonly Point[], widths: readonly number[], shades: Shades, near = 0): void {
    const spots = points.map((point) => this.at(point));
    const dots = alongCurve(spots, widths);
    const depth = spots.reduce((sum, spot) => sum + spot.depth, 0) / spots.length;
    this.add(depth + near, (context) => {
      const xs = dots.map(({ x }) => x);
      const ys = dots.map(({ y }) => y);
      const thick = Math.max(...widths);
      const run = (grow: number, fill: string | CanvasGradient) => {
        context.fillStyle = fill;
        context.beginPath();
        for (const { x, y, width } of dots) {
          context.moveTo(x + width + grow, y);
          context.arc(x, y, Math.max(0.3, width + grow), 0, 2 * PI);
        }
        context.fill();
      };
      run(1.3, mix(shades[2], INK, 0.6));
      run(
        0,
        gradient(
          context,
          [Math.min(...xs) - thick, Math.min(...ys) - thick],
          [Math.max(...xs) + thick * 0.5, Math.max(...ys) + thick],
          ...shades,
        ),
      );
    });
  }

  /** Adds a flat part such as a wing, leaf or blade. `round` smooths its corners. */
  plate(
    points: readonly Point[],
    shades: Shades,
    { near = 0, round = false, line = 1.3 } = {},
  ): void {
    const spots = points.map((point) => this.at(point));
    const depth = spots.reduce((sum, spot) => sum + spot.depth, 0) / spots.length;
    this.add(depth + near, (context) => {
      if (round) traceRound(context, spots);
      else trace(context, spots);
      const ys = spots.map(({ y }) => y);
      const xs = spots.map(({ x }) => x);
      context.fillStyle = gradient(
        context,
        [Math.min(...xs), Math.min(...ys)],
        [Math.max(...xs) * 0.7 + Math.min(...xs) * 0.3, Math.max(...ys)],
        ...shades,
      );
      context.fill();
      if (line) strokeLine(context, mix(shades[2], INK, 0.6), line);
    });
  }

  /**
   * Adds a body that is round when seen from above, such as a jar, bell, robe or hat. `profile` is half its width at
   * each height from bottom to top. `ragged` is the number of waving strips at its lower edge.
   */
  turned(
    [side, forward, up]: Point,
    profile: readonly (readonly [width: number, up: number])[],
    shades: Shades,
    { near = 0, ragged = 0 } = {},
  ): Part {
    const rings = profile.map(([width, height]) => ({
      ...this.at([side, forward, up + height]),
      width,
    }));
    const [bottom, top] = [rings[0]!, rings.at(-1)!];
    const outline = (context: Context) => {
      context.beginPath();
      curveThrough(
        context,
        rings.map(({ x, y, width }) => ({ x: x - width, y })),
        true,
      );
      context.ellipse(top.x, top.y, top.width, top.width * TILT, 0, PI, 2 * PI);
      curveThrough(
        context,
        rings.toReversed().map(({ x, y, width }) => ({ x: x + width, y })),
      );
      if (!ragged) context.ellipse(bottom.x, bottom.y, bottom.width, bottom.width * TILT, 0, 0, PI);
      for (let tongue = 0; ragged && tongue < ragged; tongue++) {
        const [from, to] = [tongue, tongue + 1].map((step) => PI * (step / ragged));
        const middle = (from! + to!) / 2;
        const wave = 1 + 0.35 * sin(this.pose.phase + tongue * 1.7);
        const hem = (angle: number, drop: number): [number, number] => [
          bottom.x + cos(angle) * bottom.width,
          bottom.y + sin(angle) * bottom.width * TILT + drop,
        ];
        context.quadraticCurveTo(...hem(from! * 0.4 + middle * 0.6, 6), ...hem(middle, 11 * wave));
        context.quadraticCurveTo(...hem(to! * 0.5 + middle * 0.5, 2), ...hem(to!, 0));
      }
      context.closePath();
    };
    const middle: Point = [side, forward, up + (profile[0]![1] + profile.at(-1)![1]) / 2];
    const spot = this.at(middle);
    const part = new Part(this, middle, { ...spot, depth: spot.depth + near }, outline);
    this.add(part.spot.depth, (context) => {
      const width = Math.max(...profile.map(([each]) => each));
      outline(context);
      context.fillStyle = gradient(
        context,
        [spot.x - width, top.y],
        [spot.x + width, bottom.y],
        ...shades,
      );
      context.fill();
      strokeLine(context, mix(shades[2], INK, 0.6), 1.4);
    });
    return part;
  }

  /** Adds a flame whose tip is blown sideways. */
  flame(root: Point, size: number, shades: Shades, { near = 0, sway = 0 } = {}): void {
    const { x, y, depth } = this.at(root);
    const bend = sin(this.pose.phase + root[0]) * size * 0.22 + sway - this.view.sine * size * 0.2;
    this.add(depth + near, (context) => {
      for (const [share, colour] of [
        [1, shades[2]],
        [0.72, shades[1]],
        [0.42, shades[0]],
      ] as const) {
        const [wide, high] = [size * 0.42 * share, size * 1.5 * share];
        context.beginPath();
        context.moveTo(x, y + wide * 0.8);
        context.bezierCurveTo(
          x - wide * 1.7,
          y + wide * 0.7,
          x - wide,
          y - high * 0.4,
          x + bend * share,
          y - high,
        );
        context.bezierCurveTo(
          x + wide * 0.5,
          y - high * 0.5,
          x + wide * 1.8,
          y + wide * 0.5,
          x,
          y + wide * 0.8,
        );
        context.fillStyle = colour;
        context.fill();
      }
    });
  }

  /** Adds a soft glow around a point. */
  light(point: Point, radius: number, colour: string, strength = 0.6): void {
    const { x, y, depth } = this.at(point);
    this.lights.push({
      depth,
      paint(context) {
        const shine = context.createRadialGradient(x, y, 0, x, y, radius);
        shine.addColorStop(0, fade(colour, strength));
        shine.addColorStop(0.4, fade(colour, strength * 0.4));
        shine.addColorStop(1, fade(colour, 0));
        context.fillStyle = shine;
        context.fillRect(x - radius, y - radius, 2 * radius, 2 * radius);
      },
    });
  }
}

/** Fills the current path with light at the upper left and a clear shade at the lower right. */
function fillRound(
  context: Context,
  { x, y }: Place,
  radiusX: number,
  radiusY: number,
  [light, base, deep]: Shades,
): void {
  context.fillStyle = gradient(
    context,
    [x - radiusX * 0.6, y - radiusY],
    [x + radiusX * 0.5, y + radiusY],
    light,
    base,
    base,
  );
  context.fill();
  context.save();
  context.clip();
  context.beginPath();
  context.rect(x - radiusX * 2, y - radiusY * 2, radiusX * 4, radiusY * 4);
  context.ellipse(x - radiusX * 0.18, y - radiusY * 0.24, radiusX, radiusY, 0, 0, 2 * PI);
  context.fillStyle = fade(deep, 0.75);
  context.fill('evenodd');
  context.restore();
  context.beginPath();
  context.ellipse(x, y, radiusX, radiusY, 0, 0, 2 * PI);
  strokeLine(context, mix(deep, INK, 0.6), 1.4);
}

/** Returns closely spaced points of a smooth curve. */
function alongCurve(spots: readonly Place[], widths: readonly number[]) {
  const dots: (Place & { width: number })[] = [];
  const last = spots.length - 1;
  for (let index = 0; index < last; index++) {
    const [before, from, to, after] = [-1, 0, 1, 2].map(
      (step) => spots[Math.min(last, Math.max(0, index + step))]!,
    );
    const steps = Math.ceil(hypot(to!.x - from!.x, to!.y - from!.y) / 1.2) + 1;
    for (let step = 0; step <= steps; step++) {
      const share = step / steps;
      const through = (axis: 'x' | 'y') =>
        smooth(before![axis], from![axis], to![axis], after![axis], share);
      const width = blend(widths[index]!, widths[index + 1]!, share);
      dots.push({ x: through('x'), y: through('y'), width });
    }
  }
  return dots;
}

/** Interpolates between the second and the third of four values (Catmull-Rom). */
function smooth(a: number, b: number, c: number, d: number, t: number): number {
  return b + 0.5 * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
}

function curveThrough(context: Context, places: readonly Place[], begins = false): void {
  const [first] = places;
  if (begins) context.moveTo(first!.x, first!.y);
  else context.lineTo(first!.x, first!.y);
  for (const { x, y } of alongCurve(
    places,
    places.map(() => 0),
  ))
    context.lineTo(x, y);
}

function traceRound(context: Context, places: readonly Place[]): void {
  context.beginPath();
  const half = (one: Place, other: Place): [number, number] => [
    (one.x + other.x) / 2,
    (one.y + other.y) / 2,
  ];
  context.moveTo(...half(places.at(-1)!, places[0]!));
  for (const [index, place] of places.entries()) {
    context.quadraticCurveTo(
      place.x,
      place.y,
      ...half(place, places[(index + 1) % places.length]!),
    );
  }
  context.closePath();
}
