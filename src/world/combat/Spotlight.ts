import { Shape } from '#engine/display/Shape';
import { getTween, removeTweens } from '#engine/time/Tween';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';

const DARKNESS = 0x0a0820;
const MAX_ALPHA = 0.62;
const FADE_IN_MS = 90;
const FADE_OUT_MS = 350;
/** Half the side of the dark square, in pixels. It covers any stage, even while the ground shakes. */
const HALF_SIZE = 1600;

/** Darkens the ground for a moment, so that an effect and the units in it stand out */
export class Spotlight {
  private readonly shade = new Shape().fillRectangle(
    -HALF_SIZE,
    -HALF_SIZE,
    2 * HALF_SIZE,
    2 * HALF_SIZE,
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
      .to({ alpha: MAX_ALPHA }, FADE_IN_MS)
      .wait(ms)
      .to({ alpha: 0 }, FADE_OUT_MS)
      .call(shade.removedFromParent, shade);
  }
}
