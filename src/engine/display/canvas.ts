/** A canvas that nobody sees. */
export function createCanvas(width: number, height: number): HTMLCanvasElement {
  if (typeof document === 'undefined') {
    return new OffscreenCanvas(width, height) as unknown as HTMLCanvasElement;
  }
  return Object.assign(document.createElement('canvas'), { width, height });
}

/** A colour as canvases and style sheets take it. */
export const cssColor = (color: number): string => `#${color.toString(16).padStart(6, '0')}`;
