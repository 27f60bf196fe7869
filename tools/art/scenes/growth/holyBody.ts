import type { Canvas } from '@napi-rs/canvas';
import { holyBodies } from '#content/growth/holyBody';
import { writeWords } from '../../common/brush';
import { type Context, paintCanvas, silhouette } from '../../common/canvas';
import { fade, mix } from '../../common/colours';
import { plainIcon } from '../../common/icons';
import { gradient, strokeLine, withGlow } from '../../common/shapes';
import { glow } from '../../maps/shapes';

const SIZE = 460;
const MIDDLE = SIZE / 2;
/** Colour of the light around each of the five holy bodies: gold, fire, lightning, water and jade. */
const lights = ['#ffc83d', '#ff6a3d', '#b57bff', '#45c4ff', '#5fe09a'];

/** Pictures of the holy bodies and their names: `p/shengti/bodyN.png` and `nameN.png`. */
export const holyBodyPictures: Readonly<Record<string, () => Canvas | Promise<Canvas>>> =
  Object.fromEntries(
    holyBodies.flatMap(({ name }, index) => [
      [`body${index + 1}`, () => paintBody(lights[index]!)],
      [`name${index + 1}`, () => paintName(name, lights[index]!)],
    ]),
  );

async function paintBody(light: string): Promise<Canvas> {
  const body = silhouette(await paintSitter(), (context) =>
    gradient(context, [0, 60], [0, 400], '#ffffff', mix(light, '#ffffff', 0.55), light),
  );
  return paintCanvas(SIZE, SIZE, (context) => {
    glow(context, [MIDDLE, MIDDLE], MIDDLE, [
      [0, fade(light, 0.75)],
      [0.5, fade(light, 0.3)],
      [1, fade(light, 0)],
    ]);
    paintHalo(context, light);
    context.shadowColor = light;
    context.shadowBlur = 34;
    for (let layer = 0; layer < 2; layer++) context.drawImage(body, 0, 0);
  });
}

/** Paints a sitting figure with a knot of hair. */
async function paintSitter(): Promise<Canvas> {
  const sitter = await plainIcon('meditation', 332);
  return paintCanvas(SIZE, SIZE, (context) => {
    context.drawImage(sitter, 64, 74);
    context.fillStyle = '#ffffff';
    context.fillRect(MIDDLE - 13, 140, 26, 50);
    for (const [y, width, height] of [
      [128, 36, 42],
      [82, 14, 12],
    ] as const) {
      context.beginPath();
      context.ellipse(MIDDLE, y, width, height, 0, 0, 2 * Math.PI);
      context.fill();
    }
  });
}

/** Paints rings behind the figure, and rising petals of light. */
function paintHalo(context: Context, light: string): void {
  withGlow(context, light, 14, () => {
    for (const [share, width] of [
      [0.86, 3],
      [0.8, 1.5],
      [0.5, 2],
    ] as const) {
      context.beginPath();
      context.arc(MIDDLE, MIDDLE, MIDDLE * share, 0, 2 * Math.PI);
      strokeLine(context, fade(mix(light, '#ffffff', 0.5), 0.8), width);
    }
  });
  context.fillStyle = fade(mix(light, '#ffffff', 0.6), 0.5);
  for (let petal = 0; petal < 24; petal++) {
    context.save();
    context.translate(MIDDLE, MIDDLE);
    context.rotate((petal * Math.PI) / 12);
    context.beginPath();
    context.ellipse(0, -MIDDLE * 0.68, 5, petal % 2 ? 16 : 26, 0, 0, 2 * Math.PI);
    context.fill();
    context.restore();
  }
}

const paintName = (name: string, light: string): Canvas =>
  paintCanvas(300, 80, (context) => {
    const fill = ['#ffffff', mix(light, '#ffffff', 0.45), light];
    writeWords(context, name, { x: 150, y: 40 }, { size: 62, edge: '#14182e', fill });
  });
