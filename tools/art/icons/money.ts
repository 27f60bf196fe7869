import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../common/canvas';
import { fade } from '../common/colours';
import { outline } from '../common/finish';
import { disc, gradient, oval } from '../common/shapes';
import { colour, type IconPainter } from './painters';

// Traditional Chinese money, which no icon set contains.

const GOLDEN = ['#fff0a8', '#ffc93a', '#ef9a1c', '#b85a10'];

/** A gold ingot in the shape of a boat. */
export const ingot = money((context) => {
  paintBowl(context);
  paintDome(context);
  paintHull(context);
});

/** A round coin with a square hole. */
export const coin = money((context) => {
  const metal = gradient(context, [25, 12], [75, 90], ...GOLDEN);
  const shade = gradient(context, [25, 12], [75, 90], '#c97a18', '#f0a82c', '#ffe79a');
  const middle = { x: 50, y: 50 };
  disc(context, middle, 41, metal);
  disc(context, middle, 33, shade);
  disc(context, middle, 30, metal);
  context.fillStyle = shade;
  for (let side = 0; side < 4; side++) {
    context.save();
    context.translate(50, 50);
    context.rotate((side * Math.PI) / 2);
    context.fillRect(-4, -25, 8, 5);
    context.fillRect(-2, -25, 4, 9);
    context.restore();
  }
  context.fillRect(37, 37, 26, 26);
  context.globalCompositeOperation = 'destination-out';
  context.fillRect(40, 40, 20, 20);
});

/** A tree with coins. */
export async function moneyTree(size: number): Promise<Canvas> {
  const tree = await colour('deciduous-tree')(size);
  const fruit = await coin(Math.round(size * 0.34));
  const context = tree.getContext('2d');
  for (const [x, y] of [
    [0.32, 0.05],
    [0.04, 0.26],
    [0.6, 0.24],
    [0.32, 0.42],
  ]) {
    context.drawImage(fruit, x! * size, y! * size);
  }
  return tree;
}

/** Scales a drawing of 100 by 100 pixels to the size of the icon, and adds an outline. */
function money(paint: (context: Context) => void): IconPainter {
  return async (size) => {
    const picture = paintCanvas(size, size, (context) => {
      context.scale(size / 100, size / 100);
      paint(context);
    });
    return outline(picture, size * 0.024, '#4a2208');
  };
}

function paintBowl(context: Context): void {
  context.fillStyle = gradient(context, [0, 28], [0, 60], '#ffd75e', '#a8530f');
  context.beginPath();
  context.moveTo(6, 30);
  context.quadraticCurveTo(50, 52, 94, 30);
  context.quadraticCurveTo(84, 66, 50, 66);
  context.quadraticCurveTo(16, 66, 6, 30);
  context.fill();
}

function paintDome(context: Context): void {
  const light = context.createRadialGradient(42, 32, 2, 50, 44, 30);
  for (const [step, colour] of ['#fffdf0', '#ffd96a', '#f9ae2a', '#c96a12'].entries()) {
    light.addColorStop(step / 3, colour);
  }
  oval(context, { x: 50, y: 43 }, 25, 22, light);
}

function paintHull(context: Context): void {
  context.fillStyle = gradient(context, [20, 40], [80, 84], ...GOLDEN);
  context.beginPath();
  context.moveTo(6, 30);
  context.bezierCurveTo(22, 62, 78, 62, 94, 30);
  context.bezierCurveTo(94, 56, 88, 74, 76, 82);
  context.quadraticCurveTo(50, 90, 24, 82);
  context.bezierCurveTo(12, 74, 6, 56, 6, 30);
  context.fill();

  context.lineWidth = 3;
  context.strokeStyle = fade('#fffbe0', 0.9);
  context.beginPath();
  context.moveTo(9, 37);
  context.bezierCurveTo(26, 65, 74, 65, 91, 37);
  context.stroke();
  oval(context, { x: 27, y: 68 }, 4, 8, fade('#ffffff', 0.55), -0.5);
}
