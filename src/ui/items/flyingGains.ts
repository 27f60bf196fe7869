import { sineOut } from '#engine/time/ease';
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
import { counterOf } from '../money/counters';
import { ModuleStateHelp } from '../unlocking/ModuleStateHelp';
import { iconOf } from './itemSlots';

const SIZE = 72;
const SHRUNK = 0.5;
/** Scale to which a button grows for a moment when an item reaches it. */
const PULSE_SCALE = 1.18;
const NOD_MS = 90;
/** Number of pictures that fly to the counter when the hero gets money, one after another. */
const PIECES = 7;
const PIECE_SIZE = 0.7;
const BURST = 58;
const BURST_MS = 140;
const STEP_MS = 45;

const spare: Loader[] = [];

/** Lets a picture of a new item fly from its slot to the bag's button, or to the counter if it is money. */
export function flyHome({ cfg }: ItemVO, slot: UIObject): void {
  const isMoney = cfg.itemType === BagType.PROPS && cfg.type <= UseKind.POINTS;
  const target = isMoney ? counterOf(String(cfg.id)) : bagButton();
  const layer = layerTree.getLayer(LayerId.TIPS);
  if (!target?.display.stage || !layer) return;
  const middle = slot.display.localToGlobal(slot.width / 2, slot.height / 2);
  const { x, y } = layer.globalToLocal(middle.x, middle.y);
  for (let piece = isMoney ? PIECES : 1; piece-- > 0; ) {
    const picture = spare.pop() ?? newPicture();
    picture.url = iconOf(cfg);
    picture.scale = isMoney ? PIECE_SIZE : 1;
    layer.addChild(picture.display);
    picture.x = x - SIZE / 2;
    picture.y = y - SIZE / 2;
    if (isMoney) burst(picture, piece, target);
    else flyInto(picture, target);
  }
}

const bagButton = (): UIObject | undefined =>
  ModuleStateHelp.helps.get(ScreenId.CENTER)?.getModuleStateVO('m_bag')?.view;

function burst(picture: Loader, piece: number, target: UIObject): void {
  const angle = (piece * 2 * Math.PI) / PIECES;
  const [x, y] = [picture.x + BURST * Math.cos(angle), picture.y + BURST * Math.sin(angle)];
  Global.getTween(picture)
    .to({ x, y }, BURST_MS, sineOut)
    .wait(piece * STEP_MS)
    .call(() => flyInto(picture, target));
}

function flyInto(picture: Loader, target: UIObject): void {
  flyTo(picture, target, SHRUNK).call(() => {
    picture.display.removedFromParent();
    picture.url = '';
    spare.push(picture);
    pulse(target);
  });
}

function newPicture(): Loader {
  const picture = new Loader();
  picture.setSize(SIZE, SIZE);
  picture.pivot = [0.5, 0.5];
  picture.touchable = false;
  return picture;
}

/** Enlarges a button for a moment. It grows from its centre, whatever its origin is. */
function pulse(button: UIObject): void {
  button.pivot = [0.5, 0.5];
  Global.removeTweens(button);
  Global.getTween(button)
    .to({ scaleX: PULSE_SCALE, scaleY: PULSE_SCALE }, NOD_MS)
    .to({ scaleX: 1, scaleY: 1 }, NOD_MS);
}
