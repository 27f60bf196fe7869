import type { Canvas } from '@napi-rs/canvas';
import { paintCanvas, silhouette } from './canvas';
import { INK } from './colours';

export interface FinishOptions {
  /**
   * Vertical positions on the canvas, in pixels, where the light is brightest (`top`) and the shade is darkest
   * (`bottom`)
   */
  top: number;
  bottom: number;
  /** Width of the outline in canvas pixels. */
  edge?: number;
  ink?: string;
}

/** Adds the light and the dark outline that all figures have. */
export function finish(picture: Canvas, { top, bottom, edge, ink }: FinishOptions): Canvas {
  return outline(withLight(picture, top, bottom), edge, ink);
}

/** Adds warm light at the upper left and violet shade at the lower right. */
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

/** Adds an outline: a slightly larger dark silhouette behind the picture. */
export function outline(picture: Canvas, edge = 1.5, ink = INK): Canvas {
  const shape = silhouette(picture, ink);
  return paintCanvas(picture.width, picture.height, (context) => {
    // Wide outlines need no smoothing, which makes them three times as fast.
    context.imageSmoothingEnabled = edge < 2;
    // Outlines of large pictures need more steps, or their corners would be jagged.
    const steps = Math.max(12, Math.ceil(4 * edge));
    for (let step = 0; step < steps; step++) {
      const angle = (2 * step * Math.PI) / steps;
      context.drawImage(shape, Math.cos(angle) * edge, Math.sin(angle) * edge);
    }
    context.drawImage(picture, 0, 0);
  });
}
