/** A canvas that nobody sees. */
export function createCanvas(width: number, height: number): HTMLCanvasElement {
  if (typeof document === 'undefined') {
    return new OffscreenCanvas(width, height) as unknown as HTMLCanvasElement;
  }
  return Object.assign(document.createElement('canvas'), { width, height });
}
