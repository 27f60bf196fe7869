import type { Context } from '../common/canvas';

/** A part of a figure's picture, such as an arm. Layers are painted from back to front. */
export interface Layer {
  /** Distance from the background: layers with higher values are nearer to the viewer and cover others. */
  depth: number;
  paint(context: Context): void;
}

export function paintLayers(context: Context, layers: readonly Layer[]): void {
  for (const layer of layers.toSorted((a, b) => a.depth - b.depth)) layer.paint(context);
}
