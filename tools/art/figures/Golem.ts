import type { Canvas } from '@napi-rs/canvas';
import type { Cell } from '../common/Cell';
import type { Context } from '../common/canvas';
import { fade, INK, mix } from '../common/colours';
import { finish } from '../common/finish';
import { disc, gradient, type Place, strokeLine, trace, withGlow } from '../common/shapes';
import { between, seededRandom } from '../random';
import type { Moment } from './actions';
import type { Figure, Head } from './Figure';
import { heroPose } from './hero/pose';
import { type Layer, paintLayers } from './Layer';
import { type Direction, type Point, type Spot, View } from './View';

export interface GolemLook {
  rock: [light: string, base: string, deep: string];
  /** Eyes and the cracks between the rocks. */
  fire: string;
  /** What grows on its shoulders. */
  moss?: string;
}

/** Both fists rise over the head and come down on the ground. */
const slams: { rise: number; lean: number; fists: Point }[] = [
  { rise: 0, lean: 0, fists: [34, 10, 44] },
  { rise: 3, lean: -0.3, fists: [36, 2, 84] },
  { rise: 7, lean: -0.6, fists: [19, -6, 118] },
  { rise: -9, lean: 1, fists: [16, 38, 18] },
  { rise: -8, lean: 0.9, fists: [18, 37, 15] },
  { rise: -2, lean: 0.3, fists: [32, 20, 32] },
];

/** A giant of rocks that hold together by themselves. It moves like a man with very long arms. */
export class Golem implements Figure {
  constructor(
    readonly cell: Cell,
    private readonly look: GolemLook,
  ) {}

  paint(moment: Moment): Canvas {
    const { cell } = this;
    const layers = this.layers(moment);
    return finish(
      cell.paint((context) => paintLayers(context, layers)),
      { top: cell.foot.y - 110 * cell.scale, bottom: cell.foot.y, edge: cell.edge },
    );
  }

  castPoint(direction: Direction): Place {
    return new View(direction).project([0, 34, 50]);
  }

  head(): Head {
    return { x: 0, y: -88, radius: 24 };
  }

  private layers(moment: Moment): Layer[] {
    const view = new View(moment.direction);
    const slam = moment.action === 'attack' ? slams[moment.picture] : undefined;
    const pose = { ...heroPose(moment), ...slam };
    const at = ([side, forward, up]: Point, breath = 1): Spot =>
      view.project([side, forward + pose.lean * up * 0.2, up + pose.rise * breath]);
    const limb = (hand: Point, side: -1 | 1): Layer[] => {
      const fist: Point = slam
        ? [side * slam.fists[0], slam.fists[1], slam.fists[2]]
        : [side * 16 + hand[0] * 1.15, hand[1] * 1.7, 6 + hand[2] * 0.72];
      const elbow: Point = [side * 12 + fist[0] * 0.72, fist[1] * 0.5, (fist[2] + 66) / 2];
      return [
        this.rock(at([side * 24, 0, 70]), 14, 12, 2 + side, true),
        this.rock(at(elbow), 9.5, 10, 5 + side),
        this.rock(at(fist), 14, 13, 8 + side),
      ];
    };
    return [
      ...([-1, 1] as const).map((side) => {
        const lift = Math.max(0, pose.lift * side) * 6;
        return this.rock(at([side * 12, pose.step * side * 12, 12 + lift], 0), 11, 13, 11 + side);
      }),
      this.rock(at([0, 0, 32]), 16, 13, 14),
      this.rock(at([0, 0, 57]), 25, 21, 16, true),
      ...limb(pose.rightHand, -1),
      ...limb(pose.leftHand, 1),
      this.headRock(at([0, 7, 84]), view, pose.shout ?? false),
    ];
  }

  private rock(spot: Spot, width: number, height: number, seed: number, isMossy = false): Layer {
    return {
      depth: spot.depth,
      paint: (context) => this.paintRock(context, spot, width, height, seed, isMossy),
    };
  }

  private paintRock(
    context: Context,
    { x, y }: Place,
    width: number,
    height: number,
    seed: number,
    isMossy = false,
  ): void {
    const { rock, moss, fire } = this.look;
    const random = seededRandom(seed * 31);
    const rim = Array.from({ length: 9 }, (_, corner) => {
      const angle = (corner / 9) * 2 * Math.PI + between(random, -0.16, 0.16);
      const reach = between(random, 0.9, 1.12);
      return { x: x + Math.cos(angle) * width * reach, y: y + Math.sin(angle) * height * reach };
    });
    trace(context, rim);
    context.fillStyle = gradient(
      context,
      [x - width, y - height],
      [x + width, y + height],
      ...rock,
    );
    context.fill();
    context.save();
    context.clip();
    // Facets meet in a point above the middle; those to the upper left take the light.
    const top = { x: x - width * 0.15, y: y - height * 0.25 };
    for (const [index, corner] of rim.entries()) {
      const next = rim[(index + 1) % rim.length]!;
      trace(context, [top, corner, next]);
      const light =
        (top.x - (corner.x + next.x) / 2) / width + (top.y - (corner.y + next.y) / 2) / height;
      context.fillStyle = light > 0 ? fade(rock[0], light * 0.3) : fade(rock[2], -light * 0.34);
      context.fill();
    }
    if (isMossy && moss) {
      for (let tuft = 0; tuft < 7; tuft++) {
        const place = { x: x + between(random, -width, width) * 0.8, y: y - height * 0.92 };
        disc(context, place, between(random, 3, 6), tuft % 2 ? moss : mix(moss, '#ffffff', 0.25));
      }
    }
    context.restore();
    trace(context, rim);
    strokeLine(context, mix(rock[2], INK, 0.6), 1.5);
    trace(
      context,
      [
        { x: x + width * 0.1, y: y - height * 0.3 },
        { x: x + width * 0.3, y: y + height * 0.1 },
        { x: x + width * 0.12, y: y + height * 0.5 },
      ],
      false,
    );
    withGlow(context, fire, 3, () => strokeLine(context, fade(fire, 0.85), 1.5));
  }

  private headRock(spot: Spot, view: View, roars: boolean): Layer {
    const { fire } = this.look;
    return {
      depth: spot.depth + 14,
      paint: (context) => {
        this.paintRock(context, spot, 16, 14, 21, true);
        if (view.fromBehind) return;
        for (const side of [-1, 1]) {
          const eye = view.project([side * 6.5, 13, 2]);
          if (eye.depth < 2) continue;
          const place = { x: spot.x + eye.x, y: spot.y + eye.y - 3 };
          disc(context, place, 4.2, '#20121c');
          withGlow(context, fire, 4, () => disc(context, place, 2.8, fire));
          disc(context, place, 1.2, '#ffffff');
        }
        const mouth = view.project([0, 14, -6]);
        context.beginPath();
        context.ellipse(
          spot.x + mouth.x,
          spot.y + mouth.y - 2,
          5,
          roars ? 3.4 : 1,
          0,
          0,
          2 * Math.PI,
        );
        context.fillStyle = roars ? fire : '#20121c';
        context.fill();
      },
    };
  }
}

export const mountainGiant: GolemLook = {
  rock: ['#d8d2c4', '#9a9488', '#565260'],
  fire: '#7ff0c0',
  moss: '#7fae4a',
};

export const lavaGiant: GolemLook = {
  rock: ['#8a6a6a', '#54404c', '#2a1f30'],
  fire: '#ff8a2a',
};

export const iceGiant: GolemLook = {
  rock: ['#f4fdff', '#a6d8f2', '#4f86c0'],
  fire: '#5fe0ff',
  moss: '#ffffff',
};
