/*
 * Paints an icon from the path data in its markup, scaled to the requested size. `paint` builds a
 * key from everything that affects the picture and hands it to `drawingOf` together with the
 * drawing routine.
 */
import { cssColor } from '../display/canvas';
import type { Pen } from '../display/PictureSheet';
import type { Texture } from '../display/Texture';
import { drawingOf } from './drawings';
import type { Icon, IconProps } from './layout';
import { Painted } from './Painted';

/**
 * Lies outside the colour range, so that 0, black, remains usable for an outline.
 */
const NO_EDGE = -1;
/** Width of the outline, relative to the icon's size. */
const EDGE_SHARE = 0.045;

/**
 * Gives each icon object a number for the key, without keeping the object alive.
 */
const numbers = new WeakMap<Icon, number>();
let count = 0;

/** A game icon in one colour, optionally with an outline. */
export class UIIcon extends Painted<Required<IconProps> & { data: Icon }> {
  constructor() {
    super({ data: { body: '' }, color: 0xffffff, edge: NO_EDGE });
  }

  protected override paint(width: number, height: number): Texture {
    const { data, color, edge } = this.look;
    if (!numbers.has(data)) numbers.set(data, count++);
    const key = `icon ${numbers.get(data)} ${color} ${edge} ${width} ${height}`;
    const margin = edge === NO_EDGE ? 0 : Math.ceil(width * EDGE_SHARE);
    return drawingOf(key, { width, height, margin }, (pen) => this.draw(pen, width, height));
  }

  private draw(pen: Pen, width: number, height: number): void {
    const { data, color, edge } = this.look;
    pen.scale(width / (data.width ?? 16), height / (data.height ?? 16));
    const paths = [...data.body.matchAll(/ d="([^"]+)"/g)].map((match) => new Path2D(match[1]));
    if (edge !== NO_EDGE) {
      pen.strokeStyle = cssColor(edge);
      // Twice the share, because the fill later covers the inner half of the stroke. The unit is
      // the icon's own, as the pen is already scaled.
      pen.lineWidth = 2 * EDGE_SHARE * (data.width ?? 16);
      pen.lineJoin = 'round';
      for (const path of paths) pen.stroke(path);
    }
    pen.fillStyle = cssColor(color);
    // Filling starts after all strokes, so no outline covers a neighbouring path.
    for (const path of paths) pen.fill(path);
  }
}
