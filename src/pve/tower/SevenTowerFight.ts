import { getProxySync } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { $DD } from '#tables/DD';
import type { SevenTreasuresTowerCfg } from '#tables/dungeon/SevenTreasuresTowerCfg';
import { MapType } from '#tables/map/MapType';
import type { Fight } from '#ui/instance/Fight';
import { Fights } from '#ui/instance/Fights';
import { SevenTowerProxy } from './SevenTowerProxy';

/** Fight on a floor of the tower of seven treasures */
export class SevenTowerFight implements Fight {
  readonly mapType = MapType.SEVEN_TOWER;
  readonly panels = [ScreenId.IN_FUBEN_REWARD];

  begin(): void {
    const floor = `第${this.rowAfter?.cardnumbe ?? 1}层`;
    singleton(Fights).showPanel(ScreenId.IN_FUBEN_REWARD, this, '', '', floor, false);
  }

  exit(): void {
    getProxySync(ServiceId.TOWER)?.sevenTowerExit_C2S();
  }

  next(): void {
    const floor = this.rowAfter;
    if (floor) getProxySync(ServiceId.TOWER)?.sevenTowerChallenge_C2S(floor.id);
    else this.exit();
  }

  /** Table row of the floor after the last cleared one */
  private get rowAfter(): SevenTreasuresTowerCfg | undefined {
    return $DD.SevenTreasuresTower[singleton(SevenTowerProxy).sevenTowerID + 1];
  }
}
