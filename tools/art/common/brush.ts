import type { Context } from './canvas';
import { BRUSH } from './fonts';
import { gradient, type Place } from './shapes';

export interface Writing {
  /** Height of the characters in pixels. */
  size: number;
  /** Colour of the dark outline, which keeps the text readable on any background. */
  edge: string;
  /** Colours of the characters from top to bottom. */
  fill: readonly string[];
  align?: CanvasTextAlign;
}

export const GOLDEN = { edge: '#4a1808', fill: ['#fffbe6', '#ffd75a', '#ef8f1c'] };
export const SILVER = { edge: '#141c2e', fill: ['#ffffff', '#c3d0e4', '#7486a6'] };

/** Writes a centred text with the brush font, for results, banners and names of skills. */
export function writeWords(
  context: Context,
  words: string,
  { x, y }: Place,
  { size, edge, fill, align = 'center' }: Writing,
): void {
  context.save();
  context.font = `${size}px "${BRUSH}"`;
  context.textAlign = align;
  context.textBaseline = 'middle';
  context.lineJoin = 'round';
  context.strokeStyle = edge;
  context.lineWidth = size * 0.15;
  context.strokeText(words, x, y + size * 0.035);
  context.fillStyle = gradient(context, [0, y - size * 0.36], [0, y + size * 0.4], ...fill);
  context.fillText(words, x, y);
  context.restore();
}
