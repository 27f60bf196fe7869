import { Loader } from '#engine/ui/Loader';
import type { UIObject } from '#engine/ui/UIObject';
import { Global } from '#framework/clock/Global';
import { ScreenId } from '#framework/core/ScreenId';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { BagType } from '#tables/items/BagType';
import type { ItemVO } from '#tables/items/ItemVO';
import { UseKind } from '#tables/items/UseKind';
import { flyTo } from '../flyTo';
import { ModuleStateHelp } from '../unlocking/ModuleStateHelp';
import { iconOf } from './itemSlots';

const SIZE = 72;
const SHRUNK = 0.5;
/** The button nods when something falls into it. */
const NOD = 1.18;
const NOD_MS = 90;

const spare: Loader[] = [];

/** An item flies from its slot to the button of the bag, where the player will find it. Money never lies in a bag. */
export function flyToBag({ cfg }: ItemVO, slot: UIObject): void {
  if (cfg.itemType === BagType.PROPS && cfg.type <= UseKind.POINTS) return;
  const button = ModuleStateHelp.helps.get(ScreenId.CENTER)?.getModuleStateVO('m_bag')?.view;
  const layer = layerTree.getLayer(LayerId.TIPS);
  if (!button?.display.stage || !layer) return;
  const picture = spare.pop() ?? newPicture();
  picture.url = iconOf(cfg);
  picture.scale = 1;
  layer.addChild(picture.display);
  const middle = slot.display.localToGlobal(slot.width / 2, slot.height / 2);
  const { x, y } = layer.globalToLocal(middle.x, middle.y);
  picture.x = x - SIZE / 2;
  picture.y = y - SIZE / 2;
  flyTo(picture, button, SHRUNK).call(() => {
    picture.display.removedFromParent();
    picture.url = '';
    spare.push(picture);
    nod(button);
  });
}

function newPicture(): Loader {
  const picture = new Loader();
  picture.setSize(SIZE, SIZE);
  picture.pivot = [0.5, 0.5];
  picture.touchable = false;
  return picture;
}

/** About its middle, whatever the corner is from which it grows. */
function nod(button: UIObject): void {
  button.pivot = [0.5, 0.5];
  Global.removeTweens(button);
  Global.getTween(button)
    .to({ scaleX: NOD, scaleY: NOD }, NOD_MS)
    .to({ scaleX: 1, scaleY: 1 }, NOD_MS);
}
