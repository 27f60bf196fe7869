import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { heapedCloud, paintMist } from '../../common/clouds';
import { mix } from '../../common/colours';
import { gradient } from '../../common/shapes';
import { glow, type Point } from '../../maps/shapes';
import { between, pick, type Random, seededRandom } from '../../random';
import { type Peak, type Range, ranges } from './peaks';

/** Colours of the sky from top to horizon, by time of day or weather. */
export const moods = {
  dawn: ['#4a63c9', '#f0a6b6', '#ffe2b0'],
  day: ['#3a6fd6', '#8fc0f6', '#ffe2bd'],
  dusk: ['#5a3a8f', '#f08a6a', '#ffd890'],
  night: ['#141d4f', '#4a5fb8', '#a9b8f0'],
  fire: ['#3a1230', '#b8402f', '#ffb45a'],
  snow: ['#6f9fd8', '#cfe2f6', '#ffffff'],
} as const;

export type Mood = keyof typeof moods;

const rangesOfMoods: Readonly<Record<Mood, Range>> = {
  dawn: 'isles',
  day: 'hills',
  dusk: 'pillars',
  night: 'firs',
  fire: 'snow',
  snow: 'snow',
};
/** Returns the colours of the sky for a time of day or weather, and the shape of the mountains that belongs to it. */
export const viewOf = (mood: Mood) => ({ sky: moods[mood], range: rangesOfMoods[mood] });

export interface Landscape {
  width: number;
  height: number;
  /** Colours of the sky from top to horizon. */
  sky: readonly [string, string, string];
  /** Position of the sun, in shares of width and height. */
  sun: Point;
  /** Size of the sun; 1 is usual, 3 is a large moon. */
  sunSize?: number;
  /** Height of the farthest mountains, as a share of the picture. */
  horizon?: number;
  seed?: number;
  /** Shape of the mountains. */
  range?: Range;
  /** Paints objects in front of the mountains. Clouds cover the lower parts of these objects. */
  middle?: (context: Context) => void;
}

const ROWS = 4;

/** Paints steep mountains in the mist under a low sun. Nearer ones are darker. */
export function paintLandscape({
  width,
  height,
  sky,
  sun,
  sunSize = 1,
  horizon = 0.5,
  seed = 1,
  range = 'pillars',
  middle,
}: Landscape): Canvas {
  const random = seededRandom(seed);
  const clouds = { light: mix(sky[2], '#ffffff', 0.85), shade: mix(sky[1], '#ffffff', 0.12) };
  return paintCanvas(width, height, (context) => {
    context.fillStyle = gradient(context, [0, 0], [0, height * (horizon + 0.15)], ...sky);
    context.fillRect(0, 0, width, height);
    paintSun(context, [sun[0] * width, sun[1] * height], height, sunSize);
    for (let row = 0; row < ROWS; row++) {
      const foot = height * (horizon + 0.1 + (row * (0.9 - horizon)) / ROWS);
      const colour = mix(sky[1], '#2c3f86', 0.1 + row * 0.17);
      paintRange(context, random, width, foot, height * (0.3 - row * 0.025), colour, ranges[range]);
      const veil = [-width * 0.1, foot - height * 0.05, width * 1.2, height * 0.08] as const;
      paintMist(context, random, veil, 12, clouds, 0.35);
    }
    middle?.(context);
    paintCloudBank(context, random, width, height, clouds);
  });
}

function paintSun(context: Context, place: Point, height: number, size: number): void {
  context.save();
  context.globalCompositeOperation = 'screen';
  glow(context, place, height * 0.5, [
    [0, '#fff6d0'],
    [0.09 * size, '#fff0c2'],
    [0.09 * size + 0.025, 'rgba(255,226,160,.5)'],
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
  paintPeak: Peak,
): void {
  const peaks: [x: number, height: number][] = [];
  for (let x = between(random, -60, 40); x < width + 60; x += between(random, 0.1, 0.26) * width) {
    peaks.push([x, height * between(random, 0.35, 1)]);
  }
  peaks.sort(([, one], [, other]) => other - one);
  for (const [x, top] of peaks) paintPeak(context, random, [x, foot], top, colour);
}

/** Paints a sea of clouds along the lower edge. */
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
