import type { Point } from '../View';
import type { Kind } from './Foe';
import type { Model, Shades } from './Model';
import { addRock } from './rock';

export interface GiantLook {
  colour: string;
  rock: Shades;
  /** Colours of the glow between the rocks. */
  core: Shades;
  eyes: string;
  horn: Shades;
  /** Flames, pines or icicles on the shoulders and the head of the giant */
  crest: 'flames' | 'pines' | 'icicles';
}

const fire: Shades = ['#fff8b0', '#ffb02a', '#ff4a1a'];
const pine: Shades = ['#a8e070', '#3f9040', '#164a40'];
const ice: Shades = ['#ffffff', '#a8e4ff', '#4a90e0'];

/** A giant of rock with large shoulders and fists and a low head. */
export const giant = ({ colour, rock, core, eyes, horn, crest }: GiantLook): Kind => ({
  colour,
  height: 130,
  head: { x: 0, y: -92, radius: 30 },
  reach: [0, 46, 40],
  slams: true,
  build(model) {
    const { phase, stride, strike } = model.pose;
    const breath = Math.sin(phase);
    for (const side of [-1, 1]) {
      const [step, lift] = model.step(side, 12, 8);
      model.limb(
        [
          [side * 16, 0, 34],
          [side * 20, step, 12 + lift],
        ],
        [12, 12],
        core,
        -6,
      );
      addRock(model, [side * 21, step + 4, 11 + lift], [17, 18, 12], rock, -2);
    }
    model.ball([0, -2, 60], [37, 25, 30], core);
    addRock(model, [0, -20, 66], [36, 14, 30], rock);
    for (const side of [-1, 1]) {
      addRock(model, [side * 17, 17, 70 + breath], [18, 11, 13], rock, 3);
      addRock(model, [side * 13, 18, 47], [11, 9, 8], rock, 2);
    }
    addRock(model, [0, 4, 33], [21, 18, 10], rock, 2);
    for (const side of [-1, 1]) {
      // The giant raises both fists above its head and hits with both together.
      const raise = Math.max(0, -strike);
      const hit = Math.max(0, strike);
      const swing = -stride * Math.sin(phase) * side * 10;
      const elbow: Point = [
        side * (56 - hit * 6 - raise * 4),
        hit * 30 + swing * 0.5,
        56 + raise * 42 - hit * 6,
      ];
      const fist: Point = [
        side * (56 - hit * 28 - raise * 18),
        12 + hit * 58 - raise * 34 + swing,
        22 + raise * 116 - hit * 5,
      ];
      const shoulder: Point = [side * 42, -2, 84 + breath + raise * 8];
      model.limb([shoulder, elbow, fist], [12, 11, 12], core, -12);
      addRock(model, shoulder, [23, 20, 19], rock, 4);
      addRock(model, elbow, [14, 14, 15], rock, 4);
      addRock(model, fist, [20, 19, 18], rock, 10);
      for (const knuckle of [-10, 0, 10])
        model.ball([fist[0] + knuckle, fist[1] + 17, fist[2] + 2], [4, 4, 3.4], core, 12);
      addCrest(model, shoulder, side, crest);
      model.limb(
        [
          [side * 12, 12, 106],
          [side * 31, 8, 112],
          [side * 35, 10, 134],
        ],
        [8, 7, 1],
        horn,
        8,
      );
    }
    if (strike === 1) addSplinters(model, rock);
    addRock(model, [0, 14, 95], [22, 18, 18], rock, 12);
    addRock(model, [0, 20, 81 - Math.max(0, strike) * 6], [17, 13, 9], rock, 13);
    const face = model.ball([0, 22, 93], [0.5, 0.5, 0.5], core, 26);
    face.eyes({ at: [9.5, 10, 3], size: 6.6, colour: eyes, hollow: true });
    face.mouth([0, 13, -7], 13, { fangs: 4, inside: core[1] });
    if (crest === 'flames') {
      for (const [side, size] of [
        [-10, 15],
        [10, 15],
        [0, 23],
      ] as const)
        model.flame([side, 4, 112], size, fire, { near: 2 });
    } else if (crest === 'pines') addPine(model, [2, 6, 108], 24);
    else
      for (const side of [-1, 0, 1])
        addSpike(model, [side * 9, 6, 108], [side * 14, 4, 132 - Math.abs(side) * 8], 7);
  },
});

/** Adds the splinters that fly up where the fists hit the ground. */
function addSplinters(model: Model, rock: Shades): void {
  for (const [side, forward, up, size] of [
    [-54, 76, 26, 7],
    [-42, 92, 10, 5],
    [0, 100, 30, 8],
    [18, 104, 12, 5],
    [52, 80, 34, 6],
    [60, 70, 12, 7],
  ] as const)
    addRock(model, [side, forward, up], [size, size, size], rock, 20);
  model.light([0, 74, 12], 48, '#fff0c0', 0.5);
}

function addCrest(model: Model, [x, y, z]: Point, side: number, crest: GiantLook['crest']): void {
  if (crest === 'flames') {
    model.flame([x - side * 8, y - 6, z + 14], 19, fire, { near: 2 });
    model.flame([x + side * 9, y - 4, z + 11], 15, fire, { near: 2.5 });
  } else if (crest === 'pines') {
    model.ball([x, y, z + 14], [20, 17, 8], pine, 6);
    addPine(model, [x + side * 4, y - 2, z + 16], 25 + side * 4);
  } else {
    for (const [aside, high] of [
      [-10, 22],
      [2, 34],
      [13, 24],
    ] as const) {
      addSpike(
        model,
        [x + aside * side, y - 3, z + 10],
        [x + aside * side * 1.9, y - 8, z + high + 10],
        8,
      );
    }
  }
}

function addPine(model: Model, [x, y, z]: Point, high: number): void {
  for (const [from, wide] of [
    [0, 13],
    [0.3, 11],
    [0.62, 8],
  ] as const) {
    const base = z + from * high;
    model.turned(
      [x, y, base],
      [
        [wide, 0],
        [wide * 0.5, high * 0.3],
        [0.6, high * 0.62],
      ],
      pine,
      { near: 8 + from },
    );
  }
}

function addSpike(model: Model, root: Point, tip: Point, wide: number): void {
  const beside = (share: number): Point => model.beside(root, wide * share, -2);
  model.plate([beside(-1), tip, beside(0.15)], ['#ffffff', '#d8f6ff', '#9ad8ff'], { near: 5 });
  model.plate([beside(0.15), tip, beside(1)], ice, { near: 5 });
}

export const lavaGiant = giant({
  colour: '#b8402a',
  rock: ['#a07078', '#55304a', '#26122e'],
  core: ['#fff08a', '#ff8a1f', '#d0281a'],
  eyes: '#ffd83a',
  horn: ['#fff0c0', '#e0904a', '#6a2030'],
  crest: 'flames',
});

export const mountainGiant = giant({
  colour: '#7a9a6a',
  rock: ['#e8e4d8', '#a09a98', '#55506a'],
  core: ['#d8a878', '#8a5a40', '#4a2c34'],
  eyes: '#7affc0',
  horn: ['#d8a878', '#8a5a3a', '#402430'],
  crest: 'pines',
});

export const iceGiant = giant({
  colour: '#5a9ae0',
  rock: ['#ffffff', '#a8d4f4', '#4a78c0'],
  core: ['#6ab0f8', '#2f60c8', '#1c2f88'],
  eyes: '#6af0ff',
  horn: ['#ffffff', '#a8e4ff', '#4a80d8'],
  crest: 'icicles',
});
