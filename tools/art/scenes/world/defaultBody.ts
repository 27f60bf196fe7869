import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from '../../common/canvas';

const WIDTH = 112;
const HEIGHT = 46;
const MIDDLE = WIDTH / 2;

/** Paints the placeholder of a unit whose pictures are still loading: a shadow. */
export function paintDefaultBody(): Canvas {
  return paintCanvas(WIDTH, HEIGHT, (context) => {
    context.scale(1, HEIGHT / WIDTH);
    const soft = context.createRadialGradient(MIDDLE, MIDDLE, 0, MIDDLE, MIDDLE, MIDDLE);
    soft.addColorStop(0, 'rgba(20,24,40,.3)');
    soft.addColorStop(0.5, 'rgba(20,24,40,.2)');
    soft.addColorStop(1, 'rgba(20,24,40,0)');
    context.fillStyle = soft;
    context.fillRect(0, 0, WIDTH, WIDTH);
  });
}
