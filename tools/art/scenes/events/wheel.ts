import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { fade, GOLD, mix } from '../../common/colours';
import { outline } from '../../common/finish';
import { disc, gradient } from '../../common/shapes';
import { ingot } from '../../icons/money';
import { write } from '../../maps/props/buildings';
import { glow, polygon } from '../../maps/shapes';
import { seededRandom } from '../../random';

const TURN = Math.PI * 2;
const METAL = ['#fff3b8', '#f4b73a', '#b5661a'] as const;

const round = (context: Context, radius: number, inner = 0): void => {
  context.beginPath();
  context.arc(0, 0, radius, 0, TURN);
  if (inner) context.arc(0, 0, inner, 0, TURN, true);
};

const metal = (context: Context, radius: number) =>
  gradient(
    context,
    [-radius * 0.6, -radius],
    [radius * 0.6, radius],
    ...METAL,
    METAL[1],
    METAL[0],
    METAL[2],
  );

/** Paints a wheel of fortune. `fields` is the number of its fields; the first one is at the top. */
export function paintWheel(
  size: number,
  fields: number,
  colours: readonly string[] = ['#fff4da', '#e8472f'],
): Canvas {
  const radius = size * 0.485;
  const step = TURN / fields;
  const picture = paintCanvas(size, size, (context) => {
    context.translate(size / 2, size / 2);
    round(context, radius);
    context.fillStyle = metal(context, radius);
    context.fill();
    round(context, radius * 0.965, radius * 0.875);
    context.fillStyle = gradient(context, [0, -radius], [0, radius], '#c22a24', '#6b0f1c');
    context.fill();
    for (let field = 0; field < fields; field++) {
      const colour = colours[field % colours.length]!;
      const middle = field * step - TURN / 4;
      const shades = context.createRadialGradient(0, 0, radius * 0.2, 0, 0, radius * 0.86);
      shades.addColorStop(0, mix(colour, '#ffffff', 0.45));
      shades.addColorStop(1, mix(colour, '#5a0a1a', 0.1));
      context.fillStyle = shades;
      context.beginPath();
      context.moveTo(0, 0);
      context.arc(0, 0, radius * 0.86, middle - step / 2, middle + step / 2);
      context.closePath();
      context.fill();
      context.strokeStyle = GOLD;
      context.lineWidth = size * 0.008;
      context.stroke();
    }
  });
  const finished = outline(picture, size * 0.005, '#3a0a14');
  const context = finished.getContext('2d');
  context.translate(size / 2, size / 2);
  for (let bulb = 0; bulb < fields * 2; bulb++) {
    const angle = (bulb * step) / 2 + step / 4;
    const place = { x: Math.cos(angle) * radius * 0.92, y: Math.sin(angle) * radius * 0.92 };
    glow(context, [place.x, place.y], size * 0.032, [
      [0, 'rgba(255,240,170,.95)'],
      [1, 'rgba(255,200,90,0)'],
    ]);
    disc(context, place, size * 0.0125, bulb % 2 ? '#ffffff' : '#ffe27a');
  }
  return finished;
}

/** Paints the light that marks the winning field at the top of a wheel of fortune. */
export function paintWheelLight(size: number, fields: number): Canvas {
  const radius = size * 0.485 * 0.86;
  const step = TURN / fields;
  return paintCanvas(size, size, (context) => {
    context.translate(size / 2, size / 2);
    context.beginPath();
    context.moveTo(0, 0);
    context.arc(0, 0, radius, -TURN / 4 - step / 2, -TURN / 4 + step / 2);
    context.closePath();
    context.fillStyle = gradient(
      context,
      [0, 0],
      [0, -radius],
      fade('#ffe25a', 0.1),
      fade('#ffe25a', 0.75),
    );
    context.fill();
    context.lineJoin = 'round';
    for (const [width, colour] of [
      [14, fade('#ffb52a', 0.6)],
      [6, '#fffbd8'],
    ] as const) {
      context.lineWidth = (width * size) / 600;
      context.strokeStyle = colour;
      context.stroke();
    }
  });
}

/** Paints a large old coin with a hole. The game places prizes around the hole. */
export function paintCoinRing(size: number): Canvas {
  const radius = size * 0.485;
  const picture = paintCanvas(size, size, (context) => {
    context.translate(size / 2, size / 2);
    for (const [outer, inner, fill] of [
      [1, 0.555, metal(context, radius)],
      [0.95, 0.6, gradient(context, [0, -radius], [0, radius], '#b4561a', '#7a2c12', '#5a1a10')],
      [0.935, 0.615, gradient(context, [0, -radius], [0, radius], '#e8922c', '#b4561a', '#8a3a14')],
    ] as const) {
      round(context, radius * outer, radius * inner);
      context.fillStyle = fill;
      context.fill();
    }
    context.fillStyle = fade('#fff0b0', 0.32);
    for (let mark = 0; mark < 12; mark++) {
      context.save();
      context.rotate(((mark + 0.5) * TURN) / 12);
      context.translate(0, -radius * 0.775);
      polygon(
        context,
        [0, -radius * 0.12],
        [radius * 0.03, 0],
        [0, radius * 0.12],
        [-radius * 0.03, 0],
      );
      context.fill();
      context.restore();
    }
  });
  return outline(picture, size * 0.005, '#3a1408');
}

/** Paints a bronze bowl full of treasures. */
export async function paintTreasureBowl(size: number): Promise<Canvas> {
  const random = seededRandom(9);
  const piece = await ingot(Math.round(size * 0.27));
  const picture = paintCanvas(size, size, (context) => {
    context.translate(size / 2, size * 0.6);
    for (const [row, count] of [2, 3, 4, 5].entries()) {
      for (let index = 0; index < count; index++) {
        const x = (index - (count - 1) / 2) * size * 0.17 + (random() - 0.5) * size * 0.03;
        context.drawImage(
          piece,
          x - piece.width / 2,
          (row - 4.1) * size * 0.1 - piece.height * 0.3,
        );
      }
    }
    const half = size * 0.42;
    context.fillStyle = gradient(
      context,
      [-half, 0],
      [half, 0],
      '#ffe9a0',
      '#e09a2a',
      '#9a4a14',
      '#5a2210',
    );
    for (const x of [-0.55, 0.55])
      context.fillRect(x * half - size * 0.04, size * 0.2, size * 0.08, size * 0.12);
    context.beginPath();
    context.moveTo(-half, 0);
    context.bezierCurveTo(-half * 0.98, size * 0.2, -half * 0.6, size * 0.27, 0, size * 0.27);
    context.bezierCurveTo(half * 0.6, size * 0.27, half * 0.98, size * 0.2, half, 0);
    context.fill();
    context.beginPath();
    context.roundRect(-half * 1.08, -size * 0.035, half * 2.16, size * 0.075, size * 0.03);
    context.fill();
    context.strokeStyle = fade('#fff6c8', 0.75);
    context.lineWidth = size * 0.01;
    context.stroke();
    disc(context, { x: 0, y: size * 0.145 }, size * 0.08, '#b8281f');
    context.strokeStyle = '#ffe9a0';
    context.stroke();
    write(context, '财', 0, size * 0.147, size * 0.12, '#ffe9a0');
  });
  return outline(picture, size * 0.01, '#3a1408');
}
