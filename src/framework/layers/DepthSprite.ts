import { DisplayObject } from '#engine/display/DisplayObject';

/** What a sorted layer asks of its children. */
export interface IDepth {
  /** The deeper, the nearer to the viewer. */
  depth: number;
}

/** A container that can stand in a sorted layer. */
export class DepthSprite extends DisplayObject implements IDepth {
  depth = 0;
}
