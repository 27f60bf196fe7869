import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../../common/canvas';
import { mix } from '../../common/colours';
import { gradient, oval } from '../../common/shapes';
import { between, pick, type Random, seededRandom } from '../../random';
import type { Point } from '../shapes';
import { prop } from './prop';
import { type Leaves, trunk } from './trees';

// Plants and heaps for regions without woods. In each drawing, the origin is the middle of the object's lower edge.

/** A dead tree. */
export function deadTree(bark: string, seed: number): Canvas {
  return prop(240, 270, (context) => {
    const random = seededRandom(seed);
    trunk(context, 96, 11, 0, bark);
    context.strokeStyle = mix(bark, '#20152a', 0.25);
    for (const side of [-1, 1]) branch(context, random, [0, -88], side * 0.55, 74, 12);
    branch(context, random, [0, -92], between(random, -0.15, 0.15), 80, 12);
  });
}

function branch(
  context: Context,
  random: Random,
  [x, y]: Point,
  lean: number,
  length: number,
  width: number,
): void {
  const end: Point = [x + Math.sin(lean) * length, y - Math.cos(lean) * length];
  context.lineWidth = width;
  context.beginPath();
  context.moveTo(x, y);
  context.quadraticCurveTo(x + Math.sin(lean) * length * 0.3, y - length * 0.6, ...end);
  context.stroke();
  if (width < 4) return;
  for (const side of [-1, 1]) {
    const turn = lean + side * between(random, 0.3, 0.75);
    branch(context, random, end, turn, length * between(random, 0.5, 0.7), width * 0.55);
  }
}

export function palm(seed: number, leaves: Leaves = ['#3f7a3c', '#6fa848', '#b4d468']): Canvas {
  return prop(270, 300, (context) => {
    const random = seededRandom(seed);
    const lean = between(random, -34, 34);
    context.strokeStyle = gradient(context, [-10, 0], [14, 0], '#d8a870', '#9a6a48', '#5f3f3a');
    context.lineWidth = 15;
    context.beginPath();
    context.moveTo(0, 0);
    context.quadraticCurveTo(lean * 0.1, -110, lean, -186);
    context.stroke();
    context.strokeStyle = 'rgba(70,40,40,.5)';
    context.lineWidth = 2;
    for (let ring = 1; ring < 11; ring++) {
      const x = lean * (ring / 11) ** 2;
      context.beginPath();
      context.moveTo(x - 7, -ring * 17);
      context.quadraticCurveTo(x, -ring * 17 + 5, x + 7, -ring * 17);
      context.stroke();
    }
    for (let frond = 0; frond < 11; frond++) {
      const angle = -Math.PI * (0.02 + 0.96 * ((frond * 7) % 11) * 0.1);
      const reach = between(random, 82, 108);
      const [tipX, tipY] = [
        lean + Math.cos(angle) * reach,
        -186 + Math.sin(angle) * reach * 0.4 + 42,
      ];
      context.fillStyle = leaves[frond % 3]!;
      context.beginPath();
      context.moveTo(lean, -190);
      const top = -206 + Math.sin(angle) * 46;
      context.quadraticCurveTo(lean + Math.cos(angle) * reach * 0.6, top - 14, tipX, tipY);
      context.quadraticCurveTo(lean + Math.cos(angle) * reach * 0.5, top + 22, lean, -178);
      context.fill();
    }
    for (const x of [-8, 7]) oval(context, { x: lean + x, y: -178 }, 8, 9, '#8a5a34');
  });
}

/** Reeds with brown heads. */
export function reeds(seed: number, tones: Leaves = ['#3f7a54', '#6fa860', '#b8d47c']): Canvas {
  return prop(150, 180, (context) => {
    const random = seededRandom(seed);
    for (let stem = 0; stem < 26; stem++) {
      const [x, height] = [between(random, -50, 50), between(random, 56, 132)];
      const lean = between(random, -16, 16);
      context.strokeStyle = pick(random, tones);
      context.lineWidth = between(random, 2.5, 5);
      context.beginPath();
      context.moveTo(x, 0);
      context.quadraticCurveTo(x, -height * 0.6, x + lean, -height);
      context.stroke();
      if (stem % 4) continue;
      oval(context, { x: x + lean, y: -height - 8 }, 5, 14, '#8a5434');
    }
  });
}

export function cactus(seed: number): Canvas {
  return prop(150, 200, (context) => {
    const random = seededRandom(seed);
    const green = gradient(context, [-16, 0], [18, 0], '#a8cc6a', '#5f9454', '#2f5f4c');
    context.strokeStyle = green;
    context.lineWidth = 32;
    const height = between(random, 100, 140);
    context.beginPath();
    context.moveTo(0, -8);
    context.lineTo(0, -height);
    context.stroke();
    context.lineWidth = 19;
    for (const side of [-1, 1]) {
      const up = between(random, 40, 66);
      context.beginPath();
      context.moveTo(0, -up);
      context.quadraticCurveTo(side * 42, -up, side * 40, -up - between(random, 26, 50));
      context.stroke();
    }
    oval(context, { x: 0, y: -height - 16 }, 9, 6, '#ff7a9a');
  });
}

/** A heap of snow, sand or ash, with light on one side. */
export function heap(light: string, shade: string, seed: number): Canvas {
  return prop(290, 110, (context) => {
    const random = seededRandom(seed);
    const [top, height] = [between(random, -36, 10), between(random, 34, 52)];
    const dome = (): void => {
      context.beginPath();
      context.moveTo(-124, 4);
      context.bezierCurveTo(-96, -4, top - 60, -height, top, -height);
      context.bezierCurveTo(top + 56, -height, 92, -6, 124, 4);
      context.quadraticCurveTo(0, 13, -124, 4);
    };
    const bright = mix(light, '#ffffff', 0.25);
    context.fillStyle = gradient(context, [-60, -height], [100, 6], bright, light, shade);
    dome();
    context.fill();
    context.clip();
    context.fillStyle = mix(light, shade, 0.55);
    context.beginPath();
    context.moveTo(top + 8, -height);
    context.bezierCurveTo(top - 14, -height * 0.5, top + 60, -10, top + 26, 10);
    context.lineTo(140, 10);
    context.lineTo(100, -height);
    context.fill();
    context.strokeStyle = bright;
    context.lineWidth = 3;
    for (const down of [0.42, 0.66, 0.88]) {
      context.beginPath();
      context.moveTo(-96, -height * (0.9 - down));
      context.quadraticCurveTo(-40, -height * (1.08 - down), top + 10, -height * (1 - down));
      context.stroke();
    }
  });
}
