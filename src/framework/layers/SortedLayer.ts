import type { DisplayObject } from '#engine/display/DisplayObject';
import type { IDepth } from './DepthSprite';
import { GameLayer } from './GameLayer';
import { layerTree } from './LayerTree';

/** A layer in which objects farther down on the map cover those farther up. */
export class SortedLayer extends GameLayer {
  /** Adds a child. Children without a depth are ignored. */
  override addChildAt<T extends DisplayObject>(child: T, index: number): T {
    if (!('depth' in child)) return child;
    layerTree.invalidateSort();
    return super.addChildAt(child, index);
  }

  sort(): void {
    this.sortChildren(byDepth);
  }
}

const depthOf = (object: unknown): number => (object as IDepth).depth;
const byDepth = (a: DisplayObject, b: DisplayObject): number => depthOf(a) - depthOf(b);
