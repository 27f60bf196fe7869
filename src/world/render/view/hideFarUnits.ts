import type { Rectangle } from '#engine/geometry';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { UnitHead } from '../../units/head/UnitHead';

const LAYERS = [LayerId.HALOS, LayerId.UNITS, LayerId.HEADS];

/**
 * Pixels that a unit may cover around its position: a wide name to each side, the light at its feet downwards, a boss
 * upwards
 */
const Reach = { ASIDE: 200, DOWN: 100, UP: 450 };
/** Half the width in pixels of a boss's panel with the names that reach into it */
const PANEL_REACH = 320;

/** Hides all units that are too far from the view to be seen. */
export function hideFarUnits({ x, y, width, height }: Readonly<Rectangle>): void {
  for (const id of LAYERS) {
    const { children } = layerTree.getLayer(id)!;
    for (let index = 0; index < children.length; index++) {
      const unit = children[index]!;
      const isBeside = unit.x < x - Reach.ASIDE || unit.x > x + width + Reach.ASIDE;
      unit.isFar = isBeside || unit.y < y - Reach.DOWN || unit.y > y + height + Reach.UP;
    }
  }
}

/**
 * Hides names and hit-point bars that a panel at the top of the screen would cover. `headroom` is the height in pixels
 * down to the panel's lower edge.
 */
export function hideCoveredHeads({ x, y, width }: Readonly<Rectangle>, headroom: number): void {
  const middle = x + width / 2;
  const { children } = layerTree.getLayer(LayerId.HEADS)!;
  for (let index = 0; index < children.length; index++) {
    const head = children[index];
    if (!(head instanceof UnitHead) || Math.abs(head.x - middle) > PANEL_REACH) continue;
    head.isFar ||= head.restingTop < y + headroom;
  }
}
