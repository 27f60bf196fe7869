import { Shape } from '#engine/display/Shape';
import { getTween, removeTweens } from '#engine/time/Tween';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';

const DARKNESS = 0x0a0820;
const DEPTH = 0.62;
const FALL_MS = 90;
const LIFT_MS = 350;
/** Farther than any stage reaches, and than the ground shakes. */
const REACH = 1600;

/** Darkens the ground behind a great moment: its light, and whoever stands in it, show at once. */
export class Spotlight {
  private readonly shade = new Shape().fillRectangle(
    -REACH,
    -REACH,
    2 * REACH,
    2 * REACH,
    DARKNESS,
  );

  shine(ms: number): void {
    const { shade } = this;
    const layer = layerTree.getLayer(LayerId.EFFECTS_UNDER_UNITS);
    if (!layer?.stage) return;
    removeTweens(shade);
    if (!shade.parent) shade.alpha = 0;
    layer.addChildAt(shade, 0);
    const { width, height } = layer.stage;
    const middle = layer.globalToLocal(width / 2, height / 2);
    shade.x = middle.x;
    shade.y = middle.y;
    getTween(shade)
      .to({ alpha: DEPTH }, FALL_MS)
      .wait(ms)
      .to({ alpha: 0 }, LIFT_MS)
      .call(shade.removedFromParent, shade);
  }
}
