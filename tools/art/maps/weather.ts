import type { Context } from '../common/canvas';
import { fade } from '../common/colours';
import { gradient } from '../common/shapes';
import { between, type Random } from '../random';
import type { Land } from './lands';
import { glow } from './shapes';

/** Adds the light of a region's time of day to the finished picture, and banks of fog. */
export function paintSky(context: Context, random: Random, { day, fog }: Land): void {
  const { width, height } = context.canvas;
  if (day) {
    context.save();
    context.globalCompositeOperation = 'multiply';
    context.fillStyle = gradient(context, [0, 0], [width * 0.4, height], ...day);
    context.fillRect(0, 0, width, height);
    context.restore();
  }
  if (!fog) return;
  for (let bank = 0; bank < 150; bank++) {
    const stops = [
      [0, fade(fog, 0.3)],
      [0.6, fade(fog, 0.12)],
      [1, fade(fog, 0)],
    ] as const;
    glow(context, [random() * width, random() * height], between(random, 120, 330), stops, 0.24);
  }
}
