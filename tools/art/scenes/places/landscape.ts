import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { heapedCloud, paintMist } from '../../common/clouds';
import { fade, mix } from '../../common/colours';
import { gradient } from '../../common/shapes';
import { foliage } from '../../maps/props/trees';
import { glow, type Point, polygon } from '../../maps/shapes';
import { between, pick, type Random, seededRandom } from '../../random';

/** Skies from the zenith to the horizon; the mountains take their colours from them. */
export const moods = {
  dawn: ['#4a63c9', '#f0a6b6', '#ffe2b0'],
  day: ['#3a6fd6', '#8fc0f6', '#ffe2bd'],
  dusk: ['#5a3a8f', '#f08a6a', '#ffd890'],
  night: ['#141d4f', '#4a5fb8', '#a9b8f0'],
  fire: ['#3a1230', '#b8402f', '#ffb45a'],
  snow: ['#6f9fd8', '#cfe2f6', '#ffffff'],
} as const;

export type Mood = keyof typeof moods;

export interface Landscape {
  width: number;
  height: number;
  /** From the zenith to the horizon. */
  sky: readonly [string, string, string];
  /** As shares of the width and the height. */
  sun: Point;
  /** Where the farthest mountains stand, as a share of the height. */
  horizon?: number;
  seed?: number;
  /** What is in front of the mountains, with the clouds still to come below it. */
  middle?: (context: Context) => void;
}

const ROWS = 4;

/** Steep mountains in the mist, darker towards the viewer, under a low sun. */
export function paintLandscape({
  width,
  height,
  sky,
  sun,
  horizon = 0.5,
  seed = 1,
  middle,
}: Landscape): Canvas {
  const random = seededRandom(seed);
  const clouds = { light: mix(sky[2], '#ffffff', 0.85), shade: mix(sky[1], '#ffffff', 0.12) };
  return paintCanvas(width, height, (context) => {
    context.fillStyle = gradient(context, [0, 0], [0, height * (horizon + 0.15)], ...sky);
    context.fillRect(0, 0, width, height);
    paintSun(context, [sun[0] * width, sun[1] * height], height);
    for (let row = 0; row < ROWS; row++) {
      const foot = height * (horizon + 0.1 + (row * (0.9 - horizon)) / ROWS);
      const colour = mix(sky[1], '#2c3f86', 0.1 + row * 0.17);
      paintRange(context, random, width, foot, height * (0.3 - row * 0.025), colour);
      const veil = [-width * 0.1, foot - height * 0.05, width * 1.2, height * 0.08] as const;
      paintMist(context, random, veil, 12, clouds, 0.35);
    }
    middle?.(context);
    paintCloudBank(context, random, width, height, clouds);
  });
}

function paintSun(context: Context, place: Point, height: number): void {
  context.save();
  context.globalCompositeOperation = 'screen';
  glow(context, place, height * 0.5, [
    [0, '#fff6d0'],
    [0.09, '#fff0c2'],
    [0.115, 'rgba(255,226,160,.5)'],
    [0.4, 'rgba(255,205,140,.2)'],
    [1, 'rgba(255,200,140,0)'],
  ]);
  context.restore();
}

function paintRange(
  context: Context,
  random: Random,
  width: number,
  foot: number,
  height: number,
  colour: string,
): void {
  const peaks: [x: number, height: number][] = [];
  for (let x = between(random, -60, 40); x < width + 60; x += between(random, 0.1, 0.26) * width) {
    peaks.push([x, height * between(random, 0.35, 1)]);
  }
  peaks.sort(([, one], [, other]) => other - one);
  for (const [x, top] of peaks) paintPeak(context, random, [x, foot], top, colour);
}

/** A pillar of rock with woods on its top, lit from the left. */
function paintPeak(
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

/** A sea of clouds along the lower edge. */
function paintCloudBank(
  context: Context,
  random: Random,
  width: number,
  height: number,
  colours: { light: string; shade: string },
): void {
  const banks = Array.from({ length: 5 }, () =>
    heapedCloud(random, width * 0.8, height * 0.15, colours),
  );
  for (let row = 0; row < 4; row++) {
    const y = height * (0.74 + row * 0.065);
    for (
      let x = between(random, -0.4, -0.1) * width;
      x < width;
      x += width * between(random, 0.4, 0.62)
    ) {
      const bank = pick(random, banks);
      context.globalAlpha = 0.94;
      context.drawImage(bank, x, y + between(random, -12, 12));
    }
  }
  context.globalAlpha = 1;
}
