import type { DisplayObject } from '#engine/display/DisplayObject';
import { Shape } from '#engine/display/Shape';
import { getTween } from '#engine/time/Tween';
import type { GameLayer } from '../layers/GameLayer';
import { LayerId } from '../layers/LayerId';
import { layerTree } from '../layers/LayerTree';
import { resizeMgr } from '../stage/ResizeMgr';
import type { Panel } from './Panel';

const FADE_MS = 300;

/**
 * The dark overlay below the topmost panel that needs one. It blocks taps on everything below, and keeps the opacity of
 * the first panel that requested it.
 */
class MaskShape {
  private shape: Shape | undefined;

  /** Shows the overlay for a panel that has just opened. */
  show(alpha: number): void {
    if (!this.shape) {
      this.shape = new Shape().fillRectangle(0, 0, 1, 1, 0, alpha);
      this.shape.hitArea = { x: 0, y: 0, width: 1, height: 1 };
      resizeMgr.add(this.fit, this);
    }
    this.refresh();
  }

  /** Moves the overlay below the topmost panel that needs it, or removes it. */
  refresh(): void {
    if (!this.shape) return;
    const layer = this.getMaskLayer();
    const others = layer?.children.filter((child) => child !== this.shape) ?? [];
    const index = others.findLastIndex(wantsMask);
    if (index >= 0) layer!.addChildAt(this.shape, index);
    else this.drop(this.shape);
  }

  private getMaskLayer(): GameLayer | undefined {
    const above = [LayerId.TOP, LayerId.OVER_PANELS].map((id) => layerTree.getLayer(id));
    return (
      above.find((layer) => layer?.children.some(wantsMask)) ??
      layerTree.getLayer(LayerId.MODAL_PANELS)
    );
  }

  /** Removes the overlay a moment later, so that a quick second tap doesn't hit anything below. */
  private drop(shape: Shape): void {
    this.shape = undefined;
    resizeMgr.remove(this.fit, this);
    getTween(shape).to({ alpha: 0 }, FADE_MS).call(shape.removedFromParent, shape);
  }

  /** Resizes the overlay to cover the whole screen, including the area of the notch. */
  private fit(width: number, height: number): void {
    const { offsetY } = resizeMgr;
    this.shape!.y = -offsetY;
    this.shape!.scaleX = width;
    this.shape!.scaleY = height + offsetY;
  }
}

export const maskShape = new MaskShape();

/** Returns whether a child of the layer is a panel that needs the overlay. */
function wantsMask(child: DisplayObject): boolean {
  const { data, hasMaskShape } = child as Partial<Panel>;
  return data !== undefined && (hasMaskShape || data.containerID === LayerId.MODAL_PANELS);
}
