import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas, silhouette } from '../common/canvas';
import { fade, GOLD, INK, mix } from '../common/colours';
import { outline } from '../common/finish';
import { colourIcon, plainIcon } from '../common/icons';
import { disc, gradient, oval } from '../common/shapes';
import type fluent from './fluent.json';

/** Paints one icon, `size` pixels wide and high. */
export type IconPainter = (size: number) => Promise<Canvas>;

export type Rarity = 1 | 2 | 3 | 4 | 5 | 6 | 7;

/** Light, middle and deep tone of each rarity: grey, green, blue, purple, orange, red, gold. */
export const rarityTones: Record<Rarity, readonly [string, string, string]> = {
  1: ['#f1f4f7', '#aab4c2', '#5e6878'],
  2: ['#e2ffd0', '#79c25e', '#2f7a3c'],
  3: ['#dbf3ff', '#58aef0', '#2360ad'],
  4: ['#f5dfff', '#b974ea', '#6a2fa8'],
  5: ['#fff0c4', '#f5a13c', '#a8530f'],
  6: ['#ffdccf', '#f0604c', '#971d2a'],
  7: ['#fffbe0', '#ffd23f', '#b8740a'],
};

/** A one-coloured icon as polished metal, paler than the slot that it lies in; rare things glow. */
export function metal(name: string, rarity: Rarity): IconPainter {
  const [light, base, deep] = rarityTones[rarity];
  const shine = mix(light, '#ffffff', 0.55);
  const middle = mix(base, '#fff6e0', 0.38);
  const shade = mix(deep, base, 0.35);
  return async (size) => {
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
    const edged = outline(body, size * 0.024, mix(shade, '#140d28', 0.72));
    return rarity < 5 ? edged : glowing(edged, middle);
  };
}

/** A colourful icon with a dark edge; a tint turns one gem into gems of every colour. */
export function colour(name: keyof typeof fluent, tint?: string): IconPainter {
  return async (size) => {
    const picture = inset(await colourIcon(name, Math.round(size * 0.88)), size);
    return outline(tint ? tinted(picture, tint) : picture, size * 0.02, '#2b1c38');
  };
}

/** A white emblem on a round stone with rays and a golden rim. */
export function skill(name: string, rarity: Rarity): IconPainter {
  const [light, base, deep] = rarityTones[rarity];
  return async (size) => {
    const emblem = silhouette(
      inset(await plainIcon(name, Math.round(size * 0.66)), size),
      (context) => gradient(context, [0, size * 0.17], [0, size * 0.83], '#ffffff', light),
    );
    return paintCanvas(size, size, (context) => {
      stone(context, size, [light, base, deep]);
      context.drawImage(outline(emblem, size * 0.022, mix(deep, '#120a2a', 0.6)), 0, 0);
      gloss(context, size);
    });
  };
}

function inset(picture: Canvas, size: number): Canvas {
  const margin = (size - picture.width) / 2;
  return paintCanvas(size, size, (context) => context.drawImage(picture, margin, margin));
}

/** Colours the rim that shows when the shape is moved along the light by `step`. */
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

function glowing(picture: Canvas, colour: string): Canvas {
  return paintCanvas(picture.width, picture.height, (context) => {
    context.shadowColor = colour;
    context.shadowBlur = picture.width * 0.1;
    context.drawImage(picture, 0, 0);
  });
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

function stone(context: Context, size: number, [light, base, deep]: readonly string[]): void {
  const half = size / 2;
  const middle = { x: half, y: half };
  const radius = half - 3;
  const rim = ['#fff0bd', mix(GOLD, '#b8651a', 0.45), '#6f3d16'];
  disc(context, middle, radius + 2, gradient(context, [0, 0], [0, size], ...rim));

  const ground = context.createRadialGradient(size * 0.4, size * 0.32, 3, half, half, radius);
  ground.addColorStop(0, mix(base!, '#ffffff', 0.25));
  ground.addColorStop(0.55, base!);
  ground.addColorStop(1, mix(deep!, INK, 0.55));
  disc(context, middle, radius - 3, ground);

  context.save();
  context.clip();
  context.globalCompositeOperation = 'lighter';
  context.fillStyle = fade(light!, 0.13);
  for (let ray = 0; ray < 9; ray++) {
    const angle = (ray * Math.PI * 2) / 9;
    context.beginPath();
    context.moveTo(half, half);
    context.arc(half, half, size, angle, angle + 0.3);
    context.fill();
  }
  context.restore();
}

function gloss(context: Context, size: number): void {
  const light = gradient(
    context,
    [0, 0],
    [0, size * 0.5],
    'rgba(255,255,255,0.28)',
    'rgba(255,255,255,0)',
  );
  oval(context, { x: size / 2, y: size * 0.27 }, size * 0.34, size * 0.2, light);
}
