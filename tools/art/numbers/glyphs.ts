import type { Canvas } from '@napi-rs/canvas';
import { type Context, paintCanvas } from '../common/canvas';
import { mix } from '../common/colours';
import { BRUSH, DIGITS } from '../common/fonts';
import type { ArtFont } from './fonts';

/**
 * Number of pixels in a picture for each pixel of the game's stage. Combat numbers appear enlarged and shrink; with
 * this scale they are always sharp.
 */
export const GLYPH_SCALE = 2;
const WORD_SIZE = 0.85;

/**
 * Paints the pictures of a font with the same height and without side margins, so that the digits of a number are close
 * together.
 */
export function paintGlyphs(font: ArtFont): Record<string, Canvas> {
  const glyphs = Object.entries(font.characters);
  return Object.fromEntries(glyphs.map(([sign, text]) => [sign, paintGlyph(text, font)]));
}

function paintGlyph(text: string, font: ArtFont): Canvas {
  const isWord = text > '~';
  const height = font.size * GLYPH_SCALE;
  // A word in front of a number is smaller.
  const size = isWord && '0' in font.characters ? height * WORD_SIZE : height;
  const face = `${isWord ? size * 1.05 : size}px "${isWord ? BRUSH : DIGITS}"`;
  const { left, width } = inkBounds(text, face);
  const edge = size * (isWord ? 0.1 : 0.07);
  return paintCanvas(
    wholeStagePixels(width + 2 * edge),
    wholeStagePixels(height * 1.3),
    (context) => {
      context.font = face;
      context.textBaseline = 'middle';
      context.lineJoin = 'round';
      paintText(context, text, edge - left, height * 0.67, size, font.colours);
    },
  );
}

const wholeStagePixels = (length: number): number => Math.ceil(length / GLYPH_SCALE) * GLYPH_SCALE;

function inkBounds(text: string, face: string): { left: number; width: number } {
  const context = paintCanvas(1, 1, () => {}).getContext('2d');
  context.font = face;
  const { actualBoundingBoxLeft, actualBoundingBoxRight } = context.measureText(text);
  return { left: -actualBoundingBoxLeft, width: actualBoundingBoxLeft + actualBoundingBoxRight };
}

function paintText(
  context: Context,
  text: string,
  x: number,
  y: number,
  size: number,
  [light, middle, deep, ink]: ArtFont['colours'],
): void {
  context.strokeStyle = ink;
  context.lineWidth = size * 0.2;
  context.strokeText(text, x, y + size * 0.035);
  context.strokeStyle = mix(deep, ink, 0.25);
  context.lineWidth = size * 0.09;
  context.strokeText(text, x, y);

  const body = context.createLinearGradient(0, y - size * 0.42, 0, y + size * 0.38);
  body.addColorStop(0, light);
  body.addColorStop(0.48, middle);
  body.addColorStop(0.52, mix(middle, deep, 0.5));
  body.addColorStop(1, deep);
  context.fillStyle = body;
  context.fillText(text, x, y);
}
