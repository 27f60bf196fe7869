import type { Canvas } from '@napi-rs/canvas';
import sharp from 'sharp';

/**
 * Encodes an icon with all its colours. Because icons have many soft tones, this needs a third less space than reducing
 * them to a few colours.
 */
export function encodeIcon(canvas: Canvas, quality = 85): Promise<Uint8Array> {
  const { width, height } = canvas;
  const { data } = canvas.getContext('2d').getImageData(0, 0, width, height);
  return sharp(data, { raw: { width, height, channels: 4 } })
    .webp({ quality, alphaQuality: 60, effort: 5, smartSubsample: true })
    .toBuffer();
}
