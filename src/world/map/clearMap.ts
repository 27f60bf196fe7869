import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { resMgr } from '../render/ResMgr';
import { ElementEditer } from '../units/ElementEditer';
import { FightController } from '../units/FightController';

/** Takes everything off the map but the hero, who stands still. */
export function clearMap(): void {
  singleton(ElementEditer).playerList.clear();
  singleton(FightController).removeAll();
  Core.unitEntity?.reset();
  resMgr.deleteUnitAniRes();
  for (const id of [LayerId.EFFECTS_UNDER_UNITS, LayerId.EFFECTS]) {
    layerTree.getLayer(id)?.removeChildren();
  }
}
