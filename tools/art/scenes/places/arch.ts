import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { GOLD } from '../../common/colours';
import { gradient } from '../../common/shapes';
import { rays } from '../../effects/painters/frames';
import { type Mood, paintLandscape, viewOf } from './landscape';

const [WIDTH, HEIGHT] = [624, 980];
/** Vertical position of the round window's lower edge. */
const SILL = 440;

/** Paints the background of an offer: a round window for the reward, above a red cloth for prices. */
export function paintArch(mood: Mood): Canvas {
  const view = { width: WIDTH, height: 760, ...viewOf(mood), sun: [0.5, 0.35] as const };
  const landscape = paintLandscape({ ...view, horizon: 0.46, seed: 30 });
  return paintCanvas(WIDTH, HEIGHT, (context) => {
    const outline = (inset: number) => {
      const radius = WIDTH / 2 - inset;
      context.beginPath();
      context.arc(WIDTH / 2, WIDTH / 2, radius, Math.PI, 0);
      context.lineTo(WIDTH - inset, HEIGHT - inset - 30);
      context.quadraticCurveTo(WIDTH - inset, HEIGHT - inset, WIDTH - inset - 30, HEIGHT - inset);
      context.lineTo(inset + 30, HEIGHT - inset);
      context.quadraticCurveTo(inset, HEIGHT - inset, inset, HEIGHT - inset - 30);
      context.closePath();
    };
    const rim = ['#fffbe0', GOLD, '#a8661a', '#ffe9a0', '#b8740a'];
    for (const [inset, fill] of [
      [2, '#3a1410'],
      [5, gradient(context, [0, 0], [WIDTH, HEIGHT], ...rim)],
      [17, '#3a1410'],
      [20, gradient(context, [0, SILL], [0, HEIGHT], '#d9503a', '#8a2418', '#5c140e')],
    ] as const) {
      outline(inset);
      context.fillStyle = fill;
      context.fill();
    }
    context.clip();
    paintWindow(context, landscape);
  });
}

function paintWindow(context: Context, landscape: Canvas): void {
  context.drawImage(landscape, 0, 0, WIDTH, SILL, 0, 0, WIDTH, SILL);
  context.save();
  context.beginPath();
  context.rect(0, 0, WIDTH, SILL);
  context.clip();
  context.translate(WIDTH / 2, SILL * 0.56);
  rays('#ffe08a', 430)(context, 0);
  context.restore();
  context.fillStyle = gradient(context, [0, SILL], [0, SILL + 16], '#fff0b0', GOLD, '#8a4a18');
  context.fillRect(0, SILL, WIDTH, 14);
}
