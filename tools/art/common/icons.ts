import { readFileSync } from 'node:fs';
import { type Canvas, loadImage } from '@napi-rs/canvas';
import { paintCanvas } from './canvas';

const colourful: Record<string, string> = JSON.parse(
  readFileSync(new URL('../icons/fluent.json', import.meta.url), 'utf8'),
);

/** Returns a colourful icon from `icons/fluent.json`. */
export async function colourIcon(name: string, size: number): Promise<Canvas> {
  const body = colourful[name];
  if (!body) {
    throw new Error(`No colourful icon "${name}"; if it exists: npm run art add-icon ${name}`);
  }
  return drawSvg(body, 32, size);
}

/** Returns a single-coloured game icon in white. */
export async function plainIcon(name: string, size: number): Promise<Canvas> {
  const icon = await import(`@iconify-icons/game-icons/${name}.js`).catch(() => {
    throw new Error(`No one-coloured icon "${name}"`);
  });
  const { body, width } = icon.default;
  return drawSvg(body.replaceAll('currentColor', '#fff'), width, size);
}

/**
 * Draws an SVG larger and scales it down, because the renderer cuts small pictures at whole pixels, which makes their
 * edges jagged.
 */
async function drawSvg(body: string, viewBox: number, size: number): Promise<Canvas> {
  const fine = size * 4;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox="0 0 ${viewBox} ${viewBox}" width="${fine}" height="${fine}">${body}</svg>`;
  const image = await loadImage(Buffer.from(svg));
  const large = paintCanvas(fine, fine, (context) => context.drawImage(image, 0, 0, fine, fine));
  return paintCanvas(size, size, (context) => {
    context.imageSmoothingQuality = 'high';
    context.drawImage(large, 0, 0, size, size);
  });
}
