import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { INK, mix } from '../../common/colours';
import { disc, gradient, type Place, strokeLine, trace, withGlow } from '../../common/shapes';

interface Frame {
  /** Colours of the round frame. */
  metal: readonly [light: string, base: string, deep: string];
  gem: string;
  gems: number;
  /** Number of feathers on each side of the frame. */
  feathers?: number;
  /** Number of points of the crown on top of the frame. */
  crown?: number;
  /** Colours of the flames around the frame. */
  fire?: readonly [core: string, rim: string];
}

const jade = ['#e4ffe8', '#4fc08a', '#16604a'] as const;
const silver = ['#ffffff', '#b8c8e8', '#56648c'] as const;
const gold = ['#fff8c8', '#ffc23a', '#a85a14'] as const;
const violet = ['#f4dcff', '#a85af0', '#44187a'] as const;
const ruby = ['#ffd8b0', '#f0503a', '#7a1024'] as const;

/** Frames around the hero's portrait, by number of breakthroughs. Each has more ornaments than the one before. */
const frames: Readonly<Record<string, Frame>> = {
  1: { metal: jade, gem: '#fff0a0', gems: 4 },
  2: { metal: silver, gem: '#5fb8ff', gems: 4, feathers: 3 },
  3: { metal: gold, gem: '#ff5a4a', gems: 4, feathers: 4, crown: 3 },
  4: {
    metal: violet,
    gem: '#ffe27a',
    gems: 6,
    feathers: 5,
    crown: 3,
    fire: ['#ffe0ff', '#b05aff'],
  },
  5: { metal: ruby, gem: '#ffe27a', gems: 6, feathers: 5, crown: 5, fire: ['#fff2a0', '#ff6a2a'] },
  6: { metal: gold, gem: '#7ff0ff', gems: 8, feathers: 6, crown: 5, fire: ['#ffffff', '#ffc83a'] },
};

const SIZE = 210;
const MIDDLE = SIZE / 2;
const RING = 80;
const { sin, cos, PI } = Math;

const around = (angle: number, far: number): Place => ({
  x: MIDDLE + sin(angle) * far,
  y: MIDDLE - cos(angle) * far,
});

export const heroFrames = Object.fromEntries(
  Object.entries(frames).map(([name, frame]) => [name, () => paintFrame(frame)]),
);

function paintFrame(frame: Frame): Canvas {
  return paintCanvas(SIZE, SIZE, (context) => {
    if (frame.fire) paintFire(context, frame.fire);
    for (const side of [-1, 1]) {
      for (let feather = frame.feathers ?? 0; feather > 0; feather--) {
        paintFeather(context, frame, side * (PI - 0.3 - feather * 0.27), side, feather);
      }
    }
    paintRing(context, frame);
    if (frame.crown) paintCrown(context, frame, frame.crown);
    for (let gem = 0; gem < frame.gems; gem++) {
      const angle = ((gem + 0.5) * 2 * PI) / frame.gems;
      paintGem(context, around(angle, RING), frame, 6);
    }
    paintGem(context, around(PI, RING + 2), frame, 10);
  });
}

function paintRing(context: Context, { metal: [light, base, deep] }: Frame): void {
  const ring = (radius: number, colour: string | CanvasGradient, width: number) => {
    context.beginPath();
    context.arc(MIDDLE, MIDDLE, radius, 0, 2 * PI);
    strokeLine(context, colour as string, width);
  };
  ring(RING, mix(deep, INK, 0.6), 18);
  ring(
    RING,
    gradient(context, [MIDDLE - 60, 20], [MIDDLE + 60, SIZE - 20], light, base, deep, base),
    14,
  );
  ring(RING + 2, light, 2);
  ring(RING - 5, mix(deep, INK, 0.3), 2);
}

function paintGem(context: Context, place: Place, { metal, gem }: Frame, size: number): void {
  const { x, y } = place;
  disc(context, place, size + 3.4, mix(metal[2], INK, 0.6));
  disc(context, place, size + 1.8, metal[0]);
  disc(
    context,
    place,
    size,
    gradient(context, [x, y - size], [x, y + size], '#ffffff', gem, mix(gem, INK, 0.4)),
  );
  disc(context, { x: x - size * 0.3, y: y - size * 0.35 }, size * 0.26, '#ffffff');
}

function paintFeather(
  context: Context,
  { metal }: Frame,
  angle: number,
  side: number,
  order: number,
): void {
  const long = 20 + order * 1.5;
  const tip = around(angle - side * 0.34, RING + long);
  trace(context, [
    around(angle + side * 0.16, RING + 2),
    around(angle + side * 0.02, RING + long * 0.72),
    tip,
    around(angle - side * 0.2, RING + 4),
  ]);
  context.fillStyle = gradient(
    context,
    [tip.x, tip.y],
    [MIDDLE, MIDDLE],
    metal[0],
    metal[1],
    metal[2],
  );
  context.fill();
  strokeLine(context, mix(metal[2], INK, 0.6), 2);
}

function paintCrown(context: Context, { metal, gem }: Frame, points: number): void {
  const wide = 0.16 * points;
  const places: Place[] = [around(-wide, RING + 4)];
  for (let point = 0; point < points; point++) {
    const share = (point + 0.5) / points;
    const high = 24 - Math.abs(share - 0.5) * 22;
    places.push(around(wide * (2 * share - 1), RING + high));
    if (point < points - 1) places.push(around(wide * ((2 * (point + 1)) / points - 1), RING + 9));
  }
  // The crown's lower edge follows the round frame.
  for (let share = 1; share >= -1; share -= 0.25) places.push(around(wide * share, RING - 4));
  trace(context, places);
  context.fillStyle = gradient(context, [0, 0], [0, 34], metal[0], '#ffc23a', metal[2]);
  context.fill();
  strokeLine(context, mix(metal[2], INK, 0.6), 2.4);
  disc(context, around(0, RING + 9), 4.4, gem);
}

function paintFire(context: Context, [core, rim]: readonly [string, string]): void {
  const tongues = 22;
  withGlow(context, rim, 10, () => {
    for (const [share, colour] of [
      [1, rim],
      [0.55, core],
    ] as const) {
      const corners = Array.from({ length: tongues * 2 }, (_, corner) => {
        const angle = (corner * PI) / tongues;
        const high = corner % 2 ? 4 : 14 + 7 * sin(corner * 2.3);
        return around(angle + (corner % 2 ? 0 : 0.07), RING + 4 + high * share);
      });
      trace(context, corners);
      context.moveTo(MIDDLE + RING, MIDDLE);
      context.arc(MIDDLE, MIDDLE, RING, 0, 2 * PI, true);
      context.fillStyle = colour;
      context.fill('evenodd');
    }
  });
}
