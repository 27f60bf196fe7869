import type { Canvas } from '@napi-rs/canvas';
import { GOLD, mix } from '../../common/colours';
import { gradient, oval } from '../../common/shapes';
import { between, pick, seededRandom } from '../../random';
import { polygon } from '../shapes';
import { FOOT, prop } from './prop';

/** A heap of coins with shining jewels. */
export function hoard(seed: number): Canvas {
  const [width, height] = [360, 270];
  return prop(width, height, (context) => {
    context.translate(-width / 2, FOOT - height);
    const random = seededRandom(seed);
    const foot = height - 30;
    context.fillStyle = gradient(context, [0, 40], [0, foot], '#ffe68a', '#e8a83a', '#a8602a');
    context.beginPath();
    context.moveTo(14, foot);
    context.quadraticCurveTo(70, foot - 70, 130, 96);
    context.quadraticCurveTo(180, 20, 228, 92);
    context.quadraticCurveTo(290, foot - 80, width - 14, foot);
    context.closePath();
    context.fill();
    for (let coin = 0; coin < 260; coin++) {
      const up = random();
      const half = (1 - up) ** 0.9 * 158;
      const place = { x: width / 2 + between(random, -half, half), y: foot - 4 - up * 186 };
      oval(context, { x: place.x, y: place.y + 2 }, 11, 6, '#9a5a22');
      oval(context, place, 11, 6, pick(random, [GOLD, '#ffe9a0', '#f0b848']));
    }
    for (const [x, y, size, colour] of [
      [108, 176, 20, '#e0405a'],
      [236, 150, 23, '#3ab0e0'],
      [176, 96, 22, '#4ac88a'],
      [292, 212, 17, '#b06ae0'],
      [62, 218, 16, '#3ac0c8'],
    ] as const) {
      context.fillStyle = gradient(context, [x, y - size], [x, y + size], '#ffffff', colour);
      polygon(context, [x, y - size], [x + size, y - 4], [x, y + size], [x - size, y - 4]);
      context.fill();
    }
  });
}

/** Lengths of silk on a high frame. */
export function silks(colours: readonly string[]): Canvas {
  const [width, height] = [500, 330];
  return prop(width, height, (context) => {
    context.translate(-width / 2, FOOT - height);
    const foot = height - 28;
    const wide = (width - 76) / colours.length;
    for (const [index, colour] of colours.entries()) {
      const x = 38 + index * wide;
      const end = foot - 14 - (index % 2) * 34;
      const dark = mix(colour, '#40104a', 0.35);
      context.fillStyle = gradient(context, [x, 0], [x + wide, 0], colour, '#ffffff', colour, dark);
      context.beginPath();
      context.moveTo(x + 2, 44);
      context.bezierCurveTo(x - 9, 130, x + 15, 200, x - 2, end);
      context.quadraticCurveTo(x + wide / 2, end + 20, x + wide - 3, end - 6);
      context.bezierCurveTo(x + wide + 10, 200, x + wide - 13, 130, x + wide - 2, 44);
      context.closePath();
      context.fill();
      context.fillStyle = GOLD;
      context.fillRect(x + 4, 62, wide - 8, 5);
    }
    const wood = gradient(context, [0, 0], [0, 50], '#c86a4a', '#7a2f38');
    context.fillStyle = wood;
    context.beginPath();
    context.roundRect(10, 26, width - 20, 22, 10);
    context.fill();
    for (const x of [18, width - 36]) context.fillRect(x, 30, 18, foot - 30);
  });
}
