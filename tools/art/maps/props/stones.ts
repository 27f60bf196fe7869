import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../../common/canvas';
import { fade, mix } from '../../common/colours';
import { gradient, oval } from '../../common/shapes';
import { between, pick, type Random, seededRandom } from '../../random';
import { glow, line, type Point, polygon } from '../shapes';
import { prop } from './prop';
import type { Leaves } from './trees';

const corners: Point[] = [
  [-60, 6],
  [-52, -26],
  [-30, -50],
  [-2, -62],
  [26, -46],
  [50, -24],
  [60, 6],
  [0, 14],
];

/** Colours of moss in woods. */
const MOSS: Leaves = ['#4f9250', '#7cb85c', '#a6d66f'];

export function rock(seed: number, size = 1, moss = MOSS): Canvas {
  return prop(170 * size, 130 * size, (context) => {
    const random = seededRandom(seed);
    const around = corners.map(
      ([x, y]): Point => [x + between(random, -5, 5), y + between(random, -5, 5)],
    );
    context.scale(size, size);
    context.fillStyle = gradient(context, [-40, -60], [40, 10], '#efece8', '#a3a3b4', '#565a74');
    polygon(context, ...around);
    context.fill();
    context.clip();

    context.fillStyle = 'rgba(60,60,95,.45)';
    polygon(context, around[3]!, [8, -28], [2, 20], [80, 20], [70, -60]);
    context.fill();
    context.fillStyle = 'rgba(255,255,255,.35)';
    polygon(context, around[2]!, around[3]!, [8, -28], [-22, -22]);
    context.fill();
    context.strokeStyle = 'rgba(50,50,80,.5)';
    context.lineWidth = 2;
    line(context, [-22, -22], [-30, 8]);
    line(context, [8, -28], [30, -10], [26, 10]);

    for (let tuft = 0; tuft < 90; tuft++) {
      const x = between(random, -50, 50);
      oval(
        context,
        { x, y: -58 + Math.abs(x) * 0.55 + random() ** 2 * 22 },
        5,
        3,
        pick(random, moss),
      );
    }
  });
}

const cliff: Point[] = [
  [-176, 8],
  [-182, -92],
  [-150, -176],
  [-112, -190],
  [-84, -232],
  [-50, -222],
  [50, -222],
  [88, -238],
  [120, -196],
  [158, -170],
  [180, -84],
  [172, 8],
];

/** A waterfall from a cliff. On the map, its water continues as a stream. */
export function waterfall(water = '#62bfd6', moss = MOSS): Canvas {
  const paint = (context: Context) => paintCliff(context, water, moss);
  return prop(420, 330, paint, (context) => {
    const random = seededRandom(4);
    for (let puff = 0; puff < 46; puff++) {
      const place = { x: between(random, -78, 78), y: between(random, -6, 14) };
      oval(context, place, between(random, 5, 14), between(random, 3, 7), 'rgba(255,255,255,.6)');
    }
  });
}

function paintCliff(context: Context, water: string, moss: Leaves): void {
  const random = seededRandom(3);
  context.fillStyle = gradient(context, [-150, -220], [150, 0], '#e6e0df', '#9c98ae', '#565475');
  polygon(context, ...cliff);
  context.fill();
  context.save();
  context.clip();
  for (let crack = 0; crack < 15; crack++) {
    const [x, y] = [-176 + crack * 25, between(random, -180, -60)];
    context.fillStyle = crack % 2 ? 'rgba(255,255,255,.22)' : 'rgba(52,48,88,.28)';
    polygon(context, [x, y], [x + between(random, 14, 30), y - 20], [x + 26, 20], [x - 6, 20]);
    context.fill();
  }
  paintFall(context, random, water);
  context.restore();
  for (let tuft = 0; tuft < 190; tuft++) {
    const x = between(random, -172, 172);
    if (Math.abs(x) < 50) continue;
    const top = -238 + Math.abs(Math.abs(x) - 86) * 0.75;
    const place = { x, y: top + random() ** 2 * 34 };
    oval(context, place, 8, 5, pick(random, moss));
  }
}

function paintFall(context: Context, random: Random, water: string): void {
  const shades = [mix(water, '#ffffff', 0.85), mix(water, '#ffffff', 0.3), water];
  context.fillStyle = gradient(context, [0, -222], [0, 8], ...shades);
  polygon(context, [-48, -224], [48, -224], [62, 12], [-62, 12]);
  context.fill();
  context.lineWidth = 3;
  for (let streak = 0; streak < 42; streak++) {
    const [x, y] = [between(random, -46, 46), between(random, -222, -40)];
    context.strokeStyle = pick(random, [
      'rgba(255,255,255,.75)',
      fade(mix(water, '#20306a', 0.35), 0.35),
    ]);
    line(context, [x, y], [x * 1.12, y + between(random, 26, 90)]);
  }
}

const shards = [
  [-44, 62, -0.42, 15],
  [46, 70, 0.4, 16],
  [-22, 112, -0.16, 20],
  [24, 96, 0.18, 18],
  [2, 148, 0.02, 24],
  [-4, 52, -0.05, 15],
] as const;

/** Crystals that grow on rock. */
export function crystals(light: string, dark: string): Canvas {
  const paintShards = (context: Context) => {
    for (const [x, height, lean, half] of shards) {
      context.save();
      context.translate(x, 4);
      context.rotate(lean);
      const body = gradient(context, [0, -height], [0, 0], '#ffffff', light, dark);
      context.fillStyle = body;
      polygon(
        context,
        [-half, 0],
        [-half, -height * 0.74],
        [0, -height],
        [half, -height * 0.7],
        [half, 0],
      );
      context.fill();
      context.fillStyle = 'rgba(255,255,255,.5)';
      polygon(
        context,
        [-half, -height * 0.74],
        [0, -height],
        [-half * 0.2, -height * 0.66],
        [-half * 0.3, 0],
        [-half, 0],
      );
      context.fill();
      context.restore();
    }
  };
  return prop(260, 230, paintShards, (context) => {
    glow(context, [0, -60], 105, [
      [0, fade(light, 0.5)],
      [1, fade(light, 0)],
    ]);
  });
}
