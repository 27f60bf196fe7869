import type { Context } from '../../common/canvas';
import { fade, mix } from '../../common/colours';
import { gradient, type Place, trace } from '../../common/shapes';
import type { EffectPainter } from '../effect';
import { glow, onGround, ring, solid, spark } from '../light';

const COLOUR = '#3fe0c8';
const TAU = 2 * Math.PI;

/** Crystals with the position of their foot, half their width, their height, and the offset of their tip. */
const crystals = [
  [-24, -8, 11, 58, -16],
  [22, -6, 12, 66, 14],
  [0, 0, 16, 96, 2],
  [-34, 6, 8, 34, -14],
  [34, 8, 9, 40, 16],
  [-10, 10, 9, 42, -6],
] as const;

/** Glowing crystals with rising sparks. */
export const spiritVein: EffectPainter = (context, progress) => {
  const breath = 0.5 + 0.5 * Math.sin(progress * TAU);
  onGround(context, () => {
    glow(context, { x: 0, y: 0 }, 92 + 10 * breath, COLOUR, 0.55 + 0.25 * breath);
    ring(context, 62 + 5 * breath, 4, COLOUR, 0.75);
  });
  solid(context, () => {
    for (const crystal of crystals) paintCrystal(context, crystal, breath);
  });
  glow(context, { x: 0, y: -44 }, 46 + 8 * breath, COLOUR, 0.3 + 0.25 * breath);
  for (let index = 0; index < 7; index++) {
    const rise = (progress + index / 7) % 1;
    const place = { x: 46 * Math.sin(index * 2.4), y: -20 - 120 * rise };
    spark(context, place, 5 + (index % 3) * 3, COLOUR, Math.sin(rise * Math.PI));
  }
};

function paintCrystal(
  context: Context,
  [x, y, half, height, lean]: (typeof crystals)[number],
  breath: number,
): void {
  const shoulder = y - height * 0.7;
  const tip: Place = { x: x + lean, y: y - height };
  const [left, middle, right] = [-half, -half * 0.2, half].map((side) => x + side);
  const tops = [-half, -half * 0.2, half].map((side) => x + lean * 0.7 + side * 0.9);
  const sides = [
    [left!, middle!, tops[0]!, tops[1]!, mix(COLOUR, '#ffffff', 0.55 + 0.25 * breath)],
    [middle!, right!, tops[1]!, tops[2]!, mix(COLOUR, '#0b4f66', 0.35 - 0.15 * breath)],
  ] as const;
  for (const [from, to, topFrom, topTo, colour] of sides) {
    const corners = [
      { x: from, y },
      { x: to, y: y + 3 },
      { x: topTo, y: shoulder },
      tip,
      { x: topFrom, y: shoulder },
    ];
    context.fillStyle = gradient(context, [x, y], [x, tip.y], fade('#0d6f78', 0.95), colour);
    trace(context, corners);
    context.fill();
  }
}
