/** Creates a canvas that is not part of the page. */
export function createCanvas(width: number, height: number): HTMLCanvasElement {
  if (typeof document === 'undefined') {
    return new OffscreenCanvas(width, height) as unknown as HTMLCanvasElement;
  }
  return Object.assign(document.createElement('canvas'), { width, height });
}

/** Converts a colour from a number to the notation of canvases and style sheets, such as "#3ae911". */
export const cssColor = (color: number): string => `#${color.toString(16).padStart(6, '0')}`;
