import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas } from '../../common/canvas';
import { fade, GOLD, mix } from '../../common/colours';
import { gradient } from '../../common/shapes';
import { rays } from '../../effects/painters/frames';
import { crafted, dyed } from '../../icons/painters';

/** Size of a privilege card in pixels, twice as large as on the screen. */
const CARD = { width: 632, height: 1020 };

export interface Card {
  sign: string;
  field: string;
  metal: Parameters<typeof crafted>[1];
}

/** Privilege cards: the free one, two that cost money, and a locked one. `p/vipcard/cardN.png` shows card N. */
export const privilegeCards: readonly Card[] = [
  { sign: 'lotus', field: '#2f8c7c', metal: 'jade' },
  { sign: 'moon', field: '#6a3fa8', metal: 'steel' },
  { sign: 'dragon-head', field: '#b8402a', metal: 'gold' },
  { sign: 'padlock', field: '#35506e', metal: 'steel' },
];

const SIGN = 490;

/** Paints a privilege card with a large glowing symbol. Its lower half is darker, because it is behind texts. */
export async function paintCard({ sign, field, metal }: Card, size = 1): Promise<Canvas> {
  const { width, height } = CARD;
  const [picture, corner] = await Promise.all([
    crafted(sign, metal)(SIGN),
    dyed('lotus', ['#fffbe0', GOLD, '#9a5a18'])(84),
  ]);
  const dark = mix(field, '#100a26', 0.62);
  return paintCanvas(width * size, height * size, (context) => {
    context.imageSmoothingQuality = 'high';
    context.scale(size, size);
    const pane = (inset: number, fill: string | CanvasGradient) => {
      context.beginPath();
      context.roundRect(inset, inset, width - 2 * inset, height - 2 * inset, 52 - inset);
      context.fillStyle = fill;
      context.fill();
    };
    pane(4, '#3a1c10');
    pane(
      8,
      gradient(context, [0, 0], [width, height], '#fffbe0', GOLD, '#a8661a', '#ffe9a0', '#b8740a'),
    );
    pane(24, '#3a1c10');
    pane(28, gradient(context, [0, 0], [0, height], mix(field, '#ffffff', 0.22), field, dark));
    context.save();
    context.clip();
    context.globalAlpha = 0.16;
    context.drawImage(picture, width / 2 - 300, 500, 600, 600);
    context.globalAlpha = 1;
    context.translate(width / 2, 300);
    rays(mix(field, '#ffe9a0', 0.7), 460)(context, 0);
    context.restore();
    context.drawImage(picture, (width - SIGN) / 2, 62);
    context.strokeStyle = fade('#ffe9a0', 0.6);
    context.lineWidth = 3;
    context.beginPath();
    context.roundRect(42, 42, width - 84, height - 84, 18);
    context.stroke();
    context.drawImage(corner, width / 2 - 42, 2);
  });
}
