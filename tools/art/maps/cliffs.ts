import type { Context } from '../common/canvas';
import { heapedCloud } from '../common/clouds';
import { fade, mix } from '../common/colours';
import { gradient, oval } from '../common/shapes';
import { between, pick, type Random } from '../random';
import { GREEN, type Leaves } from './props/trees';
import { line, type Point, polygon } from './shapes';

export interface Island {
  centre: Point;
  radiusX: number;
  radiusY: number;
  /** Height of the rock below the island. */
  depth: number;
}

/** Returns the uneven edge of an island's meadow, clockwise from the right. */
export function rimOf({ centre: [x, y], radiusX, radiusY }: Island): Point[] {
  return Array.from({ length: 120 }, (_, index) => {
    const angle = (index / 120) * Math.PI * 2;
    const wave = 1 + 0.06 * Math.sin(angle * 5 + x) + 0.035 * Math.sin(angle * 11 + y);
    return [x + Math.cos(angle) * radiusX * wave, y + Math.sin(angle) * radiusY * wave];
  });
}

/** Paints the bare rock below an island: columns that become narrower towards the mist. */
export function paintCliff(context: Context, random: Random, island: Island): void {
  const rim = rimOf(island)
    .filter(([, y]) => y > island.centre[1] - island.radiusY * 0.1)
    .sort(([one], [other]) => one - other);
  paintColumns(context, random, island, rim, 30, 1.05, '#4b4076');
  paintColumns(context, random, island, rim, 5, 0.8, '#7b6488');
  paintColumns(context, random, island, rim, 3, 0.5, '#c39d8c');
  hideInMist(context, random, island);
}

interface Column {
  left: Point;
  right: Point;
  length: number;
  /** Distance by which the column's lower end is nearer to the centre of the island than its upper end */
  lean: number;
  colour: string;
}

function paintColumns(
  context: Context,
  random: Random,
  { centre: [middle], radiusX, depth }: Island,
  rim: Point[],
  stride: number,
  reach: number,
  colour: string,
): void {
  for (let index = 0; index < rim.length - 1; index += stride) {
    const left = rim[index]!;
    const right = rim[Math.min(index + stride, rim.length - 1)]!;
    const across = ((left[0] + right[0]) / 2 - middle) / radiusX;
    const length = depth * reach * (1 - 0.72 * across ** 2) * between(random, 0.72, 1.12);
    const shaded = mix(colour, '#33285c', (across + 1) * 0.22);
    paintColumn(context, random, {
      left,
      right,
      length,
      lean: -across * length * 0.45,
      colour: shaded,
    });
  }
}

function paintColumn(context: Context, random: Random, column: Column): void {
  context.save();
  const { length, lean, colour } = column;
  const [left, leftTop] = column.left;
  const [right, rightTop] = column.right;
  const width = right - left;
  const top = Math.min(leftTop, rightTop);
  const foot = top + length;
  const rock = (light: string) => {
    const dark = mix(light, '#57508c', 0.45);
    return gradient(context, [0, top], [0, foot], light, dark, fade('#8fa3dc', 0.25));
  };
  const tip: Point = [left + width * between(random, 0.35, 0.6) + lean, foot + width * 0.2];
  const leftFoot: Point = [left + lean * 0.85, foot - length * 0.12];
  const rightFoot: Point = [right + lean * 0.85, foot - length * 0.2];
  context.fillStyle = rock(colour);
  polygon(context, [left - 1, leftTop - 6], [right + 1, rightTop - 6], rightFoot, tip, leftFoot);
  context.fill();
  // Ridges and cracks end at the edge of the rock.
  context.clip();

  const ridge: Point[] = [
    [left + width * 0.42, leftTop - 6],
    [left + width * 0.3 + lean * 0.7, foot - length * 0.3],
  ];
  context.fillStyle = rock(mix(colour, '#fff0d2', 0.36));
  polygon(context, [left, leftTop - 6], ...ridge, leftFoot);
  context.fill();

  context.strokeStyle = 'rgba(45,32,80,.3)';
  context.lineWidth = 1.5;
  line(context, [right, rightTop], rightFoot, tip);
  for (const share of width > 60 ? [] : [0.25, 0.5]) {
    const y = (leftTop + rightTop) / 2 + length * share * between(random, 0.8, 1.2);
    line(context, [left + lean * share, y], [right + lean * share, y + between(random, -6, 6)]);
  }
  context.restore();
}

function hideInMist(context: Context, random: Random, island: Island): void {
  const { centre, radiusX, radiusY, depth } = island;
  const top = centre[1] + radiusY + depth * 0.3;
  const bank = heapedCloud(random, radiusX, radiusX * 0.4, { light: '#ffffff', shade: '#b4c9f2' });
  for (const across of [-0.75, 0.7, -0.35, 0.3, 0]) {
    const size = between(random, 0.75, 1.15);
    const x = centre[0] + across * radiusX - (bank.width * size) / 2;
    const y = top + (1 - Math.abs(across)) * depth * 0.42;
    context.globalAlpha = 0.8;
    context.drawImage(bank, x, y - bank.height * 0.35, bank.width * size, bank.height * size);
  }
  context.globalAlpha = 1;
}

/** Paints grass and plants that hang over the near edge. */
export function paintOverhang(
  context: Context,
  random: Random,
  island: Island,
  leaves = GREEN,
): void {
  for (const [x, y] of rimOf(island)) {
    if (y < island.centre[1] - island.radiusY * 0.12) continue;
    if (random() < 0.3) paintCreeper(context, random, [x, y], between(random, 24, 80), leaves);
    for (const colour of leaves) {
      for (let leaf = 0; leaf < 3; leaf++) {
        const place = { x: x + between(random, -9, 9), y: y + between(random, -5, 7) };
        oval(context, place, 7, between(random, 4, 10), colour);
      }
    }
  }
}

function paintCreeper(
  context: Context,
  random: Random,
  [x, y]: Point,
  length: number,
  leaves: Leaves,
): void {
  context.strokeStyle = leaves === GREEN ? '#2f7350' : leaves[0];
  context.lineWidth = 2;
  line(context, [x, y], [x + 3, y + length]);
  for (let down = 6; down < length; down += 6) {
    const place = { x: x + (down / length) * 3 + between(random, -4, 4), y: y + down };
    oval(context, place, 4, 3, pick(random, leaves));
  }
}
