import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from '../../common/canvas';
import { rays } from '../../effects/painters/frames';

/** Size of the card in pixels, twice as large as on the screen. */
const [WIDTH, HEIGHT] = [660, 380];
const RIM = 6;

/** Paints the glowing background of the reward for the first top-up. */
export const paintOffer = (): Canvas =>
  paintCanvas(WIDTH, HEIGHT, (context) => {
    const outline = () => {
      context.beginPath();
      context.roundRect(RIM, RIM, WIDTH - 2 * RIM, HEIGHT - 2 * RIM, 40);
    };
    outline();
    const cloth = context.createLinearGradient(0, 0, 0, HEIGHT);
    cloth.addColorStop(0, '#d9503a');
    cloth.addColorStop(1, '#5c140e');
    context.fillStyle = cloth;
    context.fill();
    context.save();
    context.clip();
    context.translate(WIDTH * 0.55, HEIGHT * 0.5);
    rays('#ffd88a', WIDTH * 0.45)(context, 0);
    context.restore();
    outline();
    context.lineWidth = 2 * RIM;
    context.strokeStyle = '#e7b85a';
    context.stroke();
  });
