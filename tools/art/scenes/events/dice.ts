import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { mix } from '../../common/colours';
import { outline } from '../../common/finish';
import { disc } from '../../common/shapes';

type Vector = readonly [x: number, y: number, z: number];

/**
 * Positions of the dots on each face of a die, relative to the centre of the face. 1 is about half the distance to the
 * face's edge.
 */
const pips: Record<number, readonly (readonly [number, number])[]> = {
  1: [[0, 0]],
  2: [
    [-1, -1],
    [1, 1],
  ],
  3: [
    [-1, -1],
    [0, 0],
    [1, 1],
  ],
  4: [
    [-1, -1],
    [1, -1],
    [-1, 1],
    [1, 1],
  ],
  5: [
    [-1, -1],
    [1, -1],
    [0, 0],
    [-1, 1],
    [1, 1],
  ],
  6: [
    [-1, -1],
    [1, -1],
    [-1, 0],
    [1, 0],
    [-1, 1],
    [1, 1],
  ],
};

/**
 * Directions in space of two edges of each face: from left to right, and from top to bottom. The first face is the
 * upper one.
 */
const axes: readonly (readonly [across: Vector, down: Vector])[] = [
  [
    [1, 0, 0],
    [0, 0, 1],
  ],
  [
    [1, 0, 0],
    [0, 1, 0],
  ],
  [
    [0, 0, -1],
    [0, 1, 0],
  ],
  [
    [0, 0, 1],
    [0, 1, 0],
  ],
  [
    [-1, 0, 0],
    [0, 1, 0],
  ],
  [
    [1, 0, 0],
    [0, 0, -1],
  ],
];

/** Paints a die with a number on top, rotated and tilted as in a throw. */
export function paintDie(size: number, top: number, turn = 0.72, tilt = -0.66, lean = 0): Canvas {
  const half = size * 0.27;
  const rotate = ([x, y, z]: Vector): Vector => {
    const [a, b] = [
      x * Math.cos(turn) + z * Math.sin(turn),
      z * Math.cos(turn) - x * Math.sin(turn),
    ];
    const [c, d] = [
      y * Math.cos(tilt) - b * Math.sin(tilt),
      b * Math.cos(tilt) + y * Math.sin(tilt),
    ];
    return [a * Math.cos(lean) - c * Math.sin(lean), c * Math.cos(lean) + a * Math.sin(lean), d];
  };
  const order = [
    top,
    ...[1, 2, 3, 4, 5, 6].filter((face) => face !== top && face !== 7 - top),
    7 - top,
  ];
  const picture = paintCanvas(size, size, (context) => {
    context.translate(size / 2, size / 2);
    context.lineJoin = 'round';
    // Paint the rounded edges first, then the faces between them.
    for (const paint of [paintEdge, paintFace]) {
      for (const [index, [across, down]] of axes.entries()) {
        const [u, v] = [rotate(across), rotate(down)];
        const normal = cross(u, v);
        if (normal[2] <= 0.02) continue;
        context.save();
        context.transform(u[0], u[1], v[0], v[1], normal[0] * half, normal[1] * half);
        paint(context, half, 0.55 - normal[1] * 0.45 - normal[0] * 0.2, order[index]!);
        context.restore();
      }
    }
  });
  return outline(picture, size * 0.012);
}

const cross = ([a, b, c]: Vector, [x, y, z]: Vector): Vector => [
  b * z - c * y,
  c * x - a * z,
  a * y - b * x,
];

const toned = (light: number): string => mix('#a88fb0', '#fffdf2', Math.max(0, Math.min(1, light)));

function paintEdge(context: Context, half: number, light: number): void {
  context.fillStyle = context.strokeStyle = mix(toned(light), '#ffffff', 0.4);
  context.lineWidth = half * 0.3;
  context.beginPath();
  context.rect(-half * 0.85, -half * 0.85, half * 1.7, half * 1.7);
  context.fill();
  context.stroke();
}

function paintFace(context: Context, half: number, light: number, number: number): void {
  context.fillStyle = toned(light);
  context.beginPath();
  context.roundRect(-half * 0.92, -half * 0.92, half * 1.84, half * 1.84, half * 0.3);
  context.fill();
  const colour = number === 1 || number === 4 ? '#d8322f' : '#24408a';
  for (const [x, y] of pips[number]!) {
    const place = { x: x * half * 0.52, y: y * half * 0.52 };
    const radius = half * (number === 1 ? 0.34 : 0.19);
    disc(context, place, radius, mix(colour, '#10081c', 0.35));
    disc(context, { x: place.x, y: place.y + radius * 0.14 }, radius * 0.84, colour);
  }
}
