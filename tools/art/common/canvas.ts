import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas';
import sharp, { type Sharp } from 'sharp';

export type Context = SKRSContext2D;

// Encode each picture in a single thread, because several worker threads already paint at the same time.
sharp.concurrency(1);

/** Creates a transparent picture. */
export function paintCanvas(
  width: number,
  height: number,
  paint: (context: Context) => void,
): Canvas {
  const canvas = createCanvas(Math.ceil(width), Math.ceil(height));
  paint(canvas.getContext('2d'));
  return canvas;
}

/** Returns the shape of a picture, filled with a colour or gradient. */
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
 * Encodes a drawing with outlines, light and transparent parts in 256 colours, which looks the same. A lower quality
 * uses fewer colours without dithering, which saves a third: soft light looks good from 85 on, figures from 60 on. The
 * tables name all pictures ".png" or ".jpg", but they contain WebP, which browsers recognise.
 */
export async function encodeDrawing(canvas: Canvas, { quality = 100 } = {}): Promise<Uint8Array> {
  const dither = quality < 100 ? 0 : 1;
  const fewColours = await pixels(canvas)
    .png({ palette: true, effort: 2, compressionLevel: 0, quality, dither })
    .toBuffer();
  return sharp(fewColours).webp({ lossless: true, effort: 2 }).toBuffer();
}

/** Encodes a moving figure. It may lose some quality, because each of its pictures is visible only for a moment. */
export async function encodeFigure(canvas: Canvas, quality: number): Promise<Uint8Array> {
  const soft = await pixels(canvas).webp({ quality, alphaQuality: 50, effort: 4 }).toBuffer();
  // Thin objects such as swords are smaller with few colours.
  const sharp = await encodeDrawing(canvas, { quality: 60 });
  return soft.length < sharp.length ? soft : sharp;
}

/** Encodes a landscape or background. */
export function encodeScene(canvas: Canvas, quality = 68): Promise<Uint8Array> {
  return pixels(canvas).webp({ quality, alphaQuality: 90, effort: 4 }).toBuffer();
}

function pixels(canvas: Canvas): Sharp {
  const { width, height } = canvas;
  const { data } = canvas.getContext('2d').getImageData(0, 0, width, height);
  return sharp(data, { raw: { width, height, channels: 4 } });
}
