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

const SEGMENTS = 64;
/** Point at which the neck rises from the ground, as a share of the body's length. */
const NECK = 0.62;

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
      ...spine.map((spot) => this.segment(spot, view)),
      this.mane(head, view),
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

  private segment(spot: Spot & { share: number }, view: View): Layer {
    const { fur, pale, fins } = this.look;
    const { share, x, y } = spot;
    const radius = share < 0.3 ? blend(2.5, 14, share / 0.3) : blend(14, 10.5, (share - 0.3) / 0.7);
    const line = mix(fur[2], INK, 0.55);
    const isNeck = share > NECK;
    return {
      depth: spot.depth + (isNeck ? 8 : 0),
      paint(context) {
        if (Math.round(share * (SEGMENTS - 1)) % 4 === 0 && share > 0.06) {
          const tip = { x: x - view.sine * radius * (isNeck ? 1.7 : 0.4), y: y - radius * 1.6 };
          trace(context, [
            { x: x - 5, y: y - radius * 0.5 },
            tip,
            { x: x + 5, y: y - radius * 0.5 },
          ]);
          context.fillStyle = fins;
          context.fill();
        }
        disc(context, { x, y }, radius + 0.8, line);
        const shades = gradient(
          context,
          [x - radius, y - radius],
          [x + radius, y + radius],
          ...fur,
        );
        disc(context, { x, y }, radius, shades);
        if (!isNeck || view.fromBehind) return;
        disc(context, { x: x + view.sine * radius * 0.45, y: y + 1.5 }, radius * 0.62, pale);
      },
    };
  }
}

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
