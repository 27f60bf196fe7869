import type { Context } from '../common/canvas';
import { gradient, oval } from '../common/shapes';
import { between, type Random } from '../random';
import type { Area } from './Area';
import { forest } from './moods';
import { glow, roughOval } from './shapes';

export type Pond = readonly [x: number, y: number, radiusX: number, radiusY: number];

export function drawPond(context: Context, random: Random, [x, y, ...radii]: Pond): void {
  roughOval(context, random, [x, y], ...radii);
}

/** Paints water that is a little lower than the meadow, so that earth is visible on its far side. */
export function paintWater(
  context: Context,
  random: Random,
  water: Area,
  ponds: readonly Pond[],
  mood = forest,
): void {
  water.halo(context, '#3f5d3c', 12, 0.3);
  water.stamp(context, water.filled('#d9c79a'), 0, -5);
  water.stamp(context, water.filled('#8a7355'), 0, -1);
  const surface = water.filled((context) => {
    context.fillStyle = mood.water;
    context.fillRect(0, 0, water.width, water.height);
    for (const [x, y, radiusX, radiusY] of ponds) {
      const depth = [
        [0, `rgba(${mood.depth},.75)`],
        [1, `rgba(${mood.depth},0)`],
      ] as const;
      glow(context, [x, y + 10], radiusX, depth, radiusY / radiusX);
    }
    paintRipples(context, random, water);
  });
  water.stamp(context, surface, 0, 6);
}

function paintRipples(context: Context, random: Random, water: Area): void {
  const { width, height } = water;
  context.lineWidth = 2;
  context.lineCap = 'round';
  for (let ripple = 0; ripple < (width * height) / 1800; ripple++) {
    const [x, y, half] = [random() * width, random() * height, between(random, 8, 22)];
    if (!water.has(x, y)) continue;
    context.strokeStyle = `rgba(230,255,255,${between(random, 0.25, 0.65)})`;
    context.beginPath();
    context.moveTo(x - half, y);
    context.quadraticCurveTo(x, y - 3, x + half, y);
    context.stroke();
  }
}

/** Paints lotus leaves on the water, some with a flower. */
export function paintLotus(context: Context, random: Random, water: Area, pond: Pond): void {
  const [middleX, middleY, radiusX, radiusY] = pond;
  for (let leaf = 0; leaf < radiusX / 18; leaf++) {
    const [angle, distance] = [random() * Math.PI * 2, between(random, 0.35, 0.85)];
    const x = middleX + Math.cos(angle) * radiusX * distance;
    const y = middleY + Math.sin(angle) * radiusY * distance;
    if (!water.has(x, y) || !water.has(x, y - 24)) continue;
    oval(context, { x: x + 2, y: y + 4 }, 15, 7, 'rgba(10,60,80,.3)');
    context.fillStyle = gradient(context, [x - 14, y - 7], [x + 14, y + 7], '#b5e07a', '#3c9461');
    context.beginPath();
    context.ellipse(x, y, 15, 7.5, 0, 0.35, 6.1);
    context.lineTo(x, y);
    context.fill();
    if (random() < 0.45) paintLotusFlower(context, x, y - 4);
  }
}

function paintLotusFlower(context: Context, x: number, y: number): void {
  for (const [angle, length, colour] of [
    [-1.15, 12, '#f08fb4'],
    [1.15, 12, '#e77aa6'],
    [-0.6, 14, '#ffb9d2'],
    [0.6, 14, '#ffa9c8'],
    [0, 15, '#ffe0ea'],
  ] as const) {
    const [tipX, tipY] = [Math.sin(angle) * length * 0.5, -Math.cos(angle) * length * 0.5];
    oval(context, { x: x + tipX, y: y + tipY }, 3.6, length * 0.5, colour, angle);
  }
  oval(context, { x, y: y - 1 }, 3, 1.8, '#ffd75e');
}
