import type { Canvas } from '@napi-rs/canvas';
import type { Cell } from '../common/Cell';
import { INK, mix } from '../common/colours';
import { finish } from '../common/finish';
import { blend, disc, gradient, type Place, strokeLine, trace } from '../common/shapes';
import { type Moment, phaseOf } from './actions';
import { BeastHead } from './beast/BeastHead';
import type { BeastLook } from './beast/BeastLook';
import { beastPose } from './beast/beastPose';
import type { Figure, Head } from './Figure';
import { type Layer, paintLayers } from './Layer';
import { type Direction, type Point, type Spot, View } from './View';

/** Colours and shapes of a serpent: those of a four-legged animal, without the parts that serpents don't have */
export interface SerpentLook extends Omit<BeastLook, 'body' | 'tail' | 'paws' | 'ears'> {
  fins: string;
  horns: [light: string, deep: string];
}

const SEGMENTS = 96;
/** Number of segments between two lines across the body */
const STRIPE = 4;
/** Number of segments between two fins */
const FIN = 6;
/** Depth by which outlines are behind the body. Between neighbouring segments, they are therefore covered. */
const OUTLINE_DEPTH = 7;
/** Point at which the neck rises from the ground, as a share of the body's length. */
const NECK = 0.62;

/** Depth by which the neck is in front of the coiled body */
const NECK_DEPTH = 8;
/** Locks on the back of the head, the outer ones first: the horizontal position of the tip, and its distance below the head's centre */
const locks = [
  [-17, 8],
  [17, 8],
  [-9, 18],
  [9, 18],
  [0, 26],
] as const;

/** A point in the middle of the body, with its share of the body's length */
interface Segment extends Spot {
  share: number;
}

/** A dragon without wings, coiled on the ground with a raised head. */
export class Serpent implements Figure {
  constructor(
    readonly cell: Cell,
    private readonly look: SerpentLook,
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
    return new View(direction).project([0, 40, 70]);
  }

  head(): Head {
    return { x: 0, y: -86, radius: 24 };
  }

  private layers(moment: Moment): Layer[] {
    const view = new View(moment.direction);
    const spine = Array.from({ length: SEGMENTS }, (_, index) => {
      const share = index / (SEGMENTS - 1);
      return { ...view.project(along(share, moment), 0.5), share };
    });
    const top = spine.at(-1)!;
    const pose = { ...beastPose(moment), ahead: 0, rise: 0 };
    const head = { ...top, y: top.y - 5, depth: top.depth + 20 };
    return [
      ...spine.flatMap((spot) => [this.outline(spot), this.segment(spot, view)]),
      this.mane(head, view),
      ...(view.fromBehind ? [this.crest(head, view)] : []),
      new BeastHead(view, { ...this.look, ...NOTHING }, pose, head),
      ...([-1, 1] as const).map((side) => this.horn(head, view, side)),
    ];
  }

  /** A ring of fins behind the head. */
  private mane(head: Spot, view: View): Layer {
    const { fins } = this.look;
    return {
      depth: head.depth + 5,
      paint(context) {
        const { x, y } = head;
        const spikes = Array.from({ length: 18 }, (_, step) => {
          const angle = (step / 18) * 2 * Math.PI;
          const reach = step % 2 ? 17 : 31;
          return { x: x - view.sine * 6 + Math.sin(angle) * reach, y: y - Math.cos(angle) * reach };
        });
        trace(context, spikes);
        context.fillStyle = gradient(
          context,
          [x, y - 30],
          [x, y + 30],
          mix(fins, '#ffffff', 0.4),
          fins,
        );
        context.fill();
        strokeLine(context, mix(fins, INK, 0.6), 1.4);
      },
    };
  }

  /** Locks of the mane that hang down the back of the head. */
  private crest({ x, y, depth }: Spot, view: View): Layer {
    const { fins } = this.look;
    const turn = -view.sine * 9;
    return {
      depth: depth + 13,
      paint(context) {
        for (const [aside, length] of locks) {
          const root = { x: x + turn + aside * 0.55, y: y - 19 + Math.abs(aside) * 0.5 };
          trace(context, [
            { x: root.x - 5, y: root.y + 4 },
            { x: root.x, y: root.y - 3 },
            { x: root.x + 5, y: root.y + 4 },
            { x: x + turn * 1.3 + aside, y: y + length },
          ]);
          context.fillStyle = gradient(
            context,
            [x, y - 20],
            [x, y + length],
            mix(fins, '#ffffff', 0.4),
            fins,
          );
          context.fill();
          strokeLine(context, mix(fins, INK, 0.6), 1.2);
        }
      },
    };
  }

  /** A horn like a stag's, with one branch. */
  private horn(head: Spot, view: View, side: -1 | 1): Layer {
    const [light, deep] = this.look.horns;
    const at = (aside: number, back: number, up: number): Place => {
      const { x, y } = view.project([side * aside, -back, up]);
      return { x: head.x + x, y: head.y + y };
    };
    const [root, bend, tip, branch] = [at(9, 2, 16), at(17, 8, 27), at(15, 14, 42), at(25, 10, 33)];
    return {
      depth: head.depth + 14 + view.project([side * 6, 0, 0]).depth,
      paint(context) {
        for (const [colour, width] of [
          [mix(deep, INK, 0.5), 7],
          [deep, 4.6],
          [light, 2],
        ] as const) {
          context.beginPath();
          context.moveTo(root.x, root.y);
          context.quadraticCurveTo(bend.x, bend.y, tip.x, tip.y);
          context.moveTo(bend.x, bend.y);
          context.lineTo(branch.x, branch.y);
          strokeLine(context, colour, width);
        }
      },
    };
  }

  private outline({ share, x, y, depth }: Segment): Layer {
    const line = mix(this.look.fur[2], INK, 0.55);
    return {
      depth: depth + (share > NECK ? NECK_DEPTH : 0) - OUTLINE_DEPTH,
      paint: (context) => disc(context, { x, y }, radiusAt(share) + 1.3, line),
    };
  }

  private segment({ share, x, y, depth }: Segment, view: View): Layer {
    const { fur, pale, fins } = this.look;
    const radius = radiusAt(share);
    const index = Math.round(share * (SEGMENTS - 1));
    const isNeck = share > NECK;
    return {
      depth: depth + (isNeck ? NECK_DEPTH : 0),
      paint(context) {
        if (index % FIN === 0 && share > 0.06) {
          const tip = { x: x - view.sine * radius * (isNeck ? 1.7 : 0.4), y: y - radius * 1.6 };
          trace(context, [
            { x: x - 5, y: y - radius * 0.5 },
            tip,
            { x: x + 5, y: y - radius * 0.5 },
          ]);
          context.fillStyle = fins;
          context.fill();
        }
        disc(
          context,
          { x, y },
          radius,
          gradient(context, [x - radius * 0.4, y - radius], [x + radius * 0.4, y + radius], ...fur),
        );
        if (index % STRIPE === 0) {
          context.beginPath();
          context.arc(x, y, radius - 0.8, 0, 2 * Math.PI);
          strokeLine(context, mix(fur[1], fur[2], 0.7), 0.8);
        }
        if (!isNeck || view.fromBehind) return;
        disc(context, { x: x + view.sine * radius * 0.45, y: y + 1.5 }, radius * 0.62, pale);
      },
    };
  }
}

/** Returns the radius of the body at a share of its length. It is thickest after the tail. */
const radiusAt = (share: number): number =>
  share < 0.3 ? blend(2.5, 14, share / 0.3) : blend(14, 10.5, (share - 0.3) / 0.7);

const NOTHING = {
  ears: 'none',
  paws: '',
  body: { length: 0, girth: 0, legs: 0 },
  tail: { length: 0, width: 0, lift: 0, tip: '' },
} as const;

/**
 * Distance in pixels by which the head is moved forwards in each picture of an attack: ready, back, far back and high,
 * forward, return
 */
const thrust = [0, -18, -34, 84, 76, 26];
const height = [78, 86, 94, 78, 66, 76];

/**
 * Returns a point of the serpent's body by its share of the length, from 0 (tail) to 1 (head). The body runs along the
 * ground, then up in a curve.
 */
function along(share: number, moment: Moment): Point {
  const onGround = moment.action === 'walk' ? inWaves : inCoil;
  if (share < NECK) return onGround(share / NECK, moment);
  const up = (share - NECK) / (1 - NECK);
  const phase = phaseOf(moment);
  const isBlow = moment.action === 'attack';
  const ahead = isBlow ? thrust[moment.picture]! : Math.sin(phase - 0.8) * 3;
  const high = isBlow ? height[moment.picture]! : 78 + Math.sin(phase) * 3;
  const from = onGround(1, moment);
  const sway = isBlow ? 0 : Math.sin(phase) * 6 * up;
  // The neck is curved while it is drawn back, and nearly straight when the serpent attacks.
  const bow = Math.sin(up * Math.PI) * -(ahead > 30 ? 2 : 13 - ahead * 0.35);
  return [
    blend(from[0], sway, up),
    blend(from[1], 14 + ahead, up ** 1.2) + bow,
    blend(from[2], high, up),
  ];
}

/**
 * Returns a point of the coiled body, which makes one and a half turns on the ground. They are tight before an attack
 * and loose during it.
 */
function inCoil(share: number, moment: Moment): Point {
  const blow = moment.action === 'attack' ? thrust[moment.picture]! : 0;
  const angle = -share * 3 * Math.PI + Math.sin(phaseOf(moment)) * 0.12 + blow * 0.008;
  const reach = blend(36, 15, share) * (1 + blow * 0.003);
  return [Math.sin(angle) * reach, Math.cos(angle) * reach + blow * 0.25, 9 + share * 12];
}

/** Returns a point of a crawling body, in which each part follows the one before it. */
function inWaves(share: number, moment: Moment): Point {
  const wave = Math.sin(share * 7 + phaseOf(moment)) * blend(24, 10, share);
  return [wave, blend(-66, 4, share), 9 + share ** 4 * 12];
}

export const thunderDragon: SerpentLook = {
  fur: ['#8fe0ff', '#3a86d8', '#2a3f9c'],
  pale: '#fff2c8',
  eyes: '#ffb52a',
  nose: '#2a2350',
  fierce: true,
  earColour: '',
  marks: '',
  horns: ['#fff0c0', '#d89a3a'],
  muzzle: 1.1,
  fins: '#ffd23f',
};

export const seaDragon: SerpentLook = {
  ...thunderDragon,
  fur: ['#b8ffd8', '#1fa890', '#0f4a5c'],
  pale: '#ffe8d8',
  eyes: '#ff4a6a',
  horns: ['#ffd0c0', '#d8483a'],
  fins: '#ff6a5a',
};
