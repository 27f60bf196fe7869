import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { fade, mix } from '../../common/colours';
import { disc, gradient } from '../../common/shapes';
import { gate, hall, pagoda } from '../../maps/props/buildings';
import { glow, line, type Point, polygon } from '../../maps/shapes';
import { between, type Random, seededRandom } from '../../random';
import { hangLanterns, lantern } from '../places/lanterns';

export interface Fair {
  sky: readonly [string, string, string];
  lanterns: string;
  moon?: string;
  /** Colours of fireworks above the roofs. */
  fireworks?: readonly string[];
}

const SIZE = [720, 1280] as const;
const HORIZON = 700;

/** Colours of the festival square for each festival */
export const fairs = {
  /** A red night sky with a red moon. */
  blood: { sky: ['#1c0716', '#6b1226', '#e0512f'], lanterns: '#e8321f', moon: '#ff8a5c' },
  newYear: {
    sky: ['#120f3a', '#3a2a86', '#c0609c'],
    lanterns: '#f04a2a',
    fireworks: ['#ffd35a', '#ff6f91', '#7fe3ff', '#b6ff8a', '#ffd35a', '#ff9a4a'],
  },
} satisfies Record<string, Fair>;

/** Paints a town square with lanterns on ropes. Its centre is free for figures. */
export function paintFair({ sky, lanterns, moon, fireworks = [] }: Fair): Canvas {
  const [width, height] = SIZE;
  const random = seededRandom(23);
  return paintCanvas(width, height, (context) => {
    context.fillStyle = gradient(context, [0, 0], [0, HORIZON], ...sky);
    context.fillRect(0, 0, width, height);
    if (moon) paintMoon(context, moon);
    for (const [index, colour] of fireworks.entries()) {
      const place: Point = [
        width * [0.24, 0.76, 0.5, 0.08, 0.93, 0.62][index % 6]!,
        between(random, 130, 420),
      ];
      paintBurst(context, random, place, between(random, 90, 170), colour);
    }
    paintTown(context, sky);
    paintSquare(context, sky);
    const paper = lantern(lanterns);
    for (const [from, to, count, size] of [
      [[-20, 330], [740, 350], 11, 0.3],
      [[-40, 190], [400, 300], 6, 0.5],
      [[320, 300], [760, 180], 6, 0.5],
      [[-60, 60], [330, 90], 4, 0.86],
      [[390, 90], [780, 50], 4, 0.86],
    ] as const) {
      hangLanterns(context, paper, [from, to], { count, size, sag: 46 });
    }
  });
}

function paintMoon(context: Context, colour: string): void {
  const place = { x: 360, y: 430 };
  glow(context, [place.x, place.y], 520, [
    [0, fade(colour, 0.9)],
    [0.5, fade(colour, 0.3)],
    [1, fade(colour, 0)],
  ]);
  disc(
    context,
    place,
    236,
    gradient(context, [0, 190], [0, 670], mix(colour, '#fff0c0', 0.75), colour),
  );
  for (const [x, y, radius] of [
    [260, 360, 40],
    [430, 310, 26],
    [470, 470, 52],
    [330, 520, 30],
  ] as const) {
    disc(context, { x, y }, radius, fade(mix(colour, '#8a1a20', 0.4), 0.22));
  }
}

function paintBurst(
  context: Context,
  random: Random,
  [x, y]: Point,
  radius: number,
  colour: string,
): void {
  context.save();
  context.globalCompositeOperation = 'screen';
  context.lineCap = 'round';
  glow(context, [x, y], radius * 1.2, [
    [0, fade(colour, 0.5)],
    [1, fade(colour, 0)],
  ]);
  for (let spark = 0; spark < 40; spark++) {
    const angle = (spark * Math.PI) / 20;
    const reach = radius * (spark % 2 ? 1 : 0.62) * between(random, 0.9, 1.06);
    const at = (share: number): Point => [
      x + Math.cos(angle) * reach * share,
      y + Math.sin(angle) * reach * share + share * share * radius * 0.12,
    ];
    context.strokeStyle = fade(mix(colour, '#ffffff', 0.3), 0.85);
    context.lineWidth = 2.6;
    line(context, at(0.45), at(0.72), at(0.94));
    disc(context, { x: at(1)[0], y: at(1)[1] }, 3.4, '#ffffff');
  }
  context.restore();
}

/** Paints roofs in front of the sky, the nearer the darker, with lit windows. */
function paintTown(context: Context, [, middle, glimmer]: Fair['sky']): void {
  const houses: readonly [Canvas, x: number, foot: number, size: number, dark: number][] = [
    [pagoda(), 96, 690, 0.95, 0.5],
    [pagoda(), 640, 690, 0.8, 0.5],
    [hall('瑞'), 360, 716, 0.62, 0.42],
    [gate('福'), 36, 770, 1.15, 0.3],
    [gate('喜'), 690, 770, 1.15, 0.3],
  ];
  for (const [house, x, foot, size, dark] of houses) {
    const tinted = paintCanvas(house.width, house.height, (own) => {
      own.drawImage(house, 0, 0);
      own.globalCompositeOperation = 'source-atop';
      own.fillStyle = fade(mix(middle, '#100818', 0.35), dark);
      own.fillRect(0, 0, house.width, house.height);
    });
    context.drawImage(
      tinted,
      x - (house.width * size) / 2,
      foot - house.height * size,
      house.width * size,
      house.height * size,
    );
  }
  glow(
    context,
    [360, HORIZON],
    480,
    [
      [0, fade(mix(glimmer, '#ffe0a0', 0.5), 0.55)],
      [1, fade(glimmer, 0)],
    ],
    0.3,
  );
}

/** Paints slabs and a carpet that leads to the hall. */
function paintSquare(context: Context, [dark, middle, light]: Fair['sky']): void {
  const [width, height] = SIZE;
  const top = HORIZON - 8;
  const wide = (y: number, share: number) => 360 + share * (70 + (y - top) * 0.62);
  const [glimmer, ground] = [mix(light, '#ffd9a0', 0.4), mix(middle, '#5a3a5a', 0.4)];
  context.fillStyle = gradient(
    context,
    [0, top],
    [0, height],
    glimmer,
    ground,
    mix(dark, ground, 0.3),
  );
  context.fillRect(0, top, width, height - top);
  context.strokeStyle = fade(dark, 0.26);
  for (let row = 0, y = top; y < height; row++) {
    const next = y + 9 + row * 7;
    context.lineWidth = 1 + row * 0.2;
    line(context, [0, next], [width, next]);
    for (let slab = -9; slab <= 9; slab++) {
      const share = slab + (row % 2) / 2;
      line(context, [wide(y, share), y], [wide(next, share), next]);
    }
    y = next;
  }
  for (const [share, fill] of [
    [1.06, gradient(context, [0, top], [0, height], '#ffe9a0', '#b9741f')],
    [0.98, gradient(context, [0, top], [0, height], '#f0583a', '#8a1a26', '#4a0d1c')],
    [0.86, fade('#ffd98a', 0.28)],
    [0.83, gradient(context, [0, top], [0, height], '#e84a32', '#82162a', '#44091a')],
  ] as const) {
    context.fillStyle = fill;
    polygon(
      context,
      [wide(top, -share), top],
      [wide(top, share), top],
      [wide(height, share), height],
      [wide(height, -share), height],
    );
    context.fill();
  }
  glow(
    context,
    [360, 860],
    360,
    [
      [0, 'rgba(255,226,160,.6)'],
      [1, 'rgba(255,200,120,0)'],
    ],
    0.34,
  );
}
