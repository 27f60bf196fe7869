import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../common/canvas';
import { mix } from '../common/colours';

/** Paints a picture on a round background in the given colour, for portraits and icons. */
export function onRound(size: number, colour: string, paint: (context: Context) => void): Canvas {
  const middle = size / 2;
  return paintCanvas(size, size, (context) => {
    const ground = context.createRadialGradient(middle, middle * 0.7, 4, middle, middle, middle);
    ground.addColorStop(0, mix(colour, '#ffffff', 0.65));
    ground.addColorStop(1, mix(colour, '#16204a', 0.45));
    context.beginPath();
    context.arc(middle, middle, middle - 1, 0, 2 * Math.PI);
    context.fillStyle = ground;
    context.fill();
    context.clip();
    paint(context);
  });
}
