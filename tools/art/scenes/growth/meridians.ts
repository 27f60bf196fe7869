import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { outline } from '../../common/finish';
import { disc, gradient, oval, strokeLine, withGlow } from '../../common/shapes';
import { glow, type Point } from '../../maps/shapes';

const WIDTH = 420;
const HEIGHT = 460;
const MIDDLE = WIDTH / 2;

/** Meridians by number: positions of their points on the sitting figure, in the order in which they are unlocked. */
export const courses: Readonly<Record<number, readonly Point[]>> = {
  1: [
    ...([
      [MIDDLE, 346],
      [MIDDLE, 306],
      [MIDDLE, 266],
      [MIDDLE, 226],
    ] as const),
    ...([
      [MIDDLE, 186],
      [MIDDLE, 144],
      [MIDDLE, 96],
    ] as const),
  ],
  2: [
    ...([
      [240, 344],
      [252, 300],
      [248, 254],
      [238, 208],
    ] as const),
    ...([
      [230, 162],
      [236, 108],
      [MIDDLE, 52],
    ] as const),
  ],
  3: [
    ...([
      [168, 338],
      [184, 296],
      [168, 256],
      [184, 216],
    ] as const),
    ...([
      [172, 176],
      [196, 140],
      [190, 84],
    ] as const),
  ],
  4: [
    ...([
      [122, 262],
      [146, 292],
      [177, 309],
      [MIDDLE, 315],
    ] as const),
    ...([
      [243, 309],
      [274, 292],
      [298, 262],
    ] as const),
  ],
  5: [
    ...([
      [90, 384],
      [126, 352],
      [162, 326],
      [178, 284],
    ] as const),
    ...([
      [170, 236],
      [160, 190],
      [196, 142],
    ] as const),
  ],
  6: [
    ...([
      [336, 384],
      [318, 334],
      [312, 284],
      [306, 234],
    ] as const),
    ...([
      [286, 188],
      [244, 150],
      [238, 88],
    ] as const),
  ],
  7: [
    ...([
      [140, 396],
      [102, 350],
      [108, 298],
      [112, 246],
    ] as const),
    ...([
      [134, 196],
      [178, 156],
      [182, 92],
    ] as const),
  ],
  8: [
    ...([
      [270, 398],
      [294, 350],
      [258, 320],
      [268, 272],
    ] as const),
    ...([
      [252, 226],
      [262, 178],
      [224, 128],
    ] as const),
  ],
};

const JADE = ['#c9f7ff', '#4fa6d8', '#1d4f96'];
const GOLD = '#ffd769';

/** Paints a transparent sitting figure with the path of a meridian. */
export const paintMeridian = (meridian: number): Canvas =>
  paintCanvas(WIDTH, HEIGHT, (context) => {
    glow(context, [MIDDLE, 240], 205, [
      [0, 'rgba(150,225,255,.55)'],
      [0.6, 'rgba(90,160,240,.22)'],
      [1, 'rgba(60,110,220,0)'],
    ]);
    context.globalAlpha = 0.9;
    context.drawImage(outline(paintBody(), 3, '#dcfaff'), 0, 0);
    context.globalAlpha = 0.8;
    followCourse(context, meridian, '#8be6ff', 4);
  });

/**
 * Paints the small picture of a meridian for the list: a sitting figure with the meridian's path, but without light.
 */
export const paintMeridianIcon = (meridian: number): Canvas =>
  paintCanvas(72, 72, (context) => {
    context.scale(72 / HEIGHT, 72 / HEIGHT);
    context.translate((HEIGHT - WIDTH) / 2, 0);
    context.drawImage(outline(paintBody(), 8, '#10224a'), 0, 0);
    followCourse(context, meridian, GOLD, 24);
  });

function followCourse(context: Context, meridian: number, colour: string, width: number): void {
  withGlow(context, colour, 10, () => {
    context.beginPath();
    for (const [x, y] of courses[meridian]!) context.lineTo(x, y);
    strokeLine(context, colour, width);
  });
}

function paintBody(): Canvas {
  return paintCanvas(WIDTH, HEIGHT, (context) => {
    const fill = gradient(context, [0, 20], [0, 420], ...JADE);
    const part = (paint: () => void) => {
      context.fillStyle = fill;
      paint();
      strokeLine(context, 'rgba(226,250,255,.55)', 3);
    };
    // The legs are crossed, with the feet on the knees.
    part(() => oval(context, { x: MIDDLE, y: 376 }, 176, 46, fill));
    part(() => oval(context, { x: 292, y: 372 }, 84, 30, fill, -0.24));
    part(() => oval(context, { x: 128, y: 372 }, 84, 30, fill, 0.24));
    part(() => torso(context));
    for (const side of [-1, 1]) part(() => arm(context, side));
    part(() => oval(context, { x: MIDDLE, y: 86 }, 42, 50, fill));
    disc(context, { x: MIDDLE, y: 24 }, 17, fill);
    context.fillStyle = GOLD;
    context.fillRect(MIDDLE - 15, 36, 30, 7);
  });
}

function torso(context: Context): void {
  context.beginPath();
  context.moveTo(MIDDLE - 20, 128);
  context.bezierCurveTo(150, 146, 124, 150, 122, 196);
  context.bezierCurveTo(140, 250, 138, 300, 132, 362);
  context.lineTo(288, 362);
  context.bezierCurveTo(282, 300, 280, 250, 298, 196);
  context.bezierCurveTo(296, 150, 270, 146, MIDDLE + 20, 128);
  context.closePath();
  context.fill();
}

/** Paints a wide sleeve from the shoulder to the knee. */
function arm(context: Context, side: number): void {
  const x = (away: number) => MIDDLE + side * away;
  context.beginPath();
  context.moveTo(x(66), 154);
  context.bezierCurveTo(x(108), 168, x(116), 240, x(142), 318);
  context.bezierCurveTo(x(146), 344, x(112), 350, x(104), 330);
  context.bezierCurveTo(x(92), 280, x(80), 250, x(74), 212);
  context.closePath();
  context.fill();
}
