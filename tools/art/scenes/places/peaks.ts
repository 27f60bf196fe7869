import type { Context } from '../../common/canvas';
import { fade, mix } from '../../common/colours';
import { gradient } from '../../common/shapes';
import { foliage } from '../../maps/props/trees';
import { type Point, polygon } from '../../maps/shapes';
import { between, type Random } from '../../random';

// Distant mountains that fade into the mist at their foot.

/** Paints a pillar of rock with trees on top, with light on the left. */
function paintPillar(
  context: Context,
  random: Random,
  [x, foot]: Point,
  height: number,
  colour: string,
): void {
  const half = height * between(random, 0.15, 0.24) + 16;
  const top = foot - height;
  const side = (sign: number): Point[] =>
    [0, 0.04, 0.12, 0.25, 0.45, 0.7, 1].map((down) => [
      x + sign * half * (0.42 + 0.58 * down ** 0.4) * between(random, 0.86, 1.04),
      top + height * down + (down === 0 ? between(random, 0, 10) : 0),
    ]);
  const towardsMist = (tone: string, opacity = 1) =>
    gradient(context, [0, top], [0, foot], fade(tone, opacity), fade(tone, opacity), fade(tone, 0));
  context.save();
  polygon(context, ...side(-1), ...side(1).reverse());
  context.fillStyle = towardsMist(colour);
  context.fill();
  context.clip();
  const [light, shade] = [towardsMist('#ffeeda', 0.3), towardsMist('#1b1f52', 0.3)];
  const facets = 7;
  for (let facet = 0; facet < facets; facet++) {
    const left = x - half + (facet * half * 2) / facets;
    const width = (half * 2) / facets;
    const start = top + height * between(random, 0, 0.28);
    const isLit = facet < 3 ? facet % 2 === 0 : false;
    if (!isLit && facet < 3) continue;
    context.fillStyle = isLit ? light : shade;
    polygon(
      context,
      [left + width * 0.2, start],
      [left + width * between(random, 0.7, 1.1), start - height * 0.05],
      [left + width * 1.05, foot],
      [left - width * 0.1, foot],
    );
    context.fill();
  }
  context.restore();

  const woods = [
    mix(colour, '#16383f', 0.5),
    mix(colour, '#2f7360', 0.5),
    mix(colour, '#8fcf8a', 0.45),
  ] as const;
  foliage(context, random, [x, top + 4], half * 0.56, half * 0.2 + 5, woods, 34, 7);
  for (const sign of [-1, 1]) {
    const ledge: Point = [x + sign * half * 0.78, top + height * between(random, 0.14, 0.4)];
    foliage(context, random, ledge, half * 0.2 + 3, 6, woods, 10, 5);
  }
}

/** Paints a round hill with trees. */
function paintHill(
  context: Context,
  random: Random,
  [x, foot]: Point,
  height: number,
  colour: string,
): void {
  const half = height * between(random, 0.9, 1.3) + 40;
  const top = foot - height * 0.62;
  const green = mix(colour, '#5fae7a', 0.35);
  context.fillStyle = gradient(
    context,
    [0, top],
    [0, foot],
    mix(green, '#ffffff', 0.18),
    fade(green, 0),
  );
  context.beginPath();
  context.moveTo(x - half, foot);
  context.bezierCurveTo(x - half * 0.5, top + height * 0.1, x - half * 0.35, top, x, top);
  context.bezierCurveTo(x + half * 0.35, top, x + half * 0.5, top + height * 0.1, x + half, foot);
  context.fill();
  const woods = [
    mix(green, '#16383f', 0.45),
    mix(green, '#2f7360', 0.4),
    mix(green, '#a8e08a', 0.4),
  ] as const;
  for (const side of [-0.3, 0, 0.26]) {
    const place: Point = [x + side * half, top + Math.abs(side) * height * 0.3 + 4];
    foliage(context, random, place, half * 0.13, height * 0.05 + 5, woods, 16, 6);
  }
}

/** Paints a sharp mountain with snow on top. */
function paintCone(
  context: Context,
  random: Random,
  [x, foot]: Point,
  height: number,
  colour: string,
): void {
  const half = height * between(random, 0.55, 0.8) + 20;
  const top = foot - height;
  const face = (tone: string, ...points: Point[]) => {
    context.fillStyle = gradient(
      context,
      [0, top],
      [0, foot],
      tone,
      fade(tone, 0.9),
      fade(tone, 0),
    );
    polygon(context, ...points);
    context.fill();
  };
  const ridge = x + half * between(random, 0.02, 0.16);
  face(mix(colour, '#ffffff', 0.16), [x - half, foot], [x, top], [ridge, foot]);
  face(mix(colour, '#1b1f52', 0.24), [ridge, foot], [x, top], [x + half, foot]);
  const snow = top + height * between(random, 0.24, 0.36);
  const reach = (half * (snow - top)) / height;
  context.fillStyle = 'rgba(255,255,255,0.82)';
  polygon(
    context,
    [x, top],
    [x + reach, snow],
    [x + reach * 0.5, snow - height * 0.05],
    [x + reach * 0.1, snow + height * 0.05],
    [x - reach * 0.4, snow - height * 0.04],
    [x - reach, snow],
  );
  context.fill();
}

/** Paints a row of firs. */
function paintFirs(
  context: Context,
  random: Random,
  [x, foot]: Point,
  height: number,
  colour: string,
): void {
  const green = mix(colour, '#1f5a58', 0.4);
  for (let tree = -3; tree <= 3; tree++) {
    const tall = height * between(random, 0.5, 0.95);
    const middle = x + tree * height * 0.17 + between(random, -8, 8);
    const top = foot - tall;
    context.fillStyle = gradient(
      context,
      [0, top],
      [0, foot],
      mix(green, '#ffffff', 0.2),
      fade(green, 0),
    );
    for (let branch = 0; branch < 4; branch++) {
      const y = top + tall * branch * 0.17;
      const half = tall * (0.08 + branch * 0.045);
      polygon(
        context,
        [middle, y],
        [middle + half, y + tall * 0.3],
        [middle - half, y + tall * 0.3],
      );
      context.fill();
    }
  }
}

/** Paints a floating island with a tree. */
function paintIsle(
  context: Context,
  random: Random,
  [x, foot]: Point,
  height: number,
  colour: string,
): void {
  const half = height * between(random, 0.24, 0.42) + 14;
  const y = foot - height * between(random, 0.35, 0.95);
  const depth = half * between(random, 0.9, 1.3);
  const rock = mix(colour, '#8a7aa8', 0.25);
  context.fillStyle = gradient(
    context,
    [0, y],
    [0, y + depth],
    mix(rock, '#ffffff', 0.2),
    mix(rock, '#1b1f52', 0.3),
  );
  polygon(
    context,
    [x - half, y],
    [x - half * 0.62, y + depth * 0.5],
    [x - half * 0.3, y + depth * 0.55],
    [x + half * 0.05, y + depth],
    [x + half * 0.36, y + depth * 0.5],
    [x + half * 0.7, y + depth * 0.36],
    [x + half, y],
  );
  context.fill();
  const woods = [
    mix(colour, '#16383f', 0.45),
    mix(colour, '#2f7360', 0.45),
    mix(colour, '#a8e08a', 0.5),
  ] as const;
  foliage(context, random, [x, y], half, half * 0.14 + 4, woods, 40, 6);
  foliage(
    context,
    random,
    [x + half * 0.2, y - half * 0.42],
    half * 0.34,
    half * 0.26,
    woods,
    26,
    6,
  );
}

export type Peak = typeof paintPillar;
export const ranges = {
  pillars: paintPillar,
  hills: paintHill,
  snow: paintCone,
  firs: paintFirs,
  isles: paintIsle,
} satisfies Record<string, Peak>;

export type Range = keyof typeof ranges;
