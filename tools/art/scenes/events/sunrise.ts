import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { heapedCloud } from '../../common/clouds';
import { fade } from '../../common/colours';
import { disc, gradient } from '../../common/shapes';
import { glow, type Point } from '../../maps/shapes';
import { between, type Random, seededRandom } from '../../random';

export interface Sunrise {
  sky: readonly [string, string, string];
  /** Light and dark colours of the waves, from the farthest to the nearest. */
  sea: readonly (readonly [string, string])[];
  sun: readonly [light: string, rim: string];
}

const SIZE = [720, 1280] as const;
const SUN: Point = [360, 520];
const RADIUS = 262;
const SHORE = 742;

/** Colours of the picture at different times of the day. */
export const sunrises = {
  morning: {
    sky: ['#f2744e', '#ffb375', '#ffe3ae'],
    sea: [
      ['#9fe3dc', '#3f9fb0'],
      ['#6fcdd0', '#2b7ea6'],
      ['#4fb0cc', '#225f98'],
      ['#3b8fc0', '#1d4a86'],
    ],
    sun: ['#fff9dc', '#ffd36b'],
  },
  moonrise: {
    sky: ['#0f1440', '#2a3f9a', '#7a9ae8'],
    sea: [
      ['#8fb8f0', '#3a5ab8'],
      ['#6a94dc', '#2c469c'],
      ['#4a74c4', '#203480'],
      ['#365ca8', '#182866'],
    ],
    sun: ['#ffffff', '#a8d8ff'],
  },
  evening: {
    sky: ['#5a2a78', '#c85a8a', '#ffb49a'],
    sea: [
      ['#f0b0c8', '#a04a8a'],
      ['#d08ab8', '#7a3a86'],
      ['#a86aa8', '#5a2a78'],
      ['#865092', '#442064'],
    ],
    sun: ['#fff0dc', '#ff9a7a'],
  },
} satisfies Record<string, Sunrise>;

/** Paints a large sun above a sea of ornamental waves, as wide as the screen. */
export function paintSunrise({ sky, sea, sun }: Sunrise): Canvas {
  const [width, height] = SIZE;
  const random = seededRandom(17);
  return paintCanvas(width, height, (context) => {
    context.fillStyle = gradient(context, [0, 0], [0, SHORE], ...sky);
    context.fillRect(0, 0, width, height);
    paintRays(context, sun[0]);
    for (const [share, strength] of [
      [1.38, 0.16],
      [1.2, 0.26],
      [1.07, 0.5],
    ] as const) {
      disc(context, { x: SUN[0], y: SUN[1] }, RADIUS * share, fade(sun[1], strength));
    }
    const face = gradient(context, [0, SUN[1] - RADIUS], [0, SUN[1] + RADIUS], ...sun);
    disc(context, { x: SUN[0], y: SUN[1] }, RADIUS, face);
    paintClouds(context, random, sky[1]);
    paintSea(context, sea);
  });
}

function paintRays(context: Context, colour: string): void {
  for (let ray = 0; ray < 18; ray++) {
    const angle = (ray * Math.PI) / 9;
    context.fillStyle = fade(colour, 0.1);
    context.beginPath();
    context.moveTo(...SUN);
    context.arc(...SUN, 1100, angle, angle + Math.PI / 18);
    context.fill();
  }
}

function paintClouds(context: Context, random: Random, shade: string): void {
  for (const [x, y, size] of [
    [-150, 150, 330],
    [520, 210, 360],
    [-190, 470, 420],
    [500, 500, 430],
    [-120, 610, 420],
    [420, 620, 450],
    [110, 640, 500],
  ] as const) {
    const cloud = heapedCloud(random, size, size * 0.42, { light: '#fffaf0', shade });
    context.drawImage(cloud, x, y + between(random, -8, 8));
  }
}

/** Paints ornamental waves: rings in fans, row by row from back to front. */
function paintSea(context: Context, sea: Sunrise['sea']): void {
  const [width, height] = SIZE;
  const radius = 60;
  for (let row = 0; SHORE + row * 28 < height; row++) {
    const [light, dark] = sea[Math.min(sea.length - 1, Math.floor(row / 2))]!;
    const y = SHORE + radius + row * 28;
    for (let x = row % 2 ? 0 : -radius; x < width + radius; x += radius * 2) {
      for (const share of [1, 0.76, 0.52, 0.28]) {
        const reach = radius * share;
        disc(context, { x, y }, reach, gradient(context, [0, y - reach], [0, y], light, dark));
        context.lineWidth = share === 1 ? 4 : 2.4;
        context.strokeStyle = fade('#fff6da', share === 1 ? 0.95 : 0.5);
        context.stroke();
      }
    }
  }
  glow(
    context,
    [SUN[0], SHORE + 40],
    330,
    [
      [0, 'rgba(255,238,180,.6)'],
      [1, 'rgba(255,238,180,0)'],
    ],
    0.35,
  );
}
