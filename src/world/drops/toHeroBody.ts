import { sineOut } from '#engine/time/ease';
import { Core } from '#framework/core/Core';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { random2 } from '#framework/values/numbers';
import { Bezier } from '../units/actions/Bezier';
import { dropSheet } from '../units/atlas/DropSheet';
import type { DropSheetImage } from '../units/atlas/DropSheetImage';

const FLIGHT_MS = 1000;
const HALF_ICON = 18;

/** Lets a copy of an item's icon fly to the hero, in a curve to one side. */
export function toHeroBody({ key, x, y }: DropSheetImage): void {
  const hero = Core.unitEntity?.unit;
  const icon = hero && dropSheet.getImage(key);
  if (!icon) return;
  layerTree.getLayer(LayerId.PICKED_UP)!.addChild(icon);
  const end = { x: hero.seenAt.x - HALF_ICON, y: hero.y + hero.hurtY - HALF_ICON };
  const side = Math.random() < 0.5 ? -1 : 1;
  const path = [
    { x, y },
    { x: x + side * random2(300, 500), y: y - random2(0, 100) },
    { x: x + (end.x - x) * Math.random(), y: y + (end.y - y) * Math.random() },
    end,
  ];
  new Bezier(icon, path, FLIGHT_MS, { ease: sineOut, onComplete: () => icon.recycle() });
}
