import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../../common/canvas';
import { mix } from '../../common/colours';
import { gradient, oval } from '../../common/shapes';
import { between, pick, type Random, seededRandom } from '../../random';
import { line, type Point, polygon } from '../shapes';
import { prop } from './prop';

/** Colours of leaves from shade to light. */
export type Leaves = readonly [shade: string, middle: string, light: string];

export const GREEN: Leaves = ['#2b6b52', '#4a9a55', '#8fce62'];
export const JADE: Leaves = ['#27705f', '#3f9c74', '#7fd69a'];
export const OLIVE: Leaves = ['#4d7f35', '#84b443', '#d2e06a'];
export const BLOSSOM: Leaves = ['#b04a7c', '#e888ab', '#ffd3e0'];
export const AUTUMN: Leaves = ['#a8442c', '#e8823a', '#ffc766'];
export const PINE: Leaves = ['#1d4f4e', '#3f8a68', '#86c98c'];
export const MAPLE: Leaves = ['#8c2436', '#d2453f', '#ff9a5c'];

const crownParts: [x: number, y: number, size: number][] = [
  [-34, -92, 34],
  [36, -96, 33],
  [0, -84, 34],
  [-16, -130, 36],
  [22, -128, 32],
  [2, -108, 40],
];

export function broadTree(leaves: Leaves, seed: number, size = 1): Canvas {
  return prop(190 * size, 230 * size, (context) => {
    const random = seededRandom(seed);
    context.scale(size, size);
    trunk(context, 80, 9, between(random, -5, 5));
    context.strokeStyle = '#5a3d33';
    context.lineWidth = 6;
    for (const side of [-1, 1]) line(context, [0, -55], [side * 26, -88]);
    for (const [x, y, part] of crownParts) {
      foliage(context, random, [x, y], part * 1.12, part * 0.86, leaves, 95, 6.4);
    }
  });
}

export function pine(seed: number, leaves = PINE): Canvas {
  return prop(150, 264, (context) => {
    const random = seededRandom(seed);
    trunk(context, 60, 8, 0, '#6a4a3a');
    for (let tier = 0; tier < 5; tier++) {
      pineTier(context, random, -44 - tier * 34, 58 - tier * 10, leaves);
    }
  });
}

function pineTier(
  context: Context,
  random: Random,
  y: number,
  width: number,
  [shade, middle, light]: Leaves,
): void {
  const side = (sign: number): Point[] =>
    Array.from({ length: 7 }, (_, step) => {
      const notch = step % 2;
      const across = 8 + (width - 8) * (0.1 + (step / 6) * 0.9) - notch * 5;
      return [sign * across, y - 40 + (step / 6) * 44 + (notch ? -3 : 2)];
    });
  context.fillStyle = gradient(context, [-width, y - 40], [width, y], light, middle, shade);
  polygon(context, [0, y - 52], ...side(1), [0, y + 9], ...side(-1).reverse());
  context.fill();
  context.save();
  context.clip();
  context.strokeStyle = 'rgba(220,255,200,.38)';
  context.lineWidth = 2;
  for (let needle = 0; needle < 9; needle++) {
    const [x, top] = [between(random, -0.75, 0.25) * width, y - random() * 24];
    line(context, [x, top], [x - 4, top + 7]);
  }
  context.restore();
}

export function bamboo(seed: number): Canvas {
  return prop(160, 250, (context) => {
    const random = seededRandom(seed);
    for (let stem = 0; stem < 8; stem++) {
      const x = -44 + stem * 12 + random() * 6;
      bambooStem(context, random, x, between(random, 130, 200), between(random, -10, 10));
    }
  });
}

function bambooStem(
  context: Context,
  random: Random,
  x: number,
  height: number,
  lean: number,
): void {
  context.strokeStyle = gradient(context, [x - 4, 0], [x + 4, 0], '#d6ee92', '#5d9a4f');
  context.lineWidth = 6;
  context.beginPath();
  context.moveTo(x, between(random, -4, 4));
  context.quadraticCurveTo(x, -height * 0.5, x + lean, -height);
  context.stroke();
  context.strokeStyle = '#47803f';
  context.lineWidth = 1.6;
  for (let joint = 1; joint < 7; joint++) {
    const [middle, y] = [x + lean * (joint / 7) ** 2, (-height * joint) / 7];
    line(context, [middle - 3, y], [middle + 3, y]);
  }
  for (let leaf = 0; leaf < 30; leaf++) {
    const up = between(random, 0.42, 1.05);
    const side = random() < 0.5 ? -1 : 1;
    oval(
      context,
      { x: x + lean * up * up + side * 11, y: -height * up + random() * 9 },
      11,
      2.9,
      pick(random, ['#4f9a55', '#7cc063', '#b4e486']),
      side * between(random, 0.25, 0.7),
    );
  }
}

export function bush(leaves: Leaves, seed: number, flowers?: string): Canvas {
  return prop(120, 100, (context) => {
    const random = seededRandom(seed);
    foliage(context, random, [-22, -14], 26, 19, leaves, 60, 5.5);
    foliage(context, random, [20, -13], 27, 18, leaves, 60, 5.5);
    foliage(context, random, [0, -26], 30, 22, leaves, 80, 5.5);
    if (!flowers) return;
    for (let flower = 0; flower < 18; flower++) {
      const [angle, distance] = [random() * Math.PI * 2, Math.sqrt(random())];
      const [x, y] = [Math.cos(angle) * distance * 40, -20 + Math.sin(angle) * distance * 20];
      oval(context, { x, y }, 3.2, 3, flowers);
      oval(context, { x, y }, 1.2, 1.2, '#fff6c0');
    }
  });
}

/** Grey that is mixed into treetops, so that heroes stand out from them. */
const PALE = '#a8b4ac';

/** Paints hundreds of leaf clumps in three tones. Brighter ones are smaller and nearer to the light. */
export function foliage(
  context: Context,
  random: Random,
  [x, y]: Point,
  radiusX: number,
  radiusY: number,
  leaves: Leaves,
  count: number,
  size: number,
): void {
  leaves.forEach((colour, tone) => {
    for (let clump = 0; clump < count; clump++) {
      const angle = random() * Math.PI * 2;
      const distance = Math.sqrt(random()) * (1 - tone * 0.13);
      const place = {
        x: x + (Math.cos(angle) * distance - tone * 0.13) * radiusX,
        y: y + (Math.sin(angle) * distance - tone * 0.17) * radiusY,
      };
      const across = size * (1.25 - tone * 0.2) * between(random, 0.7, 1.3);
      const down = size * (0.85 - tone * 0.13) * between(random, 0.7, 1.3);
      const fill = mix(mix(colour, PALE, 0.1), '#ffffff', random() * 0.09);
      oval(context, place, across, down, fill, random() * Math.PI);
    }
  });
}

export function trunk(
  context: Context,
  height: number,
  width: number,
  lean: number,
  colour = '#7a5540',
): void {
  context.fillStyle = gradient(
    context,
    [-width, 0],
    [width, 0],
    mix(colour, '#ffd9a0', 0.35),
    colour,
    mix(colour, '#20152a', 0.55),
  );
  context.beginPath();
  context.moveTo(-width * 1.5, 4);
  context.quadraticCurveTo(-width * 0.6, -height * 0.2, lean - width * 0.55, -height);
  context.lineTo(lean + width * 0.55, -height);
  context.quadraticCurveTo(width * 0.7, -height * 0.2, width * 1.7, 4);
  context.quadraticCurveTo(0, 9, -width * 1.5, 4);
  context.fill();
}
