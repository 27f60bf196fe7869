import type { Context } from '../common/canvas';
import { mix } from '../common/colours';
import { gradient, oval } from '../common/shapes';
import { between, type Random } from '../random';
import { line, type Point } from './shapes';

export const SLAB = { width: 96, height: 46 };
export const BOARD = { width: 236, height: 25 };

const TAU = Math.PI * 2;

interface Round {
  x: number;
  y: number;
  radiusX: number;
  radiusY: number;
}

/** Paints slabs in rings around the centre of a round floor. */
export function paintRoundPaving(
  context: Context,
  random: Random,
  { x, y, radiusX, radiusY }: Round,
  tones: readonly [string, string],
): void {
  context.save();
  context.translate(x, y);
  context.scale(1, radiusY / radiusX);
  const ring = radiusX / 6;
  for (let outer = radiusX; outer > 1; outer -= ring) {
    const slabs = Math.max(1, Math.round((outer * TAU) / 104));
    const turn = random();
    for (let slab = 0; slab < slabs; slab++) {
      const [from, to] = [slab + turn, slab + turn + 1].map((it) => (it * TAU) / slabs);
      context.fillStyle = mix(...tones, random());
      context.beginPath();
      context.moveTo(0, 0);
      context.arc(0, 0, outer, from!, to!);
      context.closePath();
      context.fill();
      context.strokeStyle = 'rgba(60,48,84,.5)';
      context.lineWidth = 3;
      context.stroke();
    }
    context.strokeStyle = 'rgba(255,246,226,.4)';
    context.beginPath();
    context.arc(0, 0, outer - 4, 0, TAU);
    context.stroke();
  }
  context.restore();
}

/** Paints old stone slabs in staggered rows, with worn corners and moss between them. */
export function paintPaving(
  context: Context,
  random: Random,
  tones: readonly [string, string] = ['#c9bfb8', '#a39cae'],
  size = SLAB,
): void {
  const { width, height } = context.canvas;
  context.fillStyle = '#6f6a80';
  context.fillRect(0, 0, width, height);
  for (let row = 0; row * size.height < height; row++) {
    for (let column = -1; column * size.width < width; column++) {
      const x = (column + (row % 2) / 2) * size.width;
      paintSlab(context, random, [x, row * size.height], tones, size);
    }
  }
  for (let moss = 0; moss < (width * height) / 5200; moss++) {
    const row = Math.floor((random() * height) / size.height);
    const place = { x: random() * width, y: row * size.height + between(random, -2, 3) };
    oval(context, place, between(random, 4, 16), between(random, 1.5, 4), 'rgba(112,156,84,.5)');
  }
}

function paintSlab(
  context: Context,
  random: Random,
  [x, y]: Point,
  tones: readonly [string, string],
  { width, height }: typeof SLAB,
): void {
  const tone = mix(...tones, random());
  context.fillStyle = tone;
  context.beginPath();
  context.roundRect(x + 1.5, y + 1.5, width - 3, height - 3, 5);
  context.fill();
  context.fillStyle = 'rgba(255,246,226,.5)';
  context.fillRect(x + 5, y + 2, width - 10, 2.5);
  context.fillStyle = 'rgba(70,55,95,.18)';
  context.fillRect(x + 4, y + height - 6, width - 8, 4);
  if (random() > 0.16 || height < SLAB.height) return;
  const crack = x + between(random, 20, 76);
  context.strokeStyle = 'rgba(70,60,90,.45)';
  context.lineWidth = 1.5;
  line(context, [crack, y + 2], [crack + 7, y + 17], [crack - 3, y + 28], [crack + 5, y + 43]);
}

/** The eight trigrams clockwise from the top. Lines run from the inside to the outside; 1 is an unbroken one. */
const trigrams = ['111', '011', '010', '001', '000', '100', '101', '110'];

/** Paints the circle of the eight trigrams on a floor. */
export function paintTrigrams(context: Context, [x, y]: Point, radius: number): void {
  context.save();
  context.translate(x, y);
  context.scale(1, 0.5);
  const stone = gradient(context, [-radius, -radius], [radius, radius], '#d9cfc6', '#9c93a8');
  oval(context, { x: 0, y: 0 }, radius, radius, stone);
  context.strokeStyle = '#7a3b46';
  for (const [share, width] of [
    [1, 12],
    [0.93, 3],
    [0.6, 5],
    [0.4, 5],
  ] as const) {
    context.lineWidth = width;
    context.beginPath();
    context.arc(0, 0, radius * share, 0, TAU);
    context.stroke();
  }
  for (const [index, lines] of trigrams.entries()) {
    context.save();
    context.rotate((index * TAU) / 8);
    paintTrigram(context, radius, lines);
    context.restore();
  }
  paintYinYang(context, radius * 0.38);
  context.restore();
}

function paintTrigram(context: Context, radius: number, lines: string): void {
  context.fillStyle = '#7a3b46';
  for (const [index, whole] of [...lines].entries()) {
    const y = -radius * (0.67 + index * 0.085);
    const half = radius * 0.14;
    const gap = whole === '1' ? 0 : radius * 0.025;
    context.fillRect(-half, y - radius * 0.045, half - gap, radius * 0.05);
    context.fillRect(gap, y - radius * 0.045, half - gap, radius * 0.05);
  }
}

function paintYinYang(context: Context, radius: number): void {
  const [light, dark] = ['#efe6da', '#4c4363'];
  oval(context, { x: 0, y: 0 }, radius, radius, light);
  context.fillStyle = dark;
  context.beginPath();
  context.arc(0, 0, radius, -TAU / 4, TAU / 4);
  context.arc(0, radius / 2, radius / 2, TAU / 4, -TAU / 4);
  context.arc(0, -radius / 2, radius / 2, TAU / 4, -TAU / 4, true);
  context.fill();
  oval(context, { x: 0, y: -radius / 2 }, radius / 7, radius / 7, dark);
  oval(context, { x: 0, y: radius / 2 }, radius / 7, radius / 7, light);
}
