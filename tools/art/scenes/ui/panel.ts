import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import type { Point } from '../../maps/shapes';

/** Size of a window that fills the screen, in pixels. */
const WIDTH = 640;
const HEIGHT = 1136;

const clouds: [x: number, y: number, size: number, mirrored: boolean][] = [
  [150, 268, 1, false],
  [520, 420, 0.8, true],
  [120, 640, 0.75, true],
  [486, 770, 1.1, false],
  [170, 980, 1.15, false],
  [540, 1050, 0.7, true],
];

/** Patterns on the background of the game's windows: those that look like paper, and red ones. */
export const panelPatterns = {
  panelbg: () => paintPattern('#8f5f22', 0.1),
  redpanelbg: () => paintPattern('#ffd27a', 0.16),
};

/** Paints thin lines of clouds on a transparent background, so faint that text in front of them stays readable. */
function paintPattern(colour: string, opacity: number): Canvas {
  const lines = paintCanvas(WIDTH, HEIGHT, (context) => {
    context.strokeStyle = colour;
    context.lineWidth = 5;
    context.lineCap = 'round';
    for (const [x, y, size, mirrored] of clouds) {
      context.save();
      context.translate(x, y);
      context.scale(mirrored ? -size : size, size);
      drawCloud(context);
      context.restore();
    }
  });
  // Make the finished lines transparent, not each single line: their crossings would otherwise be darker.
  return paintCanvas(WIDTH, HEIGHT, (context) => {
    context.globalAlpha = opacity;
    context.drawImage(lines, 0, 0);
  });
}

/** Draws an ornamental cloud with three curls and a long tail. */
function drawCloud(context: Context): void {
  curl(context, [0, -22], 38, 1);
  curl(context, [-58, 4], 27, 1);
  curl(context, [54, 6], 25, -1);
  for (const [from, y, to] of [
    [-96, 34, 120],
    [-40, 48, 170],
    [16, 62, 110],
  ] as const) {
    context.beginPath();
    context.moveTo(from, y);
    context.bezierCurveTo(from + 50, y + 10, to - 60, y - 14, to, y);
    context.stroke();
  }
}

/** Draws a spiral from the lowest point of a curl inwards. */
function curl(context: Context, [x, y]: Point, radius: number, turn: 1 | -1): void {
  context.beginPath();
  const steps = 60;
  for (let step = 0; step <= steps; step++) {
    const wound = step / steps;
    const angle = Math.PI * 0.5 + turn * wound * Math.PI * 3.4;
    const reach = radius * (1 - wound * 0.84);
    context.lineTo(x + Math.cos(angle) * reach, y + Math.sin(angle) * reach);
  }
  context.stroke();
}
