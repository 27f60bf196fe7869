import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { BossDamageProxy } from '../combat/BossDamageProxy';
import { forgetAttackers } from '../combat/duelTips';
import { DmgEffect } from '../combat/numbers/DmgEffect';
import { DropItemHelper } from '../drops/DropItemHelper';
import { CollectionElementMgr } from '../gathering/CollectionElementMgr';
import { resMgr } from '../render/frames/ResMgr';
import { ElementEditer } from '../units/ElementEditer';
import { FightController } from '../units/FightController';
import { DecorateElementMgr } from './decorations/DecorateElementMgr';

/** Removes everything from the map except the hero, who stops. */
export function clearMap(): void {
  singleton(ElementEditer).playerList.clear();
  singleton(ElementEditer).robotReviveData.clear();
  singleton(FightController).removeAll();
  singleton(DropItemHelper).tryPickupAll();
  singleton(DecorateElementMgr).removeAll();
  singleton(CollectionElementMgr).removeAll();
  Core.unitEntity?.reset();
  singleton(DmgEffect).dispose();
  forgetAttackers();
  singleton(BossDamageProxy).selfDamage = 0;
  resMgr.deleteUnitAniRes();
  for (const id of [LayerId.EFFECTS_UNDER_UNITS, LayerId.EFFECTS]) {
    layerTree.getLayer(id)?.removeChildren();
  }
}
