import type { Context } from '../common/canvas';
import { fade } from '../common/colours';
import { oval } from '../common/shapes';
import { between, type Random } from '../random';
import { glow, line, type Point } from './shapes';

type IsFree = (x: number, y: number) => boolean;
/** Paints the pattern of bare ground, which replaces grass. */
export type Texture = (context: Context, random: Random, isFree: IsFree) => void;

function scatter(
  context: Context,
  random: Random,
  isFree: IsFree,
  area: number,
  paint: (at: Point) => void,
): void {
  const { width, height } = context.canvas;
  for (let index = 0; index < (width * height) / area; index++) {
    const at: Point = [random() * width, random() * height];
    if (isFree(...at)) paint(at);
  }
}

/** Ground with long parallel ripples of sand or snow. */
export const ripples =
  (light: string, shade: string): Texture =>
  (context, random, isFree) => {
    context.lineCap = 'round';
    scatter(context, random, isFree, 5200, ([x, y]) => {
      const [half, bend] = [between(random, 40, 120), between(random, 8, 22)];
      for (const [down, colour] of [
        [4, shade],
        [0, light],
      ] as const) {
        context.strokeStyle = colour;
        context.lineWidth = between(random, 2.5, 5);
        context.beginPath();
        context.moveTo(x - half, y + down);
        context.quadraticCurveTo(x, y + down - bend, x + half, y + down + 4);
        context.stroke();
      }
    });
  };

/** Burnt or dry ground with cracks, optionally with a glow inside them. */
export const cracks =
  (colour: string, glowing = false): Texture =>
  (context, random, isFree) => {
    context.lineCap = 'round';
    scatter(context, random, isFree, 15_000, ([x, y]) => {
      if (glowing) {
        const stops = [
          [0, fade(colour, 0.28)],
          [1, fade(colour, 0)],
        ] as const;
        glow(context, [x, y], 60, stops, 0.5);
      }
      context.strokeStyle = colour;
      for (let arm = 0; arm < 4; arm++) {
        const angle = (arm + random()) * (Math.PI / 2);
        const [middle, end] = [between(random, 14, 28), between(random, 34, 62)];
        const at = (length: number, turn: number): Point => [
          x + Math.cos(angle + turn) * length,
          y + Math.sin(angle + turn) * length * 0.5,
        ];
        context.lineWidth = 4;
        line(context, [x, y], at(middle, 0.3));
        context.lineWidth = 2;
        line(context, at(middle, 0.3), at(end, -0.1));
      }
    });
  };

/** Ground with red lilies. */
export const lilies =
  (colour: string): Texture =>
  (context, random, isFree) => {
    context.lineCap = 'round';
    scatter(context, random, isFree, 1900, ([x, y]) => {
      context.lineWidth = 2;
      context.strokeStyle = '#2a5a4a';
      line(context, [x, y], [x, y - 14]);
      context.strokeStyle = colour;
      for (let petal = -3; petal <= 3; petal++) {
        context.beginPath();
        context.moveTo(x, y - 14);
        context.quadraticCurveTo(x + petal * 3, y - 24, x + petal * 4.5, y - 17 + Math.abs(petal));
        context.stroke();
      }
    });
  };

/** Ground with stones and splinters. */
export const rubble =
  (light: string, shade: string): Texture =>
  (context, random, isFree) =>
    scatter(context, random, isFree, 2600, ([x, y]) => {
      const size = between(random, 3, 11);
      oval(context, { x: x + 1, y: y + 3 }, size * 1.15, size * 0.6, shade);
      oval(context, { x, y }, size, size * 0.55, light);
    });
