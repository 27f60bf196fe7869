import type { Canvas } from '@napi-rs/canvas';
import type { Context } from '../common/canvas';
import { paintCanvas } from '../common/canvas';
import { heapedCloud, paintMist } from '../common/clouds';
import { gradient } from '../common/shapes';
import { between, pick, type Random, seededRandom } from '../random';
import { glow, line, type Point, polygon } from './shapes';

/** Colours of the background from near to far, and of its clouds. */
export interface Sky {
  near: string;
  far: string;
  light: string;
  shade: string;
}

const noon: Sky = { near: '#7fb4ee', far: '#5a8cda', light: '#f6faff', shade: '#a4bfee' };

/** Paints a sea of clouds from above, with mountain tops. It is pale, so that floating islands stand out. */
export function paintCloudSea(width: number, height: number, sky = noon): Canvas {
  const random = seededRandom(31);
  const banks = Array.from({ length: 8 }, () => heapedCloud(random, 420, 190, sky));
  const sea = paintCanvas(width / 2, height / 2, (context) => {
    context.scale(0.5, 0.5);
    context.fillStyle = gradient(context, [0, 0], [width * 0.3, height], sky.near, sky.far);
    context.fillRect(0, 0, width, height);
    const rows = Math.ceil(height / 62);
    for (let row = 0; row <= rows; row++) {
      const y = (row * height) / rows;
      if (row % 7 === 3) paintPeaks(context, random, width, y);
      for (let x = between(random, -200, 0); x < width; x += between(random, 230, 620)) {
        const size = between(random, 0.6, 1.35);
        const bank = pick(random, banks);
        context.globalAlpha = between(random, 0.55, 0.9);
        context.drawImage(bank, x, y - 60, bank.width * size, bank.height * size * 0.8);
      }
      context.globalAlpha = 1;
    }
    paintMist(context, random, [0, 0, width, height], 26, sky, 0.12);
    context.fillStyle = 'rgba(170,200,245,.12)';
    context.fillRect(0, 0, width, height);
    glow(context, [width * 0.2, height * 0.1], width * 0.6, [
      [0, 'rgba(255,240,200,.4)'],
      [1, 'rgba(255,240,200,0)'],
    ]);
  });
  return paintCanvas(width, height, (context) => {
    context.drawImage(sea, 0, 0, width, height);
    // Draw the sea once more, but blurred: the renderer's dithering of faint light would otherwise add up to visible
    // stripes.
    context.filter = 'blur(4px)';
    context.drawImage(sea, 0, 0, width, height);
  });
}

function paintPeaks(context: Context, random: Random, width: number, y: number): void {
  const count = 2;
  for (let peak = 0; peak < count; peak++) {
    const x = ((peak + between(random, 0.15, 0.85)) * width) / count;
    paintPeak(context, random, [x, y + 60], between(random, 120, 210));
  }
}

function paintPeak(context: Context, random: Random, [x, foot]: Point, height: number): void {
  const half = height * 0.72;
  const ridge: Point[] = [
    [x, foot - height],
    [x + half * 0.1, foot - height * 0.72],
    [x - half * 0.06, foot - height * 0.46],
    [x + half * 0.16, foot - height * 0.2],
    [x, foot],
  ];
  const slope = (side: number): Point[] => [
    [x + side * half * 0.26, foot - height * between(random, 0.7, 0.78)],
    [x + side * half * 0.46, foot - height * between(random, 0.42, 0.5)],
    [x + side * half * 0.8, foot - height * 0.2],
    [x + side * half, foot],
  ];
  const [left, right] = [slope(-1), slope(1)];
  context.fillStyle = gradient(
    context,
    [0, foot - height],
    [0, foot],
    '#8496d0',
    'rgba(147,176,230,0)',
  );
  polygon(context, ...ridge, ...left.reverse());
  context.fill();
  context.fillStyle = gradient(
    context,
    [0, foot - height],
    [0, foot],
    '#5a6cb2',
    'rgba(120,150,215,0)',
  );
  polygon(context, ...ridge, ...right.reverse());
  context.fill();
  context.strokeStyle = 'rgba(255,255,255,.55)';
  context.lineWidth = 3;
  line(context, left[3]!, left[2]!, ridge[0]!);
}
