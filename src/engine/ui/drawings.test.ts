/*
 * Checks textures painted at run time by reading pixels back from the canvas they share.
 * Requesting a drawing only queues it, and `paintDrawings` gives it pixels, so each test paints
 * before it looks at colours. Drawings stay in module state between tests, which is why the names
 * differ.
 */
import { expect, it, vi } from 'vitest';
import { Bitmap } from '../display/Bitmap';
import type { Pen } from '../display/PictureSheet';
import type { Texture } from '../display/Texture';
import { faults } from '../faults';
import { drawingOf, paintDrawings, sweepDrawings } from './drawings';

const size = { width: 10, height: 10, margin: 0 };
const fillWith = (color: string) =>
  vi.fn((pen: Pen) => {
    pen.fillStyle = color;
    pen.fillRect(0, 0, size.width, size.height);
  });

/**
 * Returns the colours of two pixels: the corner of the drawing, and the one beside it, which is visible when the
 * drawing is scaled.
 */
function colorsOf({ pixels }: Texture): string[] {
  const { x, y } = pixels!.frame;
  const pen = (pixels!.source.resource as HTMLCanvasElement).getContext('2d')!;
  // `x - 1` lies in the border, into which `paintWithBorder` extends the edges.
  return [x, x - 1].map((left) => pen.getImageData(left, y, 1, 1).data.join());
}

it('paints equal drawings only once, and repaints visible ones when their shared texture is released', () => {
  const paint = fillWith('red');
  const red = drawingOf('red', size, paint);
  const others = ['green', 'blue'].map((color) => drawingOf(color, size, fillWith(color)));
  expect(drawingOf('red', size, paint)).toBe(red);
  paintDrawings();
  const sheet = red.pixels!.source;
  expect(others.map(({ pixels }) => pixels!.source)).toEqual([sheet, sheet]);

  // The bitmap keeps red in use, so the sweep disposes only green and blue. Red's paint function
  // is dropped after its first painting, so the second one copies the old pixels, border included.
  const bitmap = new Bitmap(red);
  sweepDrawings();
  paintDrawings();
  expect(others.map(({ pixels }) => pixels)).toEqual([null, null]);
  expect(red.pixels!.source).not.toBe(sheet);
  expect(colorsOf(red)).toEqual(['255,0,0,255', '255,0,0,255']);
  expect(bitmap.node.texture).toBe(red.pixels);
});

it('paints the other drawings if one of them fails', () => {
  const report = vi.spyOn(faults, 'report').mockReturnValue();
  // Queued together with yellow, so the error occurs in the same `paintDrawings` call.
  drawingOf('broken', size, () => {
    throw new Error('broken');
  });
  const yellow = drawingOf('yellow', size, fillWith('yellow'));
  paintDrawings();
  expect(report).toHaveBeenCalled();
  expect(colorsOf(yellow)).toEqual(['255,255,0,255', '255,255,0,255']);
});
