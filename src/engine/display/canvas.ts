/** Creates a canvas that is not part of the page. */
export function createCanvas(width: number, height: number): HTMLCanvasElement {
  if (typeof document === 'undefined') {
    return new OffscreenCanvas(width, height) as unknown as HTMLCanvasElement;
  }
  return Object.assign(document.createElement('canvas'), { width, height });
}

/** Returns a colour in the notation of canvases and style sheets. */
export const cssColor = (color: number): string => `#${color.toString(16).padStart(6, '0')}`;
