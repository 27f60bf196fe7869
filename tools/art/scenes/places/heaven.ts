import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { heapedCloud } from '../../common/clouds';
import { fade } from '../../common/colours';
import { gradient } from '../../common/shapes';
import { rays } from '../../effects/painters/frames';
import { gate } from '../../maps/props/buildings';
import { FOOT } from '../../maps/props/prop';
import { glow, type Point, polygon } from '../../maps/shapes';
import { between, type Random, seededRandom } from '../../random';

const WIDTH = 720;
const HEIGHT = 1280;
/** Position of the hero in front of the gate. */
const SEAT: Point = [360, 444];

/** Paints an open gate with light above the clouds, the background of breakthroughs. */
export function paintHeaven(name: string): Canvas {
  const random = seededRandom(9);
  return paintCanvas(WIDTH, HEIGHT, (context) => {
    const sky = ['#2a1a6a', '#8a4a9a', '#f0a66a', '#ffd98a', '#8a4a7a', '#241446'];
    context.fillStyle = gradient(context, [0, 0], [0, HEIGHT], ...sky);
    context.fillRect(0, 0, WIDTH, HEIGHT);
    context.save();
    context.translate(SEAT[0], SEAT[1] - 130);
    rays('#ffe08a', 640)(context, 0);
    context.restore();
    paintBank(context, random, SEAT[1] - 40, 0.75);
    const stands = gate(name);
    const size = 1.5;
    context.save();
    context.translate(SEAT[0], SEAT[1] + 20);
    context.scale(size, size);
    context.drawImage(stands, -stands.width / 2, FOOT - stands.height);
    context.restore();
    paintPillar(context);
    for (const [index, y] of [SEAT[1] + 16, 560, 680, 820, 970, 1120].entries()) {
      paintBank(context, random, y, 0.95 - index * 0.07);
    }
    const night = [fade('#1a0e3a', 0), fade('#1a0e3a', 0.5), fade('#1a0e3a', 0.85)];
    context.fillStyle = gradient(context, [0, 480], [0, HEIGHT], ...night);
    context.fillRect(0, 480, WIDTH, HEIGHT - 480);
  });
}

/** Paints light that shines down through the gate. */
function paintPillar(context: Context): void {
  const [x, y] = SEAT;
  context.save();
  context.globalCompositeOperation = 'screen';
  const across = ['rgba(255,226,140,0)', 'rgba(255,244,200,.5)', 'rgba(255,226,140,0)'];
  context.fillStyle = gradient(context, [x - 104, 0], [x + 104, 0], ...across);
  polygon(context, [x - 70, -10], [x + 70, -10], [x + 104, y + 60], [x - 104, y + 60]);
  context.fill();
  glow(context, [x, y - 90], 250, [
    [0, 'rgba(255,246,210,.6)'],
    [0.4, 'rgba(255,226,140,.25)'],
    [1, 'rgba(255,200,110,0)'],
  ]);
  context.restore();
}

function paintBank(context: Context, random: Random, y: number, strength: number): void {
  context.globalAlpha = strength;
  for (const x of [-160, 380, 60, 250]) {
    const size = between(random, 0.85, 1.15);
    const cloud = heapedCloud(random, 480 * size, 190, { light: '#fff3d8', shade: '#e59a86' });
    context.drawImage(cloud, x + between(random, -30, 30), y - 80);
  }
  context.globalAlpha = 1;
}
