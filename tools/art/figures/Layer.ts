import type { Context } from '../common/canvas';

/** A part of a figure. */
export interface Layer {
  /** Distance that increases towards the viewer. */
  depth: number;
  paint(context: Context): void;
}

export function paintLayers(context: Context, layers: readonly Layer[]): void {
  for (const layer of layers.toSorted((a, b) => a.depth - b.depth)) layer.paint(context);
}
