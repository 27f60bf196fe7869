import type { Context } from '../common/canvas';
import { mix } from '../common/colours';
import { BRUSH } from '../common/fonts';
import { solid } from './light';

/** Writes golden brush characters that are readable on any background. */
export function writeWord(
  context: Context,
  word: string,
  y: number,
  size: number,
  colour: string,
  strength: number,
): void {
  solid(context, () => {
    context.globalAlpha = strength;
    context.font = `${size}px "${BRUSH}"`;
    context.textAlign = 'center';
    context.textBaseline = 'middle';
    context.lineJoin = 'round';
    context.strokeStyle = mix(colour, '#3a1206', 0.85);
    context.lineWidth = size * 0.2;
    context.strokeText(word, 0, y);
    const body = context.createLinearGradient(0, y - size * 0.45, 0, y + size * 0.45);
    body.addColorStop(0, '#ffffff');
    body.addColorStop(0.5, mix(colour, '#ffffff', 0.45));
    body.addColorStop(0.54, colour);
    body.addColorStop(1, mix(colour, '#d0481a', 0.4));
    context.fillStyle = body;
    context.fillText(word, 0, y);
  });
}
