import type { Canvas } from '@napi-rs/canvas';
import { between, type Random } from '../random';
import { type Context, paintCanvas } from './canvas';
import { fade } from './colours';

export interface CloudColours {
  light: string;
  shade: string;
}

const WHITE_CLOUD: CloudColours = { light: '#ffffff', shade: '#a9c4ef' };

/** Paints a cumulus cloud that is bright above and fades at its flat lower edge. */
export function heapedCloud(
  random: Random,
  width: number,
  height: number,
  { light, shade }: CloudColours = WHITE_CLOUD,
): Canvas {
  const heaps = Array.from({ length: 15 }, (_, index) => {
    const across = (index + 0.5) / 15;
    const rise = Math.sin(across * Math.PI) ** 0.7;
    const radius = height * (0.14 + 0.2 * rise) * between(random, 0.8, 1.25);
    return {
      x: radius + across * (width - radius * 2),
      y: height * 0.8 - rise * height * between(random, 0.12, 0.46),
      radius,
    };
  });
  return paintCanvas(width, height, (context) => {
    for (const { x, y, radius } of heaps) puff(context, x, y + radius * 0.24, radius, shade, 0.75);
    for (const { x, y, radius } of heaps) {
      puff(context, x - radius * 0.12, y - radius * 0.06, radius * 0.9, light, 0.7);
    }
    const foot = context.createLinearGradient(0, height * 0.45, 0, height * 0.98);
    for (let step = 0; step <= 8; step++) {
      foot.addColorStop(step / 8, `rgba(0,0,0,${(1 - Math.cos((step / 8) * Math.PI)) / 2})`);
    }
    context.globalCompositeOperation = 'destination-out';
    context.fillStyle = foot;
    context.fillRect(0, 0, width, height);
  });
}

function puff(
  context: Context,
  x: number,
  y: number,
  radius: number,
  colour: string,
  firmness: number,
): void {
  const shades = context.createRadialGradient(x, y, 0, x, y, radius);
  shades.addColorStop(0, fade(colour, 0.95));
  shades.addColorStop(firmness, fade(colour, 0.8));
  shades.addColorStop(1, fade(colour, 0));
  context.fillStyle = shades;
  context.fillRect(x - radius, y - radius, radius * 2, radius * 2);
}

/** Paints flat mist in a rectangle around a point. */
export function paintMist(
  context: Context,
  random: Random,
  [left, top, width, height]: readonly [number, number, number, number],
  count: number,
  { light, shade }: CloudColours = WHITE_CLOUD,
  opacity = 0.5,
): void {
  for (let veil = 0; veil < count; veil++) {
    const radius = between(random, 0.3, 0.8) * height;
    context.save();
    context.translate(left + random() * width, top + random() * height);
    context.scale(2, 0.55);
    context.globalAlpha = opacity;
    puff(context, 0, radius * 0.2, radius, shade, 0.3);
    puff(context, 0, 0, radius * 0.9, light, 0.3);
    context.restore();
  }
}
