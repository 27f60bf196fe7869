import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../../common/canvas';
import { GOLD, mix } from '../../common/colours';
import { gradient, oval } from '../../common/shapes';
import { write } from '../../maps/props/buildings';
import { prop } from '../../maps/props/prop';
import { glow, line, type Point } from '../../maps/shapes';
import { between, seededRandom } from '../../random';

/** A hanging paper lantern with a tassel. */
export function lantern(colour: string, word = ''): Canvas {
  const [light, dark] = [mix(colour, '#fff0a8', 0.7), mix(colour, '#3a0a20', 0.45)];
  return prop(
    130,
    190,
    (context) => {
      context.strokeStyle = dark;
      context.lineWidth = 3;
      line(context, [0, -166], [0, -136]);
      oval(
        context,
        { x: 0, y: -92 },
        46,
        42,
        gradient(context, [0, -134], [0, -50], colour, light, colour, dark),
      );
      context.strokeStyle = mix(colour, dark, 0.6);
      context.lineWidth = 2;
      for (const bulge of [14, 32]) {
        context.beginPath();
        context.ellipse(0, -92, bulge, 42, 0, 0, Math.PI * 2);
        context.stroke();
      }
      context.fillStyle = GOLD;
      context.fillRect(-20, -139, 40, 9);
      context.fillRect(-20, -54, 40, 9);
      context.strokeStyle = colour;
      context.lineWidth = 4;
      for (const x of [-8, 0, 8]) line(context, [x, -44], [x * 1.2, -6 - Math.abs(x)]);
      if (word) write(context, word, 0, -90, 44, '#fff0b8');
    },
    (context) =>
      glow(context, [0, -90], 64, [
        [0, 'rgba(255,240,170,.75)'],
        [0.5, 'rgba(255,200,100,.25)'],
        [1, 'rgba(255,160,60,0)'],
      ]),
  );
}

/** Hangs lanterns on a rope between two points. */
export function hangLanterns(
  context: Context,
  picture: Canvas,
  [from, to]: readonly [Point, Point],
  { count, size, sag = 60 }: { count: number; size: number; sag?: number },
): void {
  const at = (share: number): Point => [
    from[0] + (to[0] - from[0]) * share,
    from[1] + (to[1] - from[1]) * share + sag * 4 * share * (1 - share),
  ];
  context.strokeStyle = '#3a1420';
  context.lineWidth = 3 * size;
  line(context, ...Array.from({ length: 25 }, (_, step) => at(step / 24)));
  const [width, height] = [picture.width * size, picture.height * size];
  for (let index = 0; index < count; index++) {
    const [x, y] = at((index + 0.5) / count);
    context.drawImage(picture, x - width / 2, y - 3 * size, width, height);
  }
}

/** Paints paper lanterns that rise into a night sky. Distant ones are small and pale. */
export function letRise(picture: Canvas, count: number, seed = 5): void {
  const random = seededRandom(seed);
  const context = picture.getContext('2d');
  for (let index = 0; index < count; index++) {
    const nearness = (index / count) ** 1.6;
    const size = 7 + nearness * 30;
    skyLantern(
      context,
      random() * picture.width,
      between(random, 0.04, 0.86) * picture.height,
      size,
      0.55 + nearness * 0.45,
    );
  }
}

function skyLantern(context: Context, x: number, y: number, size: number, opacity: number): void {
  context.save();
  context.globalAlpha = opacity;
  glow(context, [x, y], size * 2.6, [
    [0, 'rgba(255,180,80,.5)'],
    [1, 'rgba(255,140,50,0)'],
  ]);
  context.fillStyle = gradient(
    context,
    [0, y - size],
    [0, y + size],
    '#c8462e',
    '#ff9a3c',
    '#fff2b0',
  );
  context.beginPath();
  context.moveTo(x - size * 0.62, y + size);
  context.bezierCurveTo(
    x - size * 1.1,
    y - size * 0.2,
    x - size * 0.8,
    y - size * 1.2,
    x,
    y - size * 1.2,
  );
  context.bezierCurveTo(
    x + size * 0.8,
    y - size * 1.2,
    x + size * 1.1,
    y - size * 0.2,
    x + size * 0.62,
    y + size,
  );
  context.fill();
  oval(context, { x, y: y + size }, size * 0.62, size * 0.16, '#fff8d8');
  context.restore();
}

/** Paints a wide lantern as a bright background for texts. */
export function paintPaperLantern(width: number, height: number): Canvas {
  return paintCanvas(width, height, (context) => {
    const [middle, cap, edge] = [width / 2, height * 0.075, height * 0.02];
    const [top, foot] = [height * 0.1, height * 0.93];
    const body = (inset: number) => {
      context.beginPath();
      context.roundRect(
        edge + inset,
        top + inset,
        width - (edge + inset) * 2,
        foot - top - inset * 2,
        height * 0.3,
      );
    };
    context.fillStyle = '#8c2a1a';
    body(0);
    context.fill();
    context.fillStyle = gradient(
      context,
      [0, 0],
      [width, 0],
      '#e8862e',
      '#ffdf9c',
      '#fff6da',
      '#ffdf9c',
      '#e8862e',
    );
    body(edge);
    context.fill();
    context.save();
    context.clip();
    context.strokeStyle = 'rgba(190,90,30,.2)';
    context.lineWidth = edge * 0.6;
    for (let rib = 1; rib <= 4; rib++) {
      context.beginPath();
      context.ellipse(
        middle,
        (top + foot) / 2,
        rib * width * 0.115,
        (foot - top) * 0.62,
        0,
        0,
        Math.PI * 2,
      );
      context.stroke();
    }
    context.restore();
    context.strokeStyle = GOLD;
    context.lineWidth = edge * 0.8;
    line(context, [middle, 0], [middle, top]);
    for (const y of [top - cap * 0.5, foot - cap * 0.5]) {
      context.fillStyle = gradient(context, [0, y], [0, y + cap], '#fff0b8', '#e8a83c', '#8f5f22');
      context.beginPath();
      context.roundRect(middle - width * 0.27, y, width * 0.54, cap, cap * 0.4);
      context.fill();
    }
  });
}
