import type { Context } from '../../common/canvas';
import { INK, mix } from '../../common/colours';
import { disc, gradient, oval, strokeLine, trace } from '../../common/shapes';
import type { Ball } from '../Ball';
import type { Hero } from './Hero';
import type { Hat } from './Look';

/** Sits on the crown of the head; the same from all sides. */
export function paintHat(context: Context, hero: Hero, skull: Ball, hat: Hat): void {
  const { x, y } = skull.middle;
  const { radius } = skull;
  const top = { x, y: y - radius * 0.62 };
  hats[hat](context, hero, top, radius);
}

type HatPainter = (
  context: Context,
  hero: Hero,
  top: { x: number; y: number },
  radius: number,
) => void;

const hats: Record<Hat, HatPainter> = {
  straw(context, _, { x, y }, radius) {
    const line = '#6a4420';
    trace(context, [
      { x: x - radius * 1.55, y: y + 6 },
      { x: x - 3, y: y - radius * 0.95 },
      { x: x + 3, y: y - radius * 0.95 },
      { x: x + radius * 1.55, y: y + 6 },
    ]);
    const shades = ['#ffe9a8', '#e0b860', '#a87434'];
    context.fillStyle = gradient(context, [x - radius, y - 20], [x + radius, y + 6], ...shades);
    context.fill();
    strokeLine(context, line, 1.4);
    oval(context, { x, y: y + 6 }, radius * 1.55, 6.5, line);
    oval(context, { x, y: y + 5 }, radius * 1.5, 5.6, '#d8ac58');
    for (const share of [-0.9, -0.45, 0, 0.45, 0.9]) {
      context.beginPath();
      context.moveTo(x, y - radius * 0.9);
      context.lineTo(x + share * radius * 1.3, y + 7);
      strokeLine(context, 'rgba(110,70,30,.45)', 1.1);
    }
  },

  official(context, { look }, { x, y }, radius) {
    const dark = mix(look.robe[2], '#101020', 0.7);
    for (const side of [-1, 1]) {
      oval(context, { x: x + side * radius * 1.35, y: y - 1 }, radius * 0.62, 4.6, INK);
      oval(context, { x: x + side * radius * 1.35, y: y - 1.6 }, radius * 0.55, 3.4, dark);
    }
    context.beginPath();
    context.roundRect(x - radius * 0.86, y - 8, radius * 1.72, 15, 6);
    context.fillStyle = dark;
    context.fill();
    strokeLine(context, INK, 1.4);
    context.beginPath();
    context.roundRect(x - radius * 0.6, y - 20, radius * 1.2, 15, 7);
    context.fillStyle = gradient(
      context,
      [x - 10, 0],
      [x + 12, 0],
      mix(dark, '#ffffff', 0.2),
      dark,
    );
    context.fill();
    strokeLine(context, INK, 1.4);
    disc(context, { x, y: y - 1 }, 3.8, look.trim);
    disc(context, { x, y: y - 1 }, 2.2, look.gem);
  },

  phoenix(context, { look }, { x, y }, radius) {
    for (const [across, up, size] of [
      [-0.95, 4, 4.4],
      [0.95, 4, 4.4],
      [-0.55, 13, 5.2],
      [0.55, 13, 5.2],
      [0, 20, 6.6],
    ] as const) {
      const tip = { x: x + across * radius * 1.1, y: y - up - 8 };
      trace(context, [
        { x: x + across * radius * 0.7 - size, y: y + 2 },
        tip,
        { x: x + across * radius * 0.7 + size, y: y + 2 },
      ]);
      context.fillStyle = gradient(context, [0, tip.y], [0, y], '#fff6c8', look.trim, '#b9791f');
      context.fill();
      strokeLine(context, mix('#b9791f', INK, 0.5), 1.2);
      disc(context, { x: tip.x, y: tip.y + 1 }, 2.2, look.gem);
    }
    oval(context, { x, y: y + 3 }, radius * 0.86, 4.2, mix('#b9791f', INK, 0.5));
    oval(context, { x, y: y + 2.4 }, radius * 0.8, 3.2, look.trim);
    disc(context, { x, y: y + 1 }, 3, look.gem);
  },
};
