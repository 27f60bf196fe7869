import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../../common/canvas';
import { GOLD } from '../../common/colours';
import { gradient, oval } from '../../common/shapes';
import { line, type Point } from '../shapes';
import { FOOT, prop } from './prop';

const ARCH = 16;
/** Height of the arch below the bridge's surface. */
const BELOW = 26;

/** Paints a stone bridge over a stream, for a road from left to right. */
export function paintBridge(context: Context, [x, y]: Point, length: number, depth: number): void {
  const bridge = stoneBridge(length, depth);
  context.drawImage(bridge, x - bridge.width / 2, y + depth / 2 + BELOW + FOOT - bridge.height);
}

function stoneBridge(length: number, depth: number): Canvas {
  const half = length / 2;
  return prop(length + 60, depth + 140, (context) => {
    context.translate(0, -depth / 2 - BELOW);
    side(context, half, depth / 2);
    context.fillStyle = gradient(context, [-half, 0], [half, 0], '#d8d0cc', '#f3ece2', '#cfc6c8');
    deck(context, half, -depth / 2, depth / 2);
    context.fill();
    context.strokeStyle = 'rgba(110,95,115,.35)';
    context.lineWidth = 2;
    for (let x = -half + 26; x < half; x += 26) {
      const y = -rise(x, half);
      context.beginPath();
      context.moveTo(x, y - depth / 2);
      context.lineTo(x, y + depth / 2);
      context.stroke();
    }
    rail(context, half, -depth / 2);
    rail(context, half, depth / 2);
  });
}

const rise = (x: number, half: number): number => ARCH * (1 - (x / half) ** 2);

function deck(context: Context, half: number, top: number, bottom: number): void {
  context.beginPath();
  context.moveTo(-half, top);
  context.quadraticCurveTo(0, top - ARCH * 2, half, top);
  context.lineTo(half, bottom);
  context.quadraticCurveTo(0, bottom - ARCH * 2, -half, bottom);
}

/** Paints the side of the bridge that faces the viewer, with the arch for the water. */
function side(context: Context, half: number, y: number): void {
  context.fillStyle = gradient(context, [0, y - 20], [0, y + 30], '#b8aeb8', '#6f6885');
  context.beginPath();
  context.moveTo(-half, y);
  context.quadraticCurveTo(0, y - ARCH * 2, half, y);
  context.lineTo(half - 8, y + BELOW);
  context.lineTo(half * 0.5, y + BELOW);
  context.quadraticCurveTo(0, y - 22, -half * 0.5, y + BELOW);
  context.lineTo(-half + 8, y + BELOW);
  context.fill();
}

function rail(context: Context, half: number, y: number): void {
  context.strokeStyle = gradient(context, [0, y - 30], [0, y], '#e2604f', '#9c2a30');
  context.lineWidth = 6;
  for (const height of [25, 12]) {
    context.beginPath();
    context.moveTo(-half, y - height);
    context.quadraticCurveTo(0, y - height - ARCH * 2, half, y - height);
    context.stroke();
  }
  const posts = 6;
  for (let post = 0; post <= posts; post++) {
    const x = -half + (post * half * 2) / posts;
    const top = y - rise(x, half);
    context.fillStyle = '#b03336';
    context.fillRect(x - 4, top - 32, 8, 33);
    oval(context, { x, y: top - 33 }, 5, 4, GOLD);
  }
}

const PLANK = 13;

/** Half the width of a hanging bridge that runs up or down the map, in pixels. A horizontal one looks half as wide. */
const PLANK_REACH = 62;

/** Returns the two ends of a plank of a hanging bridge. The ground is seen at an angle that halves its depth. */
export function plankAt(path: readonly Point[], index: number): [left: Point, right: Point] {
  const [x, y] = path[index]!;
  const [beforeX, beforeY] = path[Math.max(0, index - 1)]!;
  const [afterX, afterY] = path[Math.min(path.length - 1, index + 1)]!;
  const [along, down] = [afterX - beforeX, (afterY - beforeY) * 2];
  const length = Math.hypot(along, down);
  const [across, up] = [(down / length) * PLANK_REACH, (-along / length) * PLANK_REACH * 0.5];
  return [
    [x - across, y - up],
    [x + across, y + up],
  ];
}

/** Colours of a hanging bridge. */
export interface Planks {
  plank: string;
  shade: string;
  rope: string;
}

const WOODEN: Planks = { plank: '#c99a68', shade: '#5b3b3c', rope: '#b3413a' };

/** Paints planks on ropes along a path through the air. */
export function paintRopeBridge(context: Context, path: readonly Point[], tones = WOODEN): void {
  const planks = path.map((_, index) => plankAt(path, index));
  const [far, near] = [0, 1].map((side) => planks.map((plank) => plank[side]!));
  const farIsFirst = far![0]![1] + far!.at(-1)![1] <= near![0]![1] + near!.at(-1)![1];
  paintRope(context, farIsFirst ? far! : near!, tones);
  context.lineCap = 'butt';
  for (const [lift, colour] of [
    [7, tones.shade],
    [0, tones.plank],
  ] as const) {
    context.strokeStyle = colour;
    context.lineWidth = PLANK;
    for (const [[left, top], [right, bottom]] of planks) {
      line(context, [left, top + lift], [right, bottom + lift]);
    }
  }
  context.strokeStyle = 'rgba(90,50,45,.55)';
  context.lineWidth = 1.6;
  for (const [[left, top], [right, bottom]] of planks) {
    line(context, [left, top + PLANK / 2], [right, bottom + PLANK / 2]);
  }
  paintRope(context, farIsFirst ? near! : far!, tones);
}

function paintRope(context: Context, edge: readonly Point[], { shade, rope }: Planks): void {
  context.lineCap = 'round';
  const posts = Math.max(2, Math.round(edge.length / 9));
  const at = (post: number) => edge[Math.round((post * (edge.length - 1)) / posts)]!;
  for (let post = 0; post <= posts; post++) {
    const [x, y] = at(post);
    context.strokeStyle = shade;
    context.lineWidth = 8;
    line(context, [x, y + 4], [x, y - 32]);
    oval(context, { x, y: y - 34 }, 5.5, 4.5, GOLD);
    if (post === posts) break;
    const [nextX, nextY] = at(post + 1);
    context.strokeStyle = rope;
    context.lineWidth = 4;
    for (const height of [28, 14]) {
      context.beginPath();
      context.moveTo(x, y - height);
      const sag = (y + nextY) / 2 - height + 14;
      context.quadraticCurveTo((x + nextX) / 2, sag, nextX, nextY - height);
      context.stroke();
    }
  }
}
