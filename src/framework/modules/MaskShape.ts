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
 * The dark sheet under the topmost panel that wants one. It swallows the taps on everything beneath, and keeps the
 * opacity that the panel asked for which came first.
 */
class MaskShape {
  private shape: Shape | undefined;

  /** For a panel that has just come. */
  show(alpha: number): void {
    if (!this.shape) {
      this.shape = new Shape().fillRectangle(0, 0, 1, 1, 0, alpha);
      this.shape.hitArea = { x: 0, y: 0, width: 1, height: 1 };
      resizeMgr.add(this.fit, this);
    }
    this.refresh();
  }

  /** Brings the sheet to where it belongs now. The next panel that wants one after the last has gone gets a new one. */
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

  /** The last tap of a hasty player still meets the sheet, and nothing beneath. */
  private drop(shape: Shape): void {
    this.shape = undefined;
    resizeMgr.remove(this.fit, this);
    getTween(shape).to({ alpha: 0 }, FADE_MS).call(shape.removedFromParent, shape);
  }

  /** The sheet reaches under the phone's notch, too. */
  private fit(width: number, height: number): void {
    const { offsetY } = resizeMgr;
    this.shape!.y = -offsetY;
    this.shape!.scaleX = width;
    this.shape!.scaleY = height + offsetY;
  }
}

export const maskShape = new MaskShape();

/** Not all that stands in a layer is a panel. */
function wantsMask(child: DisplayObject): boolean {
  const { data, hasMaskShape } = child as Partial<Panel>;
  return data !== undefined && (hasMaskShape || data.containerID === LayerId.MODAL_PANELS);
}
