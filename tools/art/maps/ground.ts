import type { Context } from '../common/canvas';
import { gradient, oval } from '../common/shapes';
import { between, pick, type Random } from '../random';
import type { Area } from './Area';
import { forest } from './moods';
import { glow, line, type Point } from './shapes';

/** Paints grass with hundreds of large faint patches of light and shade. */
export function paintMeadow(context: Context, random: Random, mood = forest): void {
  const { width, height } = context.canvas;
  context.fillStyle = gradient(context, [0, 0], [width, height], ...mood.meadow);
  context.fillRect(0, 0, width, height);
  for (let patch = 0; patch < (width * height) / 9400; patch++) {
    const [sun, shade, fresh] = mood.patches;
    const colour = pick(random, [sun, sun, shade, shade, fresh]);
    glow(
      context,
      [random() * width, random() * height],
      between(random, 70, 300),
      [
        [0, `rgba(${colour},.13)`],
        [1, `rgba(${colour},0)`],
      ],
      0.5,
    );
  }
}

export function paintTufts(
  context: Context,
  random: Random,
  grows: (x: number, y: number) => boolean,
  mood = forest,
): void {
  const { width, height } = context.canvas;
  context.lineWidth = 2;
  for (let tuft = 0; tuft < (width * height) / 470; tuft++) {
    const [x, y] = [random() * width, random() * height];
    if (!grows(x, y)) continue;
    context.strokeStyle = pick(random, mood.grass);
    context.beginPath();
    for (let blade = Math.floor(random() * 3); blade >= 0; blade--) {
      const foot = x + blade * 3;
      context.moveTo(foot, y);
      context.quadraticCurveTo(
        foot + 1,
        y - 5,
        foot + between(random, -4, 4),
        y - between(random, 7, 14),
      );
    }
    context.stroke();
  }
}

/** Paints flowers in groups of one colour. */
export function paintFlowers(
  context: Context,
  random: Random,
  grows: (x: number, y: number) => boolean,
  mood = forest,
): void {
  const { width, height } = context.canvas;
  for (let group = 0; group < (width * height) / 40000; group++) {
    const [middleX, middleY] = [random() * width, random() * height];
    const colour = pick(random, mood.flowers);
    for (let flower = 0; flower < 9; flower++) {
      const x = middleX + between(random, -55, 55);
      const y = middleY + between(random, -30, 30);
      if (grows(x, y)) paintFlower(context, x, y, colour);
    }
  }
}

function paintFlower(context: Context, x: number, y: number, colour: string): void {
  context.strokeStyle = '#3f8a4a';
  context.lineWidth = 1.6;
  line(context, [x, y], [x, y + 6]);
  for (let petal = 0; petal < 5; petal++) {
    const angle = (petal * Math.PI * 2) / 5;
    oval(context, { x: x + Math.cos(angle) * 2.8, y: y + Math.sin(angle) * 2.2 }, 2.1, 2.1, colour);
  }
  oval(context, { x, y }, 1.5, 1.5, '#ffb52f');
}

/** Paints a leaf or petal on the ground. */
export function paintFallenLeaf(
  context: Context,
  random: Random,
  [x, y]: Point,
  colours: readonly string[],
): void {
  oval(context, { x, y }, between(random, 3, 5.5), 2.4, pick(random, colours), random() * Math.PI);
}

/** Paints sand with pebbles and a dark edge. */
export function paintRoad(context: Context, random: Random, road: Area, mood = forest): void {
  const { width, height } = road;
  road.halo(context, '#4d6a3a', 9, 0.16);
  road.stamp(context, road.filled(mood.bank), 0, 3);
  const sand = road.filled((surface) => {
    surface.fillStyle = mood.sand;
    surface.fillRect(0, 0, width, height);
    const spots = (width * height) / 2500;
    for (let spot = 0; spot < spots; spot++) {
      const size = between(random, 20, 100);
      oval(
        surface,
        { x: random() * width, y: random() * height },
        size,
        size * 0.35,
        pick(random, ['rgba(255,240,200,.16)', 'rgba(150,105,70,.10)']),
      );
    }
    for (let pebble = 0; pebble < spots * 3.5; pebble++) {
      oval(
        surface,
        { x: random() * width, y: random() * height },
        between(random, 1.5, 4.5),
        between(random, 1, 2.6),
        pick(random, ['rgba(255,250,225,.7)', 'rgba(120,85,60,.45)']),
      );
    }
    // Brighten the road, so that units on it stand out.
    surface.fillStyle = 'rgba(255,250,235,.12)';
    surface.fillRect(0, 0, width, height);
  });
  road.stamp(context, sand, 0, -2);
}

/** Adds warm sunlight from the upper left, and violet shade on the other side. */
export function paintSunlight(context: Context, mood = forest): void {
  const { width, height } = context.canvas;
  for (const [x, y, radius] of [
    [0.12, 0.08, 0.5],
    [0.74, 0.2, 0.35],
    [0.47, 0.86, 0.4],
  ] as const) {
    glow(context, [x * width, y * height], radius * width, [
      [0, 'rgba(255,240,180,.1)'],
      [1, 'rgba(255,240,180,0)'],
    ]);
  }
  context.save();
  context.globalCompositeOperation = 'soft-light';
  context.fillStyle = gradient(context, [0, 0], [width, height], ...mood.light);
  context.fillRect(0, 0, width, height);
  context.restore();
}
