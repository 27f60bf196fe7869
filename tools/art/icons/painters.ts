import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas, silhouette } from '../common/canvas';
import { mix } from '../common/colours';
import { outline } from '../common/finish';
import { colourIcon, plainIcon } from '../common/icons';
import type fluent from './fluent.json';

/** Paints an icon with a width and height of `size` pixels. */
export type IconPainter = (size: number) => Promise<Canvas>;

export type Rarity = 1 | 2 | 3 | 4 | 5 | 6 | 7;

/** Light, middle and dark tone of each rarity: grey, green, blue, purple, orange, red, gold. */
export const rarityTones: Record<Rarity, readonly [string, string, string]> = {
  1: ['#f1f4f7', '#aab4c2', '#5e6878'],
  2: ['#e2ffd0', '#79c25e', '#2f7a3c'],
  3: ['#dbf3ff', '#58aef0', '#2360ad'],
  4: ['#f5dfff', '#b974ea', '#6a2fa8'],
  5: ['#fff0c4', '#f5a13c', '#a8530f'],
  6: ['#ffdccf', '#f0604c', '#971d2a'],
  7: ['#fffbe0', '#ffd23f', '#b8740a'],
};

/** Colour of the outlines. */
export const INK = '#1d1230';
/** Width of the outline around very large icons, in pixels. */
const WIDEST_OUTLINE = 14;

type Tones = readonly [shine: string, middle: string, shade: string];

const materials = {
  steel: ['#f8fcff', '#a9bdd4', '#4a5f86'],
  gold: ['#fffbe0', '#f2c04c', '#9a5a18'],
  leather: ['#f0c890', '#b0703c', '#5a3020'],
  jade: ['#ecfff4', '#6fd0a0', '#1f7a5c'],
  silk: ['#ffe8f0', '#d8647e', '#7a2048'],
  star: ['#fbf0ff', '#a478f0', '#43238c'],
  flame: ['#fffbe0', '#ffa82a', '#c8241c'],
} satisfies Record<string, Tones>;

/**
 * Paints a piece of equipment in the colours of its material. Its rarity is not visible here, but in the frame that the
 * game draws around the icon.
 */
export const crafted =
  (name: string, material: keyof typeof materials): IconPainter =>
  (size) =>
    polished(name, materials[material], size);

/** Paints an object in its own colours, from light to shade. */
export const dyed =
  (name: string, tones: Tones): IconPainter =>
  (size) =>
    polished(name, tones, size);

async function polished(
  name: string,
  [shine, middle, shade]: Tones,
  size: number,
): Promise<Canvas> {
  const shape = inset(await plainIcon(name, Math.round(size * 0.84)), size);
  const body = silhouette(shape, (context) => {
    const polish = context.createLinearGradient(size * 0.2, size * 0.1, size * 0.8, size * 0.95);
    polish.addColorStop(0, shine);
    polish.addColorStop(0.38, mix(shine, middle, 0.75));
    polish.addColorStop(0.5, mix(middle, '#ffffff', 0.25));
    polish.addColorStop(0.52, middle);
    polish.addColorStop(1, shade);
    return polish;
  });
  const context = body.getContext('2d');
  const step = size / 42;
  bevel(context, shape, step, mix(shine, '#ffffff', 0.6), 0.85);
  bevel(context, shape, -step, mix(shade, '#1a1030', 0.5), 0.6);
  return outline(body, size * 0.024, mix(shade, '#140d28', 0.72));
}

/**
 * Paints an icon of the colourful collection in the style of our own drawings: with strong colours, light and a thick
 * dark outline. `tint` changes its colour.
 */
export function colour(name: keyof typeof fluent, tint?: string): IconPainter {
  return async (size) => {
    const plain = inset(await colourIcon(name, Math.round(size * 0.85)), size);
    const picture = strong(tint ? tinted(plain, tint) : plain);
    const context = picture.getContext('2d');
    bevel(context, plain, size / 34, '#ffffff', 0.6);
    bevel(context, plain, -size / 26, INK, 0.4);
    return outline(picture, Math.min(size * 0.045, WIDEST_OUTLINE), INK);
  };
}

/** Returns the picture with more contrast. */
function strong(picture: Canvas): Canvas {
  return paintCanvas(picture.width, picture.height, (context) => {
    context.drawImage(picture, 0, 0);
    context.globalCompositeOperation = 'overlay';
    context.globalAlpha = 0.55;
    context.drawImage(picture, 0, 0);
    context.globalAlpha = 1;
    context.globalCompositeOperation = 'destination-in';
    context.drawImage(picture, 0, 0);
  });
}

/** Places a smaller picture in the centre of an empty one. */
export function inset(picture: Canvas, size: number): Canvas {
  const margin = (size - picture.width) / 2;
  return paintCanvas(size, size, (context) => context.drawImage(picture, margin, margin));
}

/**
 * Paints a light or dark rim, `step` pixels wide, inside the edge of a shape. It is at the upper left if `step` is
 * positive, and at the lower right if it is negative.
 */
function bevel(context: Context, shape: Canvas, step: number, colour: string, alpha: number): void {
  const rim = paintCanvas(shape.width, shape.height, (rimContext) => {
    rimContext.fillStyle = colour;
    rimContext.fillRect(0, 0, shape.width, shape.height);
    rimContext.globalCompositeOperation = 'destination-out';
    rimContext.drawImage(shape, step, step * 1.1);
  });
  context.save();
  context.globalCompositeOperation = 'source-atop';
  context.globalAlpha = alpha;
  context.drawImage(rim, 0, 0);
  context.restore();
}

function tinted(picture: Canvas, tint: string): Canvas {
  return paintCanvas(picture.width, picture.height, (context) => {
    context.drawImage(picture, 0, 0);
    context.globalCompositeOperation = 'color';
    context.globalAlpha = 0.85;
    context.fillStyle = tint;
    context.fillRect(0, 0, picture.width, picture.height);
    context.globalAlpha = 1;
    context.globalCompositeOperation = 'destination-in';
    context.drawImage(picture, 0, 0);
  });
}
