import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { BRUSH, DIGITS } from '../../common/fonts';
import { gradient, oval, withGlow } from '../../common/shapes';
import { polygon } from '../../maps/shapes';

const NAME = 'Qelmora';
const MOTTO = '御剑乘云 问道长生';
const WIDTH = 600;
const HEIGHT = 200;
const MIDDLE = WIDTH / 2;
const BASE = 112;

/** Paints the game's name in gold, on a flying sword. */
export function paintLogo(): Canvas {
  return paintCanvas(WIDTH, HEIGHT, (context) => {
    withGlow(context, 'rgba(140,225,255,.9)', 14, () => paintSword(context));
    paintName(context);
    paintMotto(context);
  });
}

/** Paints the sword, whose blade is behind the letters. */
function paintSword(context: Context): void {
  context.fillStyle = gradient(context, [0, 64], [0, 96], '#ffffff', '#bfe9ff', '#6aa5dd');
  polygon(context, [86, 64], [556, 70], [594, 80], [556, 90], [86, 96]);
  context.fill();
  context.fillStyle = gradient(context, [0, 54], [0, 112], '#fff0b0', '#e7b85a', '#8f5f22');
  polygon(context, [66, 42], [90, 58], [90, 102], [66, 118], [56, 80]);
  context.fill();
  context.fillStyle = gradient(context, [0, 74], [0, 92], '#5b4a86', '#2f2552');
  context.fillRect(22, 71, 38, 18);
  oval(
    context,
    { x: 18, y: 80 },
    13,
    13,
    gradient(context, [8, 69], [28, 92], '#fff0b0', '#b9772c'),
  );
  oval(context, { x: 18, y: 80 }, 6, 6, '#7ff0dd');
}

function paintName(context: Context): void {
  context.font = `118px "${DIGITS}"`;
  context.textAlign = 'center';
  context.lineJoin = 'round';
  for (const [colour, width] of [
    ['#2a1147', 30],
    ['#7d2418', 20],
    ['#ffe9b3', 8],
  ] as const) {
    context.strokeStyle = colour;
    context.lineWidth = width;
    context.strokeText(NAME, MIDDLE, BASE);
  }
  context.fillStyle = gradient(context, [0, 24], [0, BASE], '#fff6cf', '#ffc84a', '#e07b1e');
  context.fillText(NAME, MIDDLE, BASE);
}

function paintMotto(context: Context): void {
  context.font = `42px "${BRUSH}"`;
  context.strokeStyle = '#2a1147';
  context.lineWidth = 9;
  context.strokeText(MOTTO, MIDDLE, 176);
  context.fillStyle = '#fff6e0';
  context.fillText(MOTTO, MIDDLE, 176);
}
