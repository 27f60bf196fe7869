import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas, silhouette } from './canvas';
import { INK } from './colours';

export interface FinishOptions {
  /** Where the light begins and the shade ends, in pixels of the canvas. */
  top: number;
  bottom: number;
  /** Width of the outline in pixels of the canvas. */
  edge?: number;
  ink?: string;
}

/** Gives a painted thing the light and the dark outline that all figures share. */
export function finish(picture: Canvas, { top, bottom, edge, ink }: FinishOptions): Canvas {
  return outline(withLight(picture, top, bottom), edge, ink);
}

/** Warm light on the upper left, violet shade on the lower right. */
function withLight(picture: Canvas, top: number, bottom: number): Canvas {
  const { width, height } = picture;
  return paintCanvas(width, height, (context) => {
    context.drawImage(picture, 0, 0);
    const light = context.createLinearGradient(width * 0.35, top, width * 0.6, bottom);
    light.addColorStop(0, 'rgba(255,248,220,0.2)');
    light.addColorStop(0.45, 'rgba(255,248,220,0)');
    light.addColorStop(1, 'rgba(50,25,110,0.24)');
    context.globalCompositeOperation = 'source-atop';
    context.fillStyle = light;
    context.fillRect(0, 0, width, height);
  });
}

/** The picture before its own silhouette in ink, a little larger all round. */
export function outline(picture: Canvas, edge = 1.5, ink = INK): Canvas {
  const shape = silhouette(picture, ink);
  return paintCanvas(picture.width, picture.height, (context) => {
    // For a wide edge whole pixels are fine enough, and three times as fast.
    context.imageSmoothingEnabled = edge < 2;
    for (let step = 0; step < 12; step++) {
      const angle = (step * Math.PI) / 6;
      context.drawImage(shape, Math.cos(angle) * edge, Math.sin(angle) * edge);
    }
    context.drawImage(picture, 0, 0);
  });
}
