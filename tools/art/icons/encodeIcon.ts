import type { Canvas } from '@napi-rs/canvas';
import sharp from 'sharp';

/** Icons have many soft tones: this takes a third less room than drawings with few colours. */
export function encodeIcon(canvas: Canvas, quality = 85): Promise<Uint8Array> {
  const { width, height } = canvas;
  const { data } = canvas.getContext('2d').getImageData(0, 0, width, height);
  return sharp(data, { raw: { width, height, channels: 4 } })
    .webp({ quality, alphaQuality: 60, effort: 5, smartSubsample: true })
    .toBuffer();
}
