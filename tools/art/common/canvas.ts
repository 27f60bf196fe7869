import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import sharp, { type Sharp } from 'sharp';

export type Context = SKRSContext2D;

// The art tool paints in several threads already.
sharp.concurrency(1);

/** A new transparent picture. */
export function paintCanvas(
  width: number,
  height: number,
  paint: (context: Context) => void,
): Canvas {
  const canvas = createCanvas(Math.ceil(width), Math.ceil(height));
  paint(canvas.getContext('2d'));
  return canvas;
}

/** The shape of a picture, filled with one colour or gradient. */
export function silhouette(
  picture: Canvas,
  fill: string | ((context: Context) => CanvasGradient),
): Canvas {
  return paintCanvas(picture.width, picture.height, (context) => {
    context.drawImage(picture, 0, 0);
    context.globalCompositeOperation = 'source-in';
    context.fillStyle = typeof fill === 'string' ? fill : fill(context);
    context.fillRect(0, 0, picture.width, picture.height);
  });
}

/**
 * A PNG with a palette of 256 colours: a third of the size, and nobody sees the difference. Below the
 * full quality it has fewer colours and no dots to mix them, which saves another third: soft light
 * looks good from 85 on, figures with outlines from 60 on.
 */
export function toPng(canvas: Canvas, { quality = 100 } = {}): Promise<Uint8Array> {
  const dither = quality < 100 ? 0 : 1;
  return pixels(canvas)
    .png({ palette: true, effort: 7, compressionLevel: 9, quality, dither })
    .toBuffer();
}

export function toJpeg(canvas: Canvas, quality = 82): Promise<Uint8Array> {
  return pixels(canvas).removeAlpha().jpeg({ quality, mozjpeg: true }).toBuffer();
}

function pixels(canvas: Canvas): Sharp {
  const { width, height } = canvas;
  const { data } = canvas.getContext('2d').getImageData(0, 0, width, height);
  return sharp(data, { raw: { width, height, channels: 4 } });
}
