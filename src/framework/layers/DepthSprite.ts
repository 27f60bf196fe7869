import { DisplayObject } from '#engine/display/DisplayObject';

/** Property that children of a sorted layer need. */
export interface IDepth {
  /** Position in the layer. Larger values are closer to the viewer. */
  depth: number;
}

/** A container that can be added to a `SortedLayer`. */
export class DepthSprite extends DisplayObject implements IDepth {
  depth = 0;
}
