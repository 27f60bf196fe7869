import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { fade } from '../../common/colours';
import { oval, withGlow } from '../../common/shapes';
import { glow, line } from '../../maps/shapes';

const TAU = Math.PI * 2;
/** The eight trigrams; 1 is an unbroken line. */
const TRIGRAMS = ['111', '011', '010', '001', '000', '100', '101', '110'];

/** Paints a circle of light with the eight trigrams. Screens can rotate it behind an object. */
export function paintFormation(size: number, colour: string): Canvas {
  return paintCanvas(size, size, (context) => {
    const radius = size * 0.46;
    context.translate(size / 2, size / 2);
    glow(context, [0, 0], radius, [
      [0, fade(colour, 0.3)],
      [0.7, fade(colour, 0.12)],
      [1, fade(colour, 0)],
    ]);
    context.strokeStyle = '#fff6d8';
    context.fillStyle = '#fff6d8';
    withGlow(context, colour, size * 0.03, () => {
      for (const [share, width] of [
        [1, 5],
        [0.95, 1.5],
        [0.76, 3],
        [0.73, 1.5],
        [0.42, 2],
      ] as const) {
        ring(context, radius * share, width);
      }
      for (let turn = 0; turn < 8; turn++) {
        context.save();
        context.rotate((turn / 8) * TAU);
        paintTrigram(context, TRIGRAMS[turn]!, radius);
        oval(context, { x: 0, y: -radius * 0.745 }, 6, 6, '#fff6d8');
        context.restore();
      }
      star(context, radius * 0.73, 1.4);
    });
  });
}

function ring(context: Context, radius: number, width: number): void {
  context.lineWidth = width;
  context.beginPath();
  context.arc(0, 0, radius, 0, TAU);
  context.stroke();
}

function paintTrigram(context: Context, lines: string, radius: number): void {
  [...lines].forEach((kind, index) => {
    const [y, half] = [-radius * (0.81 + index * 0.045), radius * 0.1];
    context.lineWidth = radius * 0.022;
    if (kind === '1') line(context, [-half, y], [half, y]);
    else for (const side of [-1, 1]) line(context, [side * half, y], [side * half * 0.25, y]);
  });
}

/** Paints a star of two squares, one of them rotated. */
function star(context: Context, radius: number, width: number): void {
  context.lineWidth = width;
  for (const shift of [0, TAU / 8]) {
    context.beginPath();
    for (let corner = 0; corner < 4; corner++) {
      const angle = shift + (corner * TAU) / 4;
      context.lineTo(Math.cos(angle) * radius, Math.sin(angle) * radius);
    }
    context.closePath();
    context.stroke();
  }
}
