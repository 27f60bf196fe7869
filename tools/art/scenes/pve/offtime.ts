import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from '../../common/canvas';
import { gradient } from '../../common/shapes';
import { paintLandscape } from '../places/landscape';
import { banner, paintBanner } from '../ui/banner';

/** Banner above the income that a hero has earned offline. It shows the fox that every hero owns. */
export const rest = banner('night', ['pet_01']);
export const paintRest = (): Promise<Canvas> => paintBanner(rest);

const [WIDTH, HEIGHT] = [520, 168];

/**
 * Paints the background of the list of offline income: mountains that are so pale that numbers in front of them are
 * readable.
 */
export function paintGains(): Canvas {
  const mountains = paintLandscape({
    width: WIDTH,
    height: 2 * HEIGHT,
    sky: ['#e9d8b6', '#f2e2c0', '#f8efdb'],
    sun: [0.8, 0.3],
    seed: 5,
  });
  return paintCanvas(WIDTH, HEIGHT, (context) => {
    context.drawImage(mountains, 0, -HEIGHT / 2, WIDTH, 2 * HEIGHT);
    context.fillStyle = gradient(
      context,
      [0, 0],
      [WIDTH, 0],
      '#fffaf0f0',
      '#fffaf0c8',
      '#fffaf078',
    );
    context.fillRect(0, 0, WIDTH, HEIGHT);
  });
}
